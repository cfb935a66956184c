/*
 * Gives the app the brand's records without their `data` wrapper. Most getters join a read of
 * `DirectusAPIService` to a cache of their own, so callers in different places share one answer.
 * The kiosk's two reads and the posts bypass the caches. Failed reads and null answers aren't
 * kept, so a later call asks the CMS again.
 */
import { Injectable, inject } from '@angular/core';
import { ContactRequest } from '@app/records/cms/contact-request';
import { Rating } from '@app/records/cms/rating';
import { ServiceRequest } from '@app/records/cms/service-request';
import { Observable, map } from 'rxjs';
import { DirectusAPIService } from './directus-api.service';
import { DirectusAnswer } from './directus-client';
import { cached } from './response-cache';

/** The brand's settings and content. Nearly everything is read once and then remembered. */
@Injectable({ providedIn: 'root' })
export class DirectusService {
  /**
   * Has to stay above the getters: fields are initialized in order, and those below use `this.api`
   * straight away.
   */
  private readonly api = inject(DirectusAPIService);

  /**
   * The mode at the time of the read decides which setup is remembered. Changing the mode later
   * doesn't bring the other one.
   */
  readonly getVendorSetup = remembered(this.api.getVendorSetup);
  readonly getSettings = remembered(this.api.getMainSettings);
  readonly getBranding = remembered(this.api.getBranding);
  readonly getNavbarSettings = remembered(this.api.getNavbarSettings);
  readonly getTextFields = remembered(this.api.getTextFields);
  /** The first entry is the theme. */
  readonly getColors = remembered(this.api.getThemeColors);
  readonly getPromotionalContent = remembered(this.api.getPromotionalContent);
  readonly getCustomPages = remembered(this.api.getCustomPages);
  readonly getContactForm = remembered(this.api.getContactForm);
  readonly getBanners = remembered(this.api.getBanners);
  readonly getKioskContent = remembered(this.api.getKioskContent);
  readonly getMobileAppSettings = remembered(this.api.getMobileAppSettings);
  readonly getOnboardingSlides = remembered(this.api.getOnboardingSlides);
  readonly getCustomIcons = remembered(this.api.getCustomIcons);
  readonly getPwaSettings = remembered(this.api.getPwaSettings);
  readonly getFeatures = remembered(this.api.getFeatures);
  readonly getRecaptchaConfig = remembered(this.api.getRecaptchaConfig);
  readonly getBrochure = remembered(this.api.getBrochure);
  readonly getBrochureContent = remembered(this.api.getBrochureContent);

  readonly getOloConfiguration = remembered(this.api.getOloConfiguration);
  /**
   * The same function under a second name, so both share one remembered answer. Wrapping the read
   * again would create a second cache and a second request.
   */
  readonly getOloSettings = this.getOloConfiguration;
  readonly getPunchhSettings = remembered(this.api.getPunchhConfiguration);
  readonly getPaytronixSettings = remembered(this.api.getPaytronixConfiguration);
  readonly getPersonicaSettings = remembered(this.api.getPersonicaConfiguration);
  readonly getSpendgoSettings = remembered(this.api.getSpendgoConfiguration);
  readonly getItwercsSettings = remembered(this.api.getItwercsConfiguration);
  readonly getNovadineSettings = remembered(this.api.getNovaDineConfiguration);
  readonly getDatacapSettings = remembered(this.api.getDatacapConfiguration);

  readonly getContentProducts = remembered(this.api.getProducts);
  readonly getContentCategories = remembered(this.api.getCategories);
  readonly getContentOptions = remembered(this.api.getIngredients);
  readonly getModifierGroups = remembered(this.api.getModifierGroups);
  readonly getLocations = remembered(this.api.getLocations);

  /**
   * Remembers an answer for each name without a limit, while the two getters below keep the latest
   * 100. With the default of 1, two restaurants asked for in turn would push each other out.
   */
  readonly getSingleLocation = remembered(this.api.getLocationInfo, Infinity);
  readonly getSingleLocationByID = remembered(this.api.getLocationByID, 100);
  readonly getSingleLocationBySlug = remembered(this.api.getLocationBySlug, 100);
  /** Found by the product's name, since vendor and CMS have no id in common. */
  readonly getSingleProductByID = remembered(this.api.getProductInfo, Infinity);

  /** These two aren't remembered, since the kiosk's configuration page changes them while the app runs. */
  readonly getKioskConfigs = () => unwrapped(this.api.getKioskConfigs());
  /**
   * Reads the same record as `getDatacapSettings`, but anew each time, so the two can differ once
   * the configuration has changed.
   */
  readonly getTrancloudConfig = () => unwrapped(this.api.getDatacapConfiguration());

  /** Reads the content of menus, products and baskets ahead of time. */
  getInitialData(): void {
    // Uses the remembered getters and not `api`, since only then do the answers end up where later
    // calls look for them.
    const reads: Observable<unknown>[] = [
      this.getContentOptions(),
      this.getContentCategories(),
      this.getContentProducts(),
      this.getModifierGroups(),
    ];
    // A failed read is repeated when its record is needed.
    reads.forEach((read) => read.subscribe({ error: () => {} }));
  }

  postContactForm(request: ContactRequest): Observable<{ success: boolean }> {
    return this.api.sendContactForm(request);
  }

  /**
   * Not remembered, so two equal ratings are both sent.
   */
  sendFeedback(rating: Rating): Observable<Rating> {
    return unwrapped(this.api.sendFeedback(rating));
  }

  sendServiceRequest(request: ServiceRequest): Observable<ServiceRequest> {
    return unwrapped(this.api.sendServiceRequest(request));
  }
}

/**
 * Remembers answers for as long as the app runs: the latest one, or the latest `maxCount` by their arguments.
 */
function remembered<Args extends unknown[], T>(
  read: (...args: Args) => Observable<DirectusAnswer<T>>,
  maxCount = 1,
) {
  // The wrapper comes off before the answer is cached, so `keepIf` judges the record itself. Null
  // isn't kept, as the brand may still add the record, but an empty list is: a brand without
  // banners isn't asked for them again.
  return cached((...args: Args) => unwrapped(read(...args)), { maxCount, keepIf: (data) => data !== null });
}

function unwrapped<T>(answer: Observable<DirectusAnswer<T>>): Observable<T> {
  return answer.pipe(map(({ data }) => data));
}
