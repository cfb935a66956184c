import { BrowserPlatformLocation, PlatformLocation } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { OneSignalService } from '@app/core/platform/onesignal.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { MainSettings } from '@app/records/cms/main-settings';
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { Reward } from '@app/records/reward';
import { provideStore } from '@ngxs/store';
import { AnalyticsService } from './analytics.service';

const location = { locationID: '7', name: 'Riverside', externalRef: 'R7' } as Location;
/**
 * The total holds the options: 999 for the dish, 2 × 50 for Cheddar and 1 × 0 for Pickles make
 * 1099 cents.
 */
const burger = {
  productID: '12',
  name: 'Big Bacon Burger',
  quantity: 1,
  totalCents: 1099,
  options: [
    { name: 'Cheddar', addedCents: 50, quantity: 2 },
    { name: 'Pickles', addedCents: 0, quantity: 1 },
  ],
} as OrderItem;
/** What the guest adds has its options' prices beside its own. */
const addition = { ...burger, totalCents: 999 };
/**
 * The sums agree: 1099 for the items, 299 for delivery and 101 for tax make 1499. The state is
 * null so that it has to be derived from the ZIP code.
 */
const order = {
  orderID: 'basket',
  customerFacingID: '4711',
  items: [burger],
  deliveryAddress: { address1: '1 Main St', city: 'Chicago', state: null, zipCode: '60601' },
  deliveryFee: { feeCents: 299 },
  subTotalCents: 1099,
  taxCents: 101,
  totalCents: 1499,
  appliedCouponCode: null,
} as Order;

describe('AnalyticsService', () => {
  // The service looks up `dataLayer` on this same window for each record, so a new array per test
  // is enough to start empty.
  const page = window as { dataLayer?: object[] };
  let tags: object[];
  let loaded: string[];
  const restartAt = vi.fn();

  beforeEach(() => {
    tags = [];
    loaded = [];
    page.dataLayer = [];
  });

  afterEach(() => {
    vi.restoreAllMocks();
    // Takes `ga` and `fbq` off the window again, which the service would otherwise call in later
    // tests.
    vi.unstubAllGlobals();
  });

  function start(settings: Partial<MainSettings>, platform: 'web' | 'ios' = 'web') {
    // The wildcard route lets a test open any address. The browser's own location is used because
    // the service reads `window.location`, which the testing default for `PlatformLocation` would
    // leave unchanged.
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: '**', children: [] }]),
        provideStore([]),
        { provide: PlatformLocation, useExisting: BrowserPlatformLocation },
        { provide: AppRestartService, useValue: { restartAt } },
        { provide: PlatformService, useValue: { name: platform, isNative: platform !== 'web' } },
        {
          provide: ScriptLoaderService,
          useValue: { load: (url: string) => Promise.reject(new Error(`${loaded.push(url)} blocked`)) },
        },
        {
          provide: OneSignalService,
          useValue: { addTrigger: () => {}, sendTags: (sent: object) => tags.push(sent) },
        },
      ],
    });
    // Each load is refused, and the service passes that to `console.error`. It looks the function
    // up as it starts the scripts, so the spy has to be in place before `initializeAnalytics`.
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const analytics = TestBed.inject(AnalyticsService);
    analytics.initializeAnalytics(settings as MainSettings);
    return analytics;
  }

  /** The records that the tag manager got after it was set up. */
  const told = (count: number) =>
    vi.waitFor(() => {
      // Leaves out the first record, `gtm.js`, which initializing adds. A wrong count throws, and
      // `waitFor` tries again until the lazily built events are there.
      const [, ...records] = page.dataLayer!;
      expect(records).toHaveLength(count);
      return records;
    });

  it('tells the tag manager what happens, in the form that the brand chose', async () => {
    // `is_upsell` is true for a path that contains "upsell".
    jsdom.reconfigure({ url: 'http://localhost/checkout/upsells' });
    start({ gtm_key: 'GTM-1' }).analyticsOnAddToCart(addition, location);
    // The empty `ecommerce` comes before each shop event, so that nothing of the previous one is
    // merged into it. The price is 999 + 2 × 50 = 1099 cents, and R7 wins over the location's own
    // ID.
    expect(await told(2)).toEqual([
      { ecommerce: null },
      {
        event: 'add_to_cart',
        ecommerce: {
          items: [
            {
              item_name: 'Big Bacon Burger',
              item_id: '12',
              item_variant: 'Cheddar',
              price: 10.99,
              currency: 'USD',
              quantity: 1,
              item_modifiers: ['Cheddar', 'Pickles'],
            },
          ],
          is_upsell: true,
          location_id: 'R7',
        },
      },
    ]);
  });

  it('knows the older form', async () => {
    const analytics = start({ gtm_key: 'GTM-1', use_universal_analytics: true });
    // Without an external reference the location's own ID, 7, is reported.
    analytics.analyticsOnRewardSelect({ rewardID: 5, name: 'Free Fries' } as Reward, 2, {
      ...location,
      externalRef: null,
    });
    analytics.analyticsOnSubmit(order, order, location);

    // Two reports make four records, as each is preceded by the one that clears `ecommerce`; the
    // gaps skip those.
    const [, reward, , purchase] = await told(4);
    expect(reward).toEqual({
      event: 'promotionClick',
      ecommerce: {
        promoClick: { promotions: [{ id: '5', name: 'Free Fries', position: 'checkout_2' }] },
        location_id: '7',
      },
    });
    expect(purchase).toMatchObject({
      event: 'purchase',
      ecommerce: {
        purchase: {
          actionField: {
            id: '4711',
            affiliation: 'web',
            revenue: 14.99,
            tax: 1.01,
            shipping: 2.99,
            coupon: '',
          },
        },
      },
    });
  });

  it.each([true, false])('names the price of one dish, also for two (older form: %s)', async (isOlder) => {
    const analytics = start({ gtm_key: 'GTM-1', use_universal_analytics: isOlder });
    // Two dishes at 1099 cents each. A line in the basket carries the total for its whole
    // quantity, unlike `addition`, which keeps the 999 of a single dish.
    const line = { ...burger, quantity: 2, totalCents: 2198 };
    analytics.analyticsOnAddToCart({ ...addition, quantity: 2 }, location);
    analytics.analyticsOnRemoveFromCart(line, location);
    analytics.analyticsOnCheckoutStart([line], location);
    analytics.analyticsOnSubmit({ ...order, items: [line] }, order, location);
    // Four events with their clearing records make eight. In both formats a comma follows the
    // price, so the pattern works for either one.
    const prices = JSON.stringify(await told(8)).match(/"price":[^,]+/g);
    expect(prices).toEqual(Array(4).fill('"price":10.99'));
  });

  it('reports pages without what would sign someone in', async () => {
    start({ gtm_key: 'GTM-1' });
    await TestBed.inject(Router).navigateByUrl('/user/login?code=a1b2');
    // A page view isn't a shop event, so no clearing record comes before it.
    expect(await told(1)).toEqual([{ event: 'page', pageName: '/user/login?code=*' }]);
  });

  it('keeps scripts that read the address bar from what would sign someone in', async () => {
    const calls: unknown[][] = [];
    vi.stubGlobal('ga', (...call: unknown[]) => calls.push(call));
    vi.stubGlobal('fbq', (...call: unknown[]) => calls.push(call));
    jsdom.reconfigure({ url: 'http://localhost/user/reset-password?t=a1b2' });
    start({ gtm_key: 'GTM-1', ga_ua: 'UA-1', fb_pixel: 'F-1' });
    // The address still opens an account, so neither the tag manager nor the pixel has started.
    // Google Analytics may run, as it is told a masked location before its first page view.
    expect(loaded).toEqual([]);
    // `splice` also empties the list, so that the checks below see only later calls.
    expect(calls.splice(0)).toEqual([
      ['create', 'UA-1', 'auto'],
      ['set', 'location', 'http://localhost/user/reset-password?t=*'],
      ['send', 'pageview'],
    ]);

    await TestBed.inject(Router).navigateByUrl('/user/login');
    // The end of the navigation starts the waiting scripts first and reports the page after that,
    // hence `init` before `track`.
    expect(loaded).toHaveLength(1);
    expect(calls.slice(0, 2)).toEqual([
      ['init', 'F-1'],
      ['track', 'PageView'],
    ]);

    // The guest goes back, and the scripts would hear of it.
    const heard = vi.fn();
    // Added after the service's own listener, which therefore runs first and can stop the event
    // before it gets here.
    window.addEventListener('popstate', heard);
    // Replacing the address fires no `popstate`, so the event is sent by hand.
    history.replaceState(null, '', '/user/reset-password?t=a1b2');
    window.dispatchEvent(new PopStateEvent('popstate'));
    // The restart needs the full address with its token, while the address bar no longer shows it.
    expect(restartAt).toHaveBeenCalledExactlyOnceWith('http://localhost/user/reset-password?t=a1b2');
    expect(heard).not.toHaveBeenCalled();
    expect(window.location.href).toBe('http://localhost/?');
    window.removeEventListener('popstate', heard);
  });

  it('describes a paying guest to the brand’s messages', async () => {
    // Awaited because the tags, too, come from a module that is imported on demand.
    await start({}, 'ios').analyticsOnSubmit(order, order, location);
    expect(tags).toEqual([
      {
        address: '1 Main St',
        city: 'Chicago',
        state: 'IL',
        postal_code: '60601',
        country: 'USA',
        location_id: '7',
        location_name: 'Riverside',
        'big_bacon burger_name': 'Big Bacon Burger',
        'big_bacon burger_price': 10.99,
        cart_total: 10.99,
        cart_update: '',
        product_name: '',
        product_image: '',
        purchase_made: 'true',
      },
    ]);
    // Without a `gtm_key` nothing is told to the tag manager, not even its start.
    expect(page.dataLayer).toEqual([]);
  });
});
