import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { expecting } from '@app/core/network/expecting';
import { NetworkService } from '@app/core/network/network.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { ContentProviderService } from '@app/core/providers/content-provider.service';
import { VendorService } from '@app/core/providers/vendor.service';
import { VendorTable } from '@app/core/providers/vendor-table';
import { MainSettings } from '@app/records/cms/main-settings';
import { MobileAppSettings } from '@app/records/cms/mobile-app-settings';
import { NavbarSettings } from '@app/records/cms/navbar-settings';
import { TextFields } from '@app/records/cms/text-fields';
import { ThemeColors } from '@app/records/cms/theme-colors';
import { VendorSetup } from '@app/records/cms/vendor-setup';
import { environment } from '@environments/environment';
import { EMPTY, Observable, catchError, forkJoin, map, of, retry, switchMap, take, tap, timer } from 'rxjs';
import { persistently } from './persistently';

/** For brands that haven't made these records. Pages wait for them, since they draw nothing without a look. */
const plainNavbar = { show_price_in_cart: true } as NavbarSettings;
const noTexts = {} as TextFields;
const plainTabs = {} as MobileAppSettings;
/** Its buttons, and the bar at tables, look like the navbar's button. */
const plainTheme = ({ button_color, button_text_color }: NavbarSettings) =>
  ({
    secondary_color: button_color,
    secondary_button_text: button_text_color,
    primary_color: button_color,
    primary_button_text: button_text_color,
  }) as ThemeColors;

/** A brand that hasn't chosen a layout has the classic one. */
const withLayouts = (settings: MainSettings): MainSettings => ({
  ...settings,
  mobile_app_layout: settings.mobile_app_layout || 'classic',
  menu_layout: settings.menu_layout || 'classic',
});

/** Reads the brand's records from the CMS, all at once. */
@Injectable({ providedIn: 'root' })
export class BrandConfigurationService {
  private readonly vendors = inject(VendorService);
  private readonly vendorTable = inject(VendorTable);
  private readonly cms = inject(ContentProviderService);
  private readonly platform = inject(PlatformService);
  private readonly network = inject(NetworkService);

  /** The read that failed last. A start that has failed lacks this record. */
  private missing$?: Observable<unknown>;

  read(mode: string) {
    return forkJoin([this.vendors.getService(), this.cms.getService()]).pipe(
      switchMap(([vendors, cms]) => this.readAll(vendors, cms, mode)),
    );
  }

  /**
   * Emits when what was missing can be read. Devices don't notice every connection that is lost and returns, so
   * the CMS is asked, for that record alone.
   */
  whenBack(): Observable<unknown> {
    const found$ = (this.missing$ ?? of(null)).pipe(
      retry({ delay: (_failure, attempt) => timer(pause(attempt)) }),
    );
    return this.network.networkStatus$.pipe(
      switchMap((isOnline, changes) =>
        isOnline ? timer(changes ? 0 : pause(0)).pipe(switchMap(() => found$)) : EMPTY,
      ),
      take(1),
    );
  }

  private readAll(vendors: DirectusService, cms: DirectusService, mode: string) {
    return forkJoin({
      vendorSetup: this.necessarily(vendors.getVendorSetup()).pipe(
        tap((setup) => this.downloadVendor(setup)),
      ),
      branding: this.necessarily(cms.getBranding()),
      navbarSettings: this.persistently(cms.getNavbarSettings()).pipe(map((found) => found ?? plainNavbar)),
      theme: this.persistently(cms.getColors()),
      textField: this.persistently(cms.getTextFields()).pipe(map((found) => found ?? noTexts)),
      customPages: this.persistently(cms.getCustomPages()),
      contactForm: this.persistently(cms.getContactForm()),
      mainSettings: this.necessarily(cms.getSettings()).pipe(map((found) => withLayouts(found!))),
      promotionalContent: this.persistently(cms.getPromotionalContent()),
      banners: this.persistently(cms.getBanners()),
      kioskContent: mode === 'kiosk' ? this.persistently(cms.getKioskContent()) : of(null),
      mobileAppSettings: this.persistently(cms.getMobileAppSettings()).pipe(
        map((found) => found ?? plainTabs),
      ),
      onboardingSlides: this.persistently(cms.getOnboardingSlides()),
      customIcons: this.persistently(cms.getCustomIcons()),
      splashScreen: this.persistently(cms.getPwaSettings()),
      features: cms.getFeatures().pipe(catchError(() => of([]))),
      recaptchaConfiguration: cms
        .getRecaptchaConfig()
        .pipe(catchError(() => of({ enabled: false, site_key: '' }))),
      olo: this.noted(cms.getOloConfiguration()),
    }).pipe(
      map(({ olo, features, theme, ...records }) => ({
        ...records,
        theme: theme.length ? theme : [plainTheme(records.navbarSettings)],
        features: features.filter(({ status }) => !environment.production || status !== 'draft'),
        canRedeem: !olo?.wrap_olo_serve || this.platform.name === 'web',
      })),
    );
  }

  /** Downloads the ordering vendor's code early, since it is needed as soon as the other records are there. */
  private downloadVendor(setup: VendorSetup | null): void {
    this.vendorTable
      .find(setup?.order_provider)
      ?.load()
      .catch(() => {});
  }

  /** The app can't start without these records, so a missing one is a failure. */
  private necessarily<T>(read: Observable<T>): Observable<T> {
    return this.persistently(read.pipe(expecting((record) => record !== null)));
  }

  /** Only the first start of a page insists. Later ones would keep a CMS in trouble from recovering. */
  private persistently<T>(read: Observable<T>): Observable<T> {
    return this.missing$ ? this.noted(read) : persistently(this.noted(read));
  }

  private noted<T>(read: Observable<T>): Observable<T> {
    return read.pipe(tap({ error: () => (this.missing$ = read) }));
  }
}

/**
 * In milliseconds, growing to twelve seconds at most. Chance keeps all the open pages from asking at the same time.
 */
function pause(attempt: number): number {
  return Math.min(3 * 2 ** attempt, 12) * 1000 * (1 - Math.random() / 2);
}
