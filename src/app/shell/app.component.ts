import { Component, computed, effect, inject, signal } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { ChromeService } from '@app/chrome/chrome.service';
import { HeaderBarComponent } from '@app/chrome/header-bar.component';
import { NavbarComponent } from '@app/chrome/navbar.component';
import { SideMenuComponent } from '@app/chrome/side-menu.component';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { SentryService } from '@app/core/analytics/sentry.service';
import { MobileService } from '@app/core/mode/mobile.service';
import { ModeService } from '@app/core/mode/mode.service';
import { NetworkService } from '@app/core/network/network.service';
import { FaviconService } from '@app/core/platform/favicon.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { ThemeService } from '@app/core/theme/theme.service';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { InitializeAppState } from '@app/store/catalogue/app.actions';
import { AppStore } from '@app/store/catalogue/app-store';
import { describeBrand } from './brand-meta';
import { followPageHooks } from './page-hooks';

/** The frame around every page, and the start-up work that belongs to no page. */
@Component({
  selector: 'app-root',
  imports: [HeaderBarComponent, NavbarComponent, RouterOutlet, SideMenuComponent, SpinnerComponent],
  templateUrl: './app.component.html',
  styleUrl: './app.component.scss',
  host: { '(window:resize)': 'onResize()' },
})
export class AppComponent {
  protected readonly chrome = inject(ChromeService);
  protected readonly mobile = inject(MobileService);
  protected readonly mode = inject(ModeService);
  protected readonly network = inject(NetworkService);
  private readonly store = inject(AppStore);
  private readonly width = signal(window.innerWidth);

  protected readonly vendorSetup = computed(() => this.chrome.app().vendorSetup);

  /** No home page of the brand's own: phones then show the plain one, without a header. */
  protected readonly noBrochure = computed(() => {
    const { customPages, mainSettings } = this.chrome.app();
    const hasHome = customPages?.some(({ slug, status }) => slug === 'home' && status === 'published');
    return !hasHome && mainSettings?.mobile_app_layout !== 'improved';
  });

  constructor() {
    this.network.checkNetworkStatus();
    inject(SentryService);
    inject(ThemeService);
    inject(FaviconService);
    const analytics = inject(AnalyticsService);
    this.store
      .whenSet(({ app }) => app.mainSettings)
      .subscribe((settings) => analytics.initializeAnalytics(settings));
    describeBrand();
    followPageHooks();
    loadIconFont();

    document.body.classList.toggle('kiosk', this.mode.mode === 'kiosk');
    document.body.classList.toggle('native-app', inject(PlatformService).isNative);

    // What pages have in height beyond their usual allowance for the header.
    effect(() => {
      const isBarDropped = this.chrome.app().navbarSettings?.disable_hamburger_menu && this.width() > 1100;
      document.documentElement.style.setProperty('--heightoffset', isBarDropped ? '40px' : '0px');
    });
  }

  protected get isAtHome(): boolean {
    return location.pathname === '/';
  }

  /** Kiosks and tables have neither bars nor a side menu. */
  protected get hasBars(): boolean {
    return this.mode.mode !== 'kiosk' && this.mode.mode !== 'tableside';
  }

  protected loadBrand(): void {
    this.store.dispatch(new InitializeAppState(this.mode.mode));
  }

  protected onResize(): void {
    this.width.set(window.innerWidth);
  }
}

/** After the start, which doesn't wait for it. */
function loadIconFont(): void {
  const link = document.createElement('link');
  link.rel = 'stylesheet';
  link.href = '/icons.css';
  document.head.append(link);
}
