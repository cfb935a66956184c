import { NgTemplateOutlet } from '@angular/common';
import { Component, ElementRef, OnDestroy, computed, effect, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NavigationSkipped, NavigationStart, Router } from '@angular/router';
import { SentryService } from '@app/core/analytics/sentry.service';
import { BackButtonService } from '@app/core/navigation/back-button.service';
import { focusPage } from '@app/core/navigation/focus-page';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { appPackageManifest } from '@app/core/platform/app-package-manifest';
import { UserService } from '@app/core/providers/user.service';
import '@app/core/ui/ionic';
import { UtilityService } from '@app/core/utility/utility.service';
import { AppStore } from '@app/actions/app-store';
import { environment } from '@environments/environment';
import { IonMenu } from '@ionic/angular/ion-menu';
import { MenuController } from '@ionic/angular/menu-controller';
import { map, switchMap } from 'rxjs';
import { ChromeService } from './chrome.service';
import { ringOnlyForKeys } from './focus-ring';
import { NavLinkComponent } from './nav-link.component';

/** The menu that slides in over the page. The header bars open it. */
@Component({
  selector: 'app-side-menu',
  imports: [IonMenu, NavLinkComponent, NgTemplateOutlet],
  templateUrl: './side-menu.component.html',
  styleUrl: './side-menu.component.scss',
})
export class SideMenuComponent implements OnDestroy {
  /** Phones have no navbar, so their side menu has its entries, too. */
  readonly isMobile = input.required<boolean>();

  private readonly menus = inject(MenuController);
  private readonly store = inject(AppStore);
  private readonly userService = inject(UserService);
  protected readonly sentry = inject(SentryService);
  private readonly backButton = inject(BackButtonService);
  private readonly cover = { frame: inject(ElementRef).nativeElement, dismiss: () => this.close() };
  protected readonly chrome = inject(ChromeService);
  protected readonly navigation = inject(NavigationService);
  protected readonly utility = inject(UtilityService);

  protected readonly version = appPackageManifest.version;
  protected readonly poweredByPage = environment.poweredByPage;
  protected readonly showingMore = signal(false);
  private opening: Promise<unknown> | null = null;

  protected readonly user = this.store.selectSignal(({ user }) => user.user);
  protected readonly inboxMessages = this.store.selectSignal(({ user }) => user.inboxMessages);

  /** The guest was signed in by another site that shows this one. */
  protected readonly is3rdWrapper = toSignal(
    this.store
      .select(({ user }) => user.user)
      .pipe(
        switchMap(() => this.userService.getService()),
        map((provider) => !!provider?.is3rdPartyWrapped()),
      ),
  );
  private readonly isThirdPartyWrapped = this.store.selectSignal(({ user }) => user.thirdPartyWrapped);
  protected readonly hasOrder = this.store.selectSignal(({ order }) => !!order.order);
  /**
   * Guests who come from another site that shows this one, or who joined another guest's order, only get what
   * they need to order.
   */
  protected readonly isFree = computed(() => !this.isThirdPartyWrapped() && !this.chrome.isGroupMember());

  private readonly listed = computed(() =>
    this.user() ? this.chrome.pages().filter((page) => page.show_on_side_menu) : [],
  );
  protected readonly pages = computed(() => this.listed().filter((page) => !page.hide_under_more));
  protected readonly pagesUnderMore = computed(() => this.listed().filter((page) => page.hide_under_more));

  protected readonly socialLinks = computed(() => {
    const settings = this.chrome.app().mainSettings;
    return [
      { name: 'Facebook', link: settings?.facebook_link ?? '' },
      { name: 'Twitter', link: settings?.twitter_link ?? '' },
      { name: 'Instagram', link: settings?.instagram_link ?? '' },
      { name: 'YouTube', link: settings?.youtube_link ?? '' },
    ].filter(({ link }) => link);
  });

  constructor() {
    ringOnlyForKeys();
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((event) => {
        // The new page takes the focus, so the menu must not return it to its button.
        if (event instanceof NavigationStart) this.chrome.menuOpener.set(null);
        if (event instanceof NavigationStart || event instanceof NavigationSkipped) this.close();
      });
    effect(async () => {
      if (!this.chrome.menuOpener()) return;
      this.opening = this.menus.open();
      if (!(await this.opening)) this.returnKeyboard();
    });
  }

  /** Closes the menu when the window grows wide, since there is none then. */
  ngOnDestroy(): void {
    this.returnKeyboard();
  }

  /** Waits until the menu has slid in, since it can't be closed before. */
  protected async close(): Promise<void> {
    await this.opening;
    await this.menus.close();
  }

  /** Keeps the keyboard's focus in the menu while it is open. */
  protected takeKeyboard(): void {
    this.backButton.opened(this.cover);
    document.getElementById('root')?.toggleAttribute('inert', true);
  }

  protected returnKeyboard(): void {
    this.backButton.closed(this.cover);
    document.getElementById('root')?.toggleAttribute('inert', false);
    this.chrome.menuOpener()?.focus();
    this.chrome.menuOpener.set(null);
    focusPage();
  }

  protected openFeedbackForm(): void {
    this.close();
    this.sentry.openFeedbackForm();
  }
}
