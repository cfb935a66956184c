/*
 * Keeps the place of the wide bar and fills it once the code for its parts has arrived. The order,
 * the user and the loading state pass through to the inner bar, and its events are emitted again
 * to the parent. Only the click on the home button is dealt with here, as its target depends on
 * the brand's settings and the platform. Independently of the template, the component watches the
 * store's user and leads home after a sign-out.
 */
import { Component, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ChromeService } from '@app/chrome/chrome.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { isLoaded } from '@app/core/network/load-part';
import { PlatformService } from '@app/core/platform/platform.service';
import { Order } from '@app/records/order';
import { SavedAddress } from '@app/records/saved-address';
import { User } from '@app/records/user';
import { AppStore } from '@app/actions/app-store';
import { filter, pairwise } from 'rxjs';
import { AdditionalDesktopLinksComponent } from './additional-desktop-links.component';
import { NavbarDesktopComponent } from './navbar-desktop.component';

/** The bar above the pages on wide screens. Phones don't download it, and kiosks have none. */
@Component({
  selector: 'app-navbar',
  imports: [AdditionalDesktopLinksComponent, NavbarDesktopComponent],
  template: `
    @if (chrome.layout !== 'kiosk' && chrome.app().navbarSettings; as settings) {
      @if (settings.additional_links?.length || settings.subnav_links?.length) {
        @defer (when hasLoadedBar()) {
          <app-additional-desktop-links />
        } @placeholder {
          <div class="sites"></div>
        }
      }
      <div class="place">
        @defer (when hasLoadedBar()) {
          <app-navbar-desktop
            [order]="order()"
            [user]="user()"
            [doneLoading]="doneLoading()"
            (addNewOrderType)="addNewOrderType.emit()"
            (startNewOrder)="startNewOrder.emit($event)"
            (startDeliveryOrder)="startDeliveryOrder.emit()"
            (homeButtonClicked)="homeClicked()"
          />
        } @placeholder {
          <!-- The logo is loaded before the bar shows, so that nothing moves when it appears. -->
          @if (chrome.logo(); as logo) {
            <img hidden [src]="logo" alt="" />
          }
        }
      </div>
    }
  `,
  styles: `
    .sites {
      height: 3rem;
    }
    .place {
      min-height: 80px;
      background: var(--nav-background-color);
    }
  `,
})
export class NavbarComponent {
  /**
   * The defaults let the bar be placed before an order or user is known. As doneLoading starts as
   * false, the inner bar then only holds its place.
   */
  readonly order = input<Order | null>(null);
  readonly user = input<User | null>(null);
  readonly doneLoading = input(false);
  /** The guest wants to order in another way. */
  readonly addNewOrderType = output<void>();
  /** The guest wants to order from this earlier place again. */
  readonly startNewOrder = output<SavedAddress>();
  readonly startDeliveryOrder = output<void>();

  /**
   * One flag for both imports, so the two bars replace their placeholders together. The
   * placeholders have heights of their own, which keeps the page below from jumping meanwhile.
   */
  protected readonly hasLoadedBar = isLoaded(() =>
    Promise.all([import('./navbar-desktop.component'), import('./additional-desktop-links.component')]),
  );

  private readonly navigation = inject(NavigationService);
  /**
   * Fixed at creation, as the platform doesn't change while the app runs.
   */
  private readonly isWeb = !inject(PlatformService).isNative;
  protected readonly chrome = inject(ChromeService);

  constructor() {
    // Pairs each user with the one before, so the first value alone does nothing and a guest who
    // was not signed in at the start is not sent home. A user followed by null navigates; null
    // followed by a user, or one user replaced by another, does not.
    inject(AppStore)
      .select(({ user }) => user.user)
      .pipe(
        pairwise(),
        filter(([previous, current]) => !!previous && !current),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.navigation.navigateToHomePage());
  }

  /**
   * If guests start at the restaurants, the brand's home page is another site, which may show this one in a
   * frame.
   */
  protected homeClicked(): void {
    // The main settings must have been loaded by the time the button can be clicked.
    const { automatically_route_to_locations_page, brochure_site_url } = this.chrome.app().mainSettings!;
    // All three conditions have to hold. With the flag set but no brochure address, or in the
    // native app, the click leads to the app's own home page.
    if (automatically_route_to_locations_page && brochure_site_url && this.isWeb) {
      // The target '_parent' replaces the page around the frame, and without a frame it replaces
      // this page itself.
      window.open(brochure_site_url, '_parent');
    } else {
      this.navigation.navigateToHomePage();
    }
  }
}
