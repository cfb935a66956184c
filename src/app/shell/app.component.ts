import {
  Component,
  Injector,
  OnInit,
  afterNextRender,
  computed,
  effect,
  inject,
  runInInjectionContext,
  signal,
} from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Router, RouterOutlet } from '@angular/router';
import { AnnouncementBarComponent } from '@app/chrome/announcement-bar.component';
import { ChromeService } from '@app/chrome/chrome.service';
import { HeaderBarComponent } from '@app/chrome/header-bar/header-bar.component';
import { NavbarComponent } from '@app/chrome/navbar/navbar.component';
import { SideMenuComponent } from '@app/chrome/side-menu.component';
import { TabBarComponent } from '@app/chrome/tab-bar.component';
import { ToastComponent } from '@app/chrome/toast.component';
import { isAtRestaurant } from '@app/core/mode/at-restaurant';
import { MobileService } from '@app/core/mode/mobile.service';
import { ModeService } from '@app/core/mode/mode.service';
import { focusNewPage } from '@app/core/navigation/focus-page';
import { MetaService } from '@app/core/navigation/meta.service';
import { isLoaded } from '@app/core/network/load-part';
import { ProgressService } from '@app/core/navigation/progress.service';
import { NetworkService } from '@app/core/network/network.service';
import { FaviconService } from '@app/core/platform/favicon.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { ThemeService } from '@app/core/theme/theme.service';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { SpeechService } from '@app/core/ui/speech.service';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { SavedAddress } from '@app/records/saved-address';
import { InitializeAppState } from '@app/actions/app.actions';
import { hasHomePage } from '@app/records/cms/custom-page';
import { AppStore } from '@app/actions/app-store';
import { filter, race, takeUntil, timer } from 'rxjs';
import { BarsScrollAwayDirective } from './bars-scroll-away.directive';
import { followDeepLinks } from './deep-links';
import { GlobalLoaderComponent } from './global-loader.component';
import { OfflinePageComponent } from './offline-page.component';
import { startUp } from './start-up';

/** The frame around every page. */
@Component({
  selector: 'app-root',
  imports: [
    AnnouncementBarComponent,
    BarsScrollAwayDirective,
    BusyButtonComponent,
    EmptyStateComponent,
    GlobalLoaderComponent,
    HeaderBarComponent,
    NavbarComponent,
    OfflinePageComponent,
    RouterOutlet,
    SideMenuComponent,
    SpinnerComponent,
    TabBarComponent,
    ToastComponent,
  ],
  templateUrl: './app.component.html',
  styleUrl: './app.component.scss',
  host: {
    '(window:keyboardWillShow)': 'keyboardShowing.set(true)',
    '(window:keyboardDidShow)': 'keyboardShowing.set(true)',
    '(window:keyboardWillHide)': 'keyboardShowing.set(false)',
    '(window:keyboardDidHide)': 'keyboardShowing.set(false)',
  },
})
export class AppComponent implements OnInit {
  protected readonly chrome = inject(ChromeService);
  protected readonly mobile = inject(MobileService);
  protected readonly mode = inject(ModeService);
  protected readonly network = inject(NetworkService);
  protected readonly progress = inject(ProgressService);
  private readonly injector = inject(Injector);
  private readonly isNative = inject(PlatformService).isNative;
  private readonly speech = inject(SpeechService);
  private readonly router = inject(Router);
  private readonly store = inject(AppStore);

  protected readonly vendorSetup = computed(() => this.chrome.app().vendorSetup);
  protected readonly order = this.store.selectSignal(({ order }) => order.order);
  private readonly restaurant = computed(() => this.order()?.location.name);
  protected readonly user = this.store.selectSignal(({ user }) => user.user);
  protected readonly inboxMessages = this.store.selectSignal(({ user }) => user.inboxMessages);

  protected readonly hasLoadedTabs = isLoaded(
    () => import('@app/chrome/tab-bar.component'),
    toObservable(computed(() => this.hasTabs)).pipe(filter(Boolean)),
  );
  /** The side menu loads after the first page, or as soon as the guest opens it. */
  protected readonly hasLoadedMenu = isLoaded(
    () => import('@app/chrome/side-menu.component'),
    race(timer(3000), toObservable(this.chrome.menuOpener).pipe(filter(Boolean))),
  );

  /** The start that "Try Again" began is still running. */
  protected readonly isStarting = signal(false);

  /** The guest and the order are usually known by now, so the bars can show them. */
  protected readonly doneLoading = signal(false);
  /** The phone's on-screen keyboard is open. */
  protected readonly keyboardShowing = signal(false);
  private isFirstPage = true;

  /** The brand has written no home page, so phones show the plain one, without a header. */
  private readonly noBrochure = computed(() => {
    const { customPages, mainSettings } = this.chrome.app();
    return !hasHomePage(customPages) && mainSettings?.mobile_app_layout === 'classic';
  });

  constructor() {
    // These services only have to be created; they do their work by themselves.
    inject(ThemeService);
    inject(FaviconService);
    inject(MetaService);
    followDeepLinks();

    document.body.classList.toggle('kiosk', this.mode.mode === 'kiosk');
    document.body.classList.toggle('native-app', this.isNative);
    effect(() => {
      if (this.restaurant()) this.speech.say(`You are ordering from ${this.restaurant()}`);
    });
    // Pages are 40 pixels higher if there is no strip below the navbar.
    effect(() => {
      document.documentElement.style.setProperty('--heightoffset', this.chrome.hasStrip() ? '0px' : '40px');
    });
  }

  async ngOnInit(): Promise<void> {
    this.network.checkNetworkStatus();
    if (this.isNative) {
      const { startOnPhone } = await import('./phone-start');
      await startOnPhone(this.injector);
    }
    runInInjectionContext(this.injector, startUp);
    setTimeout(() => this.doneLoading.set(true), 600);
  }

  protected get isWithoutNavigation(): boolean {
    return isAtRestaurant(this.mode.mode);
  }

  /** The improved phone app has tabs instead of a side menu. */
  protected get hasTabs(): boolean {
    return this.isNative && this.chrome.app().mainSettings?.mobile_app_layout === 'improved';
  }

  protected get isTabBarShown(): boolean {
    const isEntrance = this.path === '/' || /\/(login|create-account)/.test(this.path);
    return this.hasTabs && !isEntrance && !this.keyboardShowing();
  }

  private get path(): string {
    // Before the first page opens, the browser alone knows which one it will be.
    this.router.lastSuccessfulNavigation();
    return location.pathname;
  }

  /** The plain home page on phones has no header bar. */
  protected get hasHeaderBar(): boolean {
    const isPlainHome = this.mobile.isNarrow() && this.path === '/' && this.noBrochure();
    return !isPlainHome || this.isWithoutNavigation;
  }

  protected get hasSideMenu(): boolean {
    const isPhoneAtTable = this.mode.mode === 'tableside' && this.mobile.isMobile;
    return this.mode.mode !== 'kiosk' && !isPhoneAtTable && !this.hasTabs;
  }

  /** Moves the focus to the new page, and says its name. The browser does it for the first one. */
  protected pageOpened(outlet: RouterOutlet): void {
    if (this.isFirstPage) {
      this.isFirstPage = false;
      return;
    }
    afterNextRender(
      () => {
        focusNewPage();
        this.store
          // Until a page knows its name, it is "Loading Menu..." or the like.
          .whenSet(({ app: { title } }) => (title?.endsWith('...') ? null : title))
          .pipe(takeUntil(outlet.deactivateEvents))
          .subscribe((title) => this.speech.say(title));
      },
      { injector: this.injector },
    );
  }

  protected startOrder(place: SavedAddress): void {
    this.chrome.leadIntoOrder((orderTypes) => orderTypes.startOrderFromSaved(place));
  }

  protected setNewOrderType(): void {
    this.chrome.leadIntoOrder((orderTypes) => orderTypes.setNewOrderType(false));
  }

  protected startDeliveryOrder(): void {
    this.chrome.leadIntoOrder((orderTypes) => orderTypes.startDeliveryOrder());
  }

  protected loadBrand(): void {
    this.isStarting.set(true);
    this.store
      // If the start fails again, the page keeps saying so.
      .tryRun(new InitializeAppState(this.mode.mode))
      .then(() => this.isStarting.set(false));
  }
}
