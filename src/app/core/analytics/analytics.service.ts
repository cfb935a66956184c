import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { OneSignalService } from '@app/core/platform/onesignal.service';
import { OutsideCodeService } from '@app/core/platform/outside-code.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { remembered } from '@app/core/storage/remembered';
import { CardDetails } from '@app/records/card-details';
import { MainSettings } from '@app/records/cms/main-settings';
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { Product } from '@app/records/product';
import { Reward } from '@app/records/reward';
import { AppStore } from '@app/actions/app-store';
import { environment } from '@environments/environment';
import { fromEvent } from 'rxjs';
import type { EcommerceEvents, EventContext } from './ecommerce-events';
import { opensAccount, withoutTokens } from './without-tokens';

/** Functions that outside trackers add to the window. */
interface TrackedPage {
  dataLayer?: object[];
  /** Google Analytics. */
  ga?: (...command: unknown[]) => void;
  /** The Facebook pixel. */
  fbq?: (...command: unknown[]) => void;
}

/**
 * Reports what guests do to the trackers that the brand has set up. Callers never wait for a report, and it
 * never fails.
 */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  private readonly store = inject(AppStore);
  private readonly platform = inject(PlatformService);
  private readonly scripts = inject(ScriptLoaderService);
  private readonly oneSignal = inject(OneSignalService);
  private readonly outside = inject(OutsideCodeService);
  private readonly app = inject(AppRestartService);
  private readonly router = inject(Router);
  private readonly page = window as TrackedPage;
  private settings?: MainSettings;
  private areScriptsStarted = false;

  constructor() {
    this.oneSignal.addTrigger('prompt_ios', 'true');
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) this.reportPage(event);
    });
    fromEvent(window, 'popstate')
      .pipe(takeUntilDestroyed())
      .subscribe((event) => this.hideFromScripts(event));
  }

  initializeAnalytics(settings: MainSettings): void {
    this.settings = settings;
    this.areScriptsStarted = false;
    if (settings.ga_ua) {
      this.outside.run(() => {
        this.page.ga?.('create', settings.ga_ua, 'auto');
        // It would read the address bar otherwise, and repeat that in each report.
        this.page.ga?.('set', 'location', withoutTokens(location.href));
        this.page.ga?.('send', 'pageview');
      });
    }
    this.tell({ 'gtm.start': Date.now(), event: 'gtm.js' });
    this.startScripts();
  }

  async analyticsOnOrderCreation(order: Order | null): Promise<void> {
    if (!order || !this.settings?.gtm_key) return;
    const { menuView } = await import('./ecommerce-events');
    this.tell(menuView(order.location));
  }

  analyticsOnCategoryView(products: Product[], location: Location | null): void {
    this.report(location, (events) => events.categoryView(products));
  }

  analyticsOnProductClick(product: Product, location: Location | null): void {
    this.report(location, (events) => events.productClick(product));
  }

  analyticsOnProductCustomize(product: Product, location: Location | null): void {
    this.report(location, (events) => events.productPage(product));
  }

  analyticsOnAddToCart(item: OrderItem, location: Location | null): void {
    this.report(location, (events) => events.addToCart(item));
  }

  analyticsOnRemoveFromCart(item: OrderItem, location: Location | null): void {
    this.report(location, (events) => events.removeFromCart(item));
  }

  analyticsOnRewardListView(rewards: Reward[], location: Location | null): void {
    this.report(location, (events) => events.rewardListView(rewards));
  }

  /** `index` is the reward's place in the list that the guest sees. */
  analyticsOnRewardSelect(reward: Reward, index: number, location: Location | null): void {
    this.report(location, (events) => events.rewardSelect(reward, index));
  }

  analyticsOnCheckoutStart(items: OrderItem[] | null, location: Location | null): void {
    this.report(location, (events) => events.checkoutStart(items ?? []));
  }

  /**
   * `order` is the order as placed, `_basket` what was submitted for it. Two tabs can hear of the same payment, and
   * only the first one reports it.
   */
  async analyticsOnSubmit(order: Order, _basket: Order, location: Location): Promise<void> {
    if (remembered.reportedOrder.get() === order.orderID) return;
    remembered.reportedOrder.set(order.orderID);
    this.report(location, (events) => events.purchase(order));
    if (this.platform.isNative) {
      const { purchaseTags } = await import('./push-tags');
      this.oneSignal.sendTags(purchaseTags(order, location));
    }
  }

  /** `method` is how the member signed in or up, such as "email". */
  analyticsOnSignIn(event: 'login' | 'sign_up', method: string): void {
    this.tell({ event, method });
  }

  oneSignalUserInfo(guest: CardDetails): void {
    this.oneSignal.sendTags({
      first_name: guest.firstName,
      last_name: guest.lastName,
      email: guest.emailAddress,
      'email_opt-in': guest.guestOptIn,
      phone: guest.phoneNumber,
    });
  }

  /** These scripts read the address bar whenever they like, so they wait until it opens nobody's account. */
  private startScripts(): void {
    const { fb_pixel, gtm_key } = this.settings ?? {};
    if (!(fb_pixel || gtm_key) || this.areScriptsStarted || opensAccount(location.href)) return;
    this.areScriptsStarted = true;
    if (fb_pixel) {
      this.outside.run(() => this.page.fbq?.('init', fb_pixel));
    }
    if (gtm_key) {
      this.scripts.load(`${environment.tagManagerScript}?id=${gtm_key}`, 'GTMscript').catch(console.error);
    }
  }

  /**
   * Guests can go back to an address that opens an account, such as the link of a password's e-mail. The scripts
   * are running by then and listen, too, so the app starts anew there before they hear of it.
   */
  private hideFromScripts(event: Event): void {
    const address = location.href;
    if (!this.areScriptsStarted || !opensAccount(address)) return;
    event.stopImmediatePropagation();
    // The router has heard already, and would show the address again.
    this.router.dispose();
    history.replaceState(null, '', '/?');
    this.app.restartAt(address);
  }

  private reportPage({ url, urlAfterRedirects }: NavigationEnd): void {
    this.startScripts();
    const pageName = withoutTokens(url);
    this.oneSignal.sendTags({ page_name: pageName });
    if (this.settings?.fb_pixel && !opensAccount(location.href)) {
      this.outside.run(() => this.page.fbq?.('track', 'PageView'));
    }
    this.tell({ event: 'page', pageName });
    if (this.settings?.ga_ua) {
      this.outside.run(() => {
        this.page.ga?.('set', 'page', withoutTokens(urlAfterRedirects));
        this.page.ga?.('send', 'pageview');
      });
    }
  }

  private async report(location: Location | null, pick: (events: EcommerceEvents) => object): Promise<void> {
    if (!this.settings?.gtm_key) return;
    const { use_universal_analytics } = this.settings;
    const context: EventContext = {
      location,
      currency: this.store.snapshot.order.currencyCode,
      is_upsell: window.location.pathname.includes('upsell'),
      affiliation: this.platform.name,
    };
    const { universalAnalytics, googleAnalytics4 } = await import('./ecommerce-events');
    const event = pick((use_universal_analytics ? universalAnalytics : googleAnalytics4)(context));
    this.tell({ ecommerce: null });
    this.tell(event);
  }

  /** Records can be added before the tag manager has loaded; it reads them then. */
  private tell(record: object): void {
    if (this.settings?.gtm_key) this.outside.run(() => (this.page.dataLayer ??= []).push(record));
  }
}
