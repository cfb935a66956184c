/*
 * Turns requests for the brand's records into reads of CMS collections, and sends what guests
 * write to the CMS. Most reads go through `single` or `list`, which add the query, and all of them
 * end in `getDirectusItems`, which waits for the brand's client, sends the request and tests the
 * shape of the answer. Posts use the same client without such a test. Answers to reads keep their
 * `data` wrapper, so callers have to take it off. The app's mode decides which vendor setup is
 * read, and reading it can change the mode.
 */
import { Injectable, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { expecting } from '@app/core/network/expecting';
import { remembered } from '@app/core/storage/remembered';
import { Banner } from '@app/records/cms/banner';
import { Branding } from '@app/records/cms/branding';
import { BrochureContent } from '@app/records/cms/brochure-content';
import { BrochurePage } from '@app/records/cms/brochure-page';
import { ContactForm } from '@app/records/cms/contact-form';
import { ContactRequest } from '@app/records/cms/contact-request';
import { ContentCategory } from '@app/records/cms/content-category';
import { ContentIngredient } from '@app/records/cms/content-ingredient';
import { ContentLocation } from '@app/records/cms/content-location';
import { ContentModifierGroup } from '@app/records/cms/content-modifier-group';
import { ContentProduct } from '@app/records/cms/content-product';
import { CustomIcons } from '@app/records/cms/custom-icons';
import { CustomPage } from '@app/records/cms/custom-page';
import { DatacapConfiguration } from '@app/records/cms/datacap-configuration';
import { Feature } from '@app/records/cms/feature';
import { ItwercsConfiguration } from '@app/records/cms/itwercs-configuration';
import { KioskConfig } from '@app/records/cms/kiosk-config';
import { KioskContent } from '@app/records/cms/kiosk-content';
import { MainSettings } from '@app/records/cms/main-settings';
import { MobileAppSettings } from '@app/records/cms/mobile-app-settings';
import { NavbarSettings } from '@app/records/cms/navbar-settings';
import { NovaDineConfiguration } from '@app/records/cms/novadine-configuration';
import { OloConfiguration } from '@app/records/cms/olo-configuration';
import { OnboardingSlide } from '@app/records/cms/onboarding-slide';
import { PaytronixConfiguration } from '@app/records/cms/paytronix-configuration';
import { PersonicaConfiguration } from '@app/records/cms/personica-configuration';
import { PromotionalContent } from '@app/records/cms/promotional-content';
import { PunchhConfiguration } from '@app/records/cms/punchh-configuration';
import { PwaSettings } from '@app/records/cms/pwa-settings';
import { Rating } from '@app/records/cms/rating';
import { RecaptchaConfiguration } from '@app/records/cms/recaptcha-configuration';
import { ServiceRequest } from '@app/records/cms/service-request';
import { SpendgoConfiguration } from '@app/records/cms/spendgo-configuration';
import { TextFields } from '@app/records/cms/text-fields';
import { ThemeColors } from '@app/records/cms/theme-colors';
import { VendorSetup } from '@app/records/cms/vendor-setup';
import { environment } from '@environments/environment';
import { Observable, of, switchMap, tap } from 'rxjs';
import { ClientService } from './client.service';
import { DirectusAnswer, DirectusParams } from './directus-client';
import { list, onboarding, single } from './queries';

/** Knows where each record is in the CMS and how to ask for it. `DirectusService` remembers the answers. */
@Injectable({ providedIn: 'root' })
export class DirectusAPIService {
  private readonly clients = inject(ClientService);
  private readonly mode = inject(ModeService);

  /**
   * The reads are fields with arrow functions, not methods, because `DirectusService` passes them
   * on without calling them. A method would lose its `this` there.
   */
  readonly getMainSettings = () => this.single<MainSettings>('main_settings');
  readonly getBranding = () => this.single<Branding>('branding');
  readonly getNavbarSettings = () => this.single<NavbarSettings>('navbar_settings');
  readonly getTextFields = () => this.single<TextFields>('text_fields');
  readonly getThemeColors = () => this.list<ThemeColors>('theme_colors');
  readonly getPromotionalContent = () => this.single<PromotionalContent>('promotional_content');
  readonly getCustomPages = () => this.list<CustomPage>('custom_pages');
  readonly getContactForm = () => this.list<ContactForm>('contact_form');
  readonly getBanners = () => this.list<Banner>('banners');
  readonly getKioskContent = () => this.single<KioskContent>('kiosk_content');
  readonly getMobileAppSettings = () => this.single<MobileAppSettings>('mobile_app_settings');
  readonly getCustomIcons = () => this.single<CustomIcons>('custom_icons');
  readonly getPwaSettings = () => this.single<PwaSettings>('pwa_settings');
  readonly getFeatures = () => this.list<Feature>('features');
  readonly getRecaptchaConfig = () => this.single<RecaptchaConfiguration>('recaptcha_configuration');
  readonly getKioskConfigs = () => this.list<KioskConfig>('customer_kiosk_configuration');
  readonly getBrochure = () => this.list<BrochurePage>('brochure');
  readonly getBrochureContent = () => this.list<BrochureContent>('brochure_content');

  readonly getOloConfiguration = () => this.single<OloConfiguration>('olo_configuration');
  readonly getPunchhConfiguration = () => this.single<PunchhConfiguration>('punchh_configuration');
  readonly getPaytronixConfiguration = () => this.single<PaytronixConfiguration>('paytronix_configuration');
  readonly getPersonicaConfiguration = () => this.single<PersonicaConfiguration>('personica_config');
  readonly getSpendgoConfiguration = () => this.single<SpendgoConfiguration>('spendgo_configuration');
  readonly getItwercsConfiguration = () => this.single<ItwercsConfiguration>('itwercs_config');
  readonly getNovaDineConfiguration = () => this.single<NovaDineConfiguration>('novadine_config');
  readonly getDatacapConfiguration = () => this.single<DatacapConfiguration>('datacap_config');

  readonly getProducts = () => this.list<ContentProduct>('products');
  readonly getCategories = () => this.list<ContentCategory>('categories');
  readonly getIngredients = () => this.list<ContentIngredient>('ingredients');
  /**
   * The parameter's name is part of the query here and in the three reads below: `{ name }` makes
   * it the field to filter by. Renaming the parameter would ask the CMS for another field.
   */
  readonly getProductInfo = (name: string) => this.single<ContentProduct>('products', { name });
  readonly getLocationInfo = (location_name: string) =>
    this.single<ContentLocation>('locations', { location_name });
  /**
   * `menu_id` holds the ordering vendor's id of the restaurant, which is what
   * `ContentService.getLocationID` returns for a slug.
   */
  readonly getLocationByID = (menu_id: string) => this.single<ContentLocation>('locations', { menu_id });
  readonly getLocationBySlug = (location_slug: string) =>
    this.single<ContentLocation>('locations', { location_slug });

  /** Only debug builds also get drafts. */
  readonly getLocations = () =>
    this.list<ContentLocation>('locations', environment.debug ? {} : { status: 'published' });

  /**
   * Sends nothing but the limit, where -1 tells Directus to return all records. Without `single`
   * among the parameters, the answer has to be an array.
   */
  readonly getModifierGroups = () =>
    this.getDirectusItems<ContentModifierGroup[]>('modifier_groups', { limit: -1 });

  readonly getOnboardingSlides = () => this.getDirectusItems<OnboardingSlide[]>('onboarding', onboarding);

  /** Tables have a vendor setup of their own. If the brand hasn't made one, they use that of the web site. */
  readonly getVendorSetup = () => {
    // The request for this setup is sent only when something subscribes, so a table with a setup
    // of its own doesn't cause it.
    const vendorSetup = this.single<VendorSetup>('vendor_setup');
    if (this.mode.mode !== 'tableside') {
      return vendorSetup;
    }
    // Both a missing record and the menu provider 'none' mean that there is no setup for tables.
    // The mode then changes just before the web site's setup reaches the caller, who therefore
    // already finds the new mode. If that second read fails, the mode stays 'tableside'. A failure
    // of the first read isn't taken for a missing setup: the caller gets the error.
    return this.single<VendorSetup>('tableside_vendor_setup').pipe(
      switchMap((tableside) =>
        tableside.data && tableside.data.menu_provider !== 'none'
          ? of(tableside)
          : vendorSetup.pipe(tap(() => this.mode.setMobileOrDesktopMode())),
      ),
    );
  };

  /**
   * The answer of this endpoint isn't wrapped in `data`, unlike those of the two posts below, so
   * callers use it as it comes.
   */
  sendContactForm(request: ContactRequest): Observable<{ success: boolean }> {
    // Looked up at each call, so a token stored since the last message is used. Without a token
    // the header is left out instead of being sent empty.
    const token = remembered.recaptchaToken.get();
    return this.post('custom/orvanta/contact', request, token ? { 'X-Captcha-Token': token } : {});
  }

  sendFeedback(rating: Rating): Observable<DirectusAnswer<Rating>> {
    return this.post('items/ratings', rating);
  }

  sendServiceRequest(request: ServiceRequest): Observable<DirectusAnswer<ServiceRequest>> {
    return this.post('items/service_requests', request);
  }

  /**
   * `T` is only a claim about what the CMS sends, so the answer is tested at run time. The
   * `single` parameter selects the test: with it, `data` must be a filled record or null, without
   * it an array. An empty body passes neither, and `answer?.` keeps the test itself from throwing
   * on it. A new query therefore has to set `single` exactly when its caller expects one record.
   */
  getDirectusItems<T>(collection: string, params: DirectusParams): Observable<DirectusAnswer<T>> {
    return this.clients.getClient().pipe(
      switchMap((client) => client.getItems<T>(collection, params)),
      expecting((answer) => (params['single'] ? isRecordOrNull(answer?.data) : Array.isArray(answer?.data))),
    );
  }

  /** The collection's record, or the first one that matches the filter; null if there is none. */
  private single<T>(collection: string, filter: object = {}) {
    // Without `this`, `single` means the imported query parameters and not this method. They are
    // copied into a new object, so a filter never gets into the shared ones.
    return this.getDirectusItems<T | null>(collection, { ...single, ...filterParams(filter) });
  }

  private list<T>(collection: string, filter: object = {}) {
    // The imported `list` parameters are combined with the filter in the same way. A collection
    // without matches is expected to give an empty array, not null.
    return this.getDirectusItems<T[]>(collection, { ...list, ...filterParams(filter) });
  }

  /**
   * Nothing is sent until something subscribes, and each further subscription sends the body
   * again. If `headers` is left out, the client's own default of no headers applies.
   */
  private post<T>(path: string, body: object, headers?: Record<string, string>): Observable<T> {
    return this.clients.getClient().pipe(switchMap((client) => client.post<T>(path, body, headers)));
  }
}

/**
 * Writes each field as a Directus filter for equality: `{ status: 'published' }` becomes the
 * parameter `filter[status][eq]` with the value 'published'. An empty filter adds no parameters,
 * so the whole collection is asked for.
 */
function filterParams(filter: object): DirectusParams {
  return Object.fromEntries(Object.entries(filter).map(([field, value]) => [`filter[${field}][eq]`, value]));
}

/**
 * Null is a proper answer, since the record may not exist, but `{}` and `[]` are not: `{ id: 1 }`
 * passes and `{}` fails. Null has to be handled first, because its `typeof` is also 'object' and
 * `Object.keys(null)` would throw.
 */
function isRecordOrNull(data: unknown): boolean {
  return data === null || (typeof data === 'object' && !Array.isArray(data) && Object.keys(data).length > 0);
}
