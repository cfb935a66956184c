import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { expecting } from '@app/core/network/expecting';
import { NetworkService } from '@app/core/network/network.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { ContentProviderService } from '@app/core/providers/content-provider.service';
import { VendorService } from '@app/core/providers/vendor.service';
import { VendorTable } from '@app/core/providers/vendor-table';
import { MobileAppSettings } from '@app/records/cms/mobile-app-settings';
import { NavbarSettings } from '@app/records/cms/navbar-settings';
import { TextFields } from '@app/records/cms/text-fields';
import { VendorSetup } from '@app/records/cms/vendor-setup';
import { environment } from '@environments/environment';
import {
  EMPTY,
  Observable,
  catchError,
  exhaustMap,
  filter,
  forkJoin,
  interval,
  map,
  merge,
  of,
  skip,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { persistently } from './persistently';

/** For brands that haven't made these records. Pages wait for them, since they draw nothing without a look. */
const plainNavbar = { show_price_in_cart: true } as NavbarSettings;
const noTexts = {} as TextFields;
const plainTabs = {} as MobileAppSettings;

/** Reads the brand's records from the CMS, all at once. */
@Injectable({ providedIn: 'root' })
export class BrandConfigurationService {
  private readonly vendors = inject(VendorService);
  private readonly vendorTable = inject(VendorTable);
  private readonly cms = inject(ContentProviderService);
  private readonly platform = inject(PlatformService);
  private readonly network = inject(NetworkService);

  read(mode: string) {
    return forkJoin([this.vendors.getService(), this.cms.getService()]).pipe(
      switchMap(([vendors, cms]) => this.readAll(vendors, cms, mode)),
    );
  }

  /**
   * Emits when the CMS answers again. Devices don't notice every connection that is lost and returns, so it
   * is asked.
   */
  whenBack(): Observable<unknown> {
    return merge(interval(3000), this.network.networkStatus$.pipe(skip(1))).pipe(
      filter(() => this.network.networkStatus),
      switchMap(() => this.vendors.getService()),
      exhaustMap((vendors) => vendors.getVendorSetup().pipe(catchError(() => EMPTY))),
      take(1),
    );
  }

  private readAll(vendors: DirectusService, cms: DirectusService, mode: string) {
    return forkJoin({
      vendorSetup: necessarily(vendors.getVendorSetup()).pipe(tap((setup) => this.downloadVendor(setup))),
      branding: necessarily(cms.getBranding()),
      navbarSettings: persistently(cms.getNavbarSettings()).pipe(map((found) => found ?? plainNavbar)),
      theme: persistently(cms.getColors()),
      textField: persistently(cms.getTextFields()).pipe(map((found) => found ?? noTexts)),
      customPages: persistently(cms.getCustomPages()),
      contactForm: persistently(cms.getContactForm()),
      mainSettings: necessarily(cms.getSettings()),
      promotionalContent: persistently(cms.getPromotionalContent()),
      banners: persistently(cms.getBanners()),
      kioskContent: mode === 'kiosk' ? persistently(cms.getKioskContent()) : of(null),
      mobileAppSettings: persistently(cms.getMobileAppSettings()).pipe(map((found) => found ?? plainTabs)),
      onboardingSlides: persistently(cms.getOnboardingSlides()),
      customIcons: persistently(cms.getCustomIcons()),
      splashScreen: persistently(cms.getPwaSettings()),
      features: cms.getFeatures().pipe(catchError(() => of([]))),
      recaptchaConfiguration: cms
        .getRecaptchaConfig()
        .pipe(catchError(() => of({ enabled: false, site_key: '' }))),
      olo: cms.getOloConfiguration(),
    }).pipe(
      map(({ olo, features, ...records }) => ({
        ...records,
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
}

/** The app can't start without these records, so a missing one is a failure. */
function necessarily<T>(read: Observable<T>): Observable<T> {
  return persistently(read.pipe(expecting((record) => record !== null)));
}
