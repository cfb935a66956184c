/*
 * Composes the wide bar from the order, the user and the chrome's pages, and reports the guest's
 * wishes to its parent through outputs. The pages marked for the navbar are prepared twice, as
 * pages for single links and as entries for one menu. Which of them suits is decided by measuring
 * the rendered list, after each render and on window resizes, and storing the result in isCrowded.
 * That makes the layout an input of the next render.
 */
import {
  Component,
  ElementRef,
  afterEveryRender,
  computed,
  inject,
  signal,
  viewChild,
  input,
  output,
} from '@angular/core';
import { RouterLink, RouterLinkActive } from '@angular/router';
import { ChromeService } from '@app/chrome/chrome.service';
import { NavLinkComponent } from '@app/chrome/nav-link.component';
import { OrderTypeDropdownComponent } from '@app/chrome/order-type/order-type-dropdown.component';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { openUrl } from '@app/core/navigation/open-url';
import { CustomIconComponent } from '@app/core/ui/custom-icon.component';
import { Order } from '@app/records/order';
import { SavedAddress } from '@app/records/saved-address';
import { User } from '@app/records/user';
import { AppStore } from '@app/actions/app-store';
import { DesktopNavCartComponent } from './desktop-nav-cart.component';
import { HandoffPillsComponent } from './handoff-pills.component';
import { NavDropdownComponent, NavEntry } from './nav-dropdown.component';
import { PageLinkComponent } from './page-link.component';

/** The top bar of wide screens. */
@Component({
  selector: 'app-navbar-desktop',
  imports: [
    CustomIconComponent,
    DesktopNavCartComponent,
    HandoffPillsComponent,
    NavDropdownComponent,
    NavLinkComponent,
    OrderTypeDropdownComponent,
    PageLinkComponent,
    RouterLink,
    RouterLinkActive,
  ],
  templateUrl: './navbar-desktop.component.html',
  styleUrl: './navbar-desktop.component.scss',
  host: { '(window:resize)': 'measure()' },
})
export class NavbarDesktopComponent {
  readonly order = input.required<Order | null>();
  readonly user = input.required<User | null>();
  /** False until the bar's content is known; until then the bar only keeps its place. */
  readonly doneLoading = input.required<boolean>();
  readonly addNewOrderType = output<void>();
  readonly startNewOrder = output<SavedAddress>();
  readonly startDeliveryOrder = output<void>();
  readonly homeButtonClicked = output<void>();

  private readonly store = inject(AppStore);
  private readonly url = openUrl();
  protected readonly chrome = inject(ChromeService);
  protected readonly navigation = inject(NavigationService);
  protected readonly isThirdPartyWrapped = this.store.selectSignal(({ user }) => user.thirdPartyWrapped);

  protected readonly pages = computed(() => this.chrome.pages().filter((page) => page.show_on_navbar));
  /**
   * The same pages in the shape that the dropdown takes, with links resolved by ChromeService as
   * for the single links.
   */
  protected readonly pageEntries = computed<NavEntry[]>(() =>
    this.pages().map((page) => ({ label: page.title, icon: page.icon, link: this.chrome.pageLink(page) })),
  );

  /**
   * Undefined as long as the template doesn't render the list.
   */
  private readonly pageList = viewChild<ElementRef<HTMLElement>>('pageList');
  /** True when the links to the pages don't fit beside the order and have to go into a menu. */
  protected readonly isCrowded = signal(false);

  constructor() {
    // Measuring in the read phase comes after the DOM has been written, so the heights belong to
    // the current content. Setting the signal can cause another render, but an unchanged boolean
    // notifies nobody, so the cycle ends once the result is stable.
    afterEveryRender({ read: () => this.measure() });
  }

  protected measure(): void {
    const list = this.pageList()?.nativeElement;
    // Content taller than its box means that the links no longer fit: 96 pixels in a box of 48 is
    // crowded, 48 in 48 is not. A missing list counts as not crowded.
    this.isCrowded.set(!!list && list.scrollHeight > list.clientHeight);
  }

  /**
   * Looks for the word anywhere in the URL, so a match in the query or fragment counts too.
   */
  protected get isAtConfirmation(): boolean {
    return this.url().includes('confirmation');
  }
}
