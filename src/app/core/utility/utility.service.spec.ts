/*
 * Follows links through `UtilityService` and checks where they lead. Inner links are judged by the
 * router's address, the parameters left in `sessionStorage` and the toasts shown; outer ones by
 * the call to the replaced `InAppBrowserService`. Most cases use a bare router that accepts every
 * path, while the one about a basket still being read opens the whole app. The last test covers
 * the service's query helpers.
 */
import { TestBed } from '@angular/core/testing';
import { NavigationEnd, NavigationSkipped, Router, provideRouter } from '@angular/router';
import { InAppBrowserService } from '@app/core/platform/in-app-browser.service';
import { environment } from '@environments/environment';
import { Store, provideStore } from '@ngxs/store';
import { base64DecodeXOR } from './coupon-code';
import { filter, firstValueFrom } from 'rxjs';
import { UtilityService } from './utility.service';
import { holdUp, untilAsked } from '@testing/hold-up';
import { openApp } from '@testing/order-starts';
import { startOrder, unreadBasket } from '@testing/orders';
import { toasts } from '@testing/toasts';

const pleaseSelect = 'Please select a location first';

describe('a link in the brand’s content', () => {
  const openElsewhere = vi.fn();

  // Builds a fresh setup and follows the link at once. The order has to be in the store before
  // that, since it decides whether a menu link leads to a location's menu or asks for a location.
  // Without an order the state holds null.
  function follow(link: string | null, order: object | null = null) {
    TestBed.configureTestingModule({
      providers: [
        provideStore([]),
        provideRouter([{ path: '**', children: [] }]),
        { provide: InAppBrowserService, useValue: { open: openElsewhere } },
      ],
    });
    TestBed.inject(Store).reset({ order: { order } });
    TestBed.inject(UtilityService).handleDynamicLink(link);
  }

  const address = () => TestBed.inject(Router).url;

  // The columns are the link, the address it leads to, what `sessionStorage` keeps and the toasts.
  // Without an order, a category or product is kept and the guest is asked for a location.
  it.each([
    ['/rewards?reward=42', '/rewards?reward=42', { reward: '42' }, []],
    ['/menu?category=burgers', '/menu?category=burgers', { category: 'burgers' }, [pleaseSelect]],
    ['?product=7', '/?product=7', { product: '7' }, [pleaseSelect]],
    ['/more?a=%20&b', '/more?a=%2520', {}, []],
    ['/about#team', '/about#team', {}, []],
    [' /about ', '/about', {}, []],
    [null, '/', {}, []],
    ['/rewards?reward=42#earn', '/rewards?reward=42#earn', { reward: '42' }, []],
  ])('%s opens its page', async (link, page, kept, messages) => {
    follow(link);
    // Navigation is asynchronous, so the address is polled until it fits.
    await vi.waitFor(() => expect(address()).toBe(page));
    expect({ ...sessionStorage }).toEqual(kept);
    expect(toasts()).toEqual(messages);
  });

  it('leads to the menu that the guest orders from', async () => {
    follow('/menu?category=burgers', { location: { locationID: '12' } });
    await vi.waitFor(() => expect(address()).toBe('/menu/12/burgers'));
    expect(sessionStorage).toHaveLength(0);
  });

  it('waits for a basket that is still being read, and leads nowhere if the guest goes on meanwhile', async () => {
    const { app, router } = await openApp('/about');
    await startOrder(app);
    // Follows a link while the basket counts as unread, and returns once the app has asked for it.
    // The function it resolves to lets the held answer through, so the test decides what happens
    // before the basket arrives.
    const press = async (link: string) => {
      unreadBasket(app);
      const answer = holdUp(/baskets\/[^/]+$/);
      app.inject(UtilityService).handleDynamicLink(link);
      await untilAsked(/baskets\/[^/]+$/);
      return answer;
    };

    // First the guest has already arrived at another page when the basket comes. The late answer
    // must not lead away from it.
    const late = await press('/locations?category=burgers');
    await router.navigateByUrl('/more');
    late();
    await app.settled();
    expect(router.url).toBe('/more');

    // Next the guest's navigation is still under way when the basket comes. The executor runs at
    // once, so `load` already resolves the promise when the route's guard starts to wait for it.
    let load = () => {};
    const code = new Promise<boolean>((resolve) => (load = () => resolve(true)));
    // The router takes the first route that matches, so the slow one goes ahead of the others.
    router.resetConfig([{ path: 'slow', canActivate: [() => code], children: [] }, ...router.config]);
    const basket = await press('/locations?category=burgers');
    const opening = router.navigateByUrl('/slow');
    basket();
    await app.settled();
    load();
    await opening;
    expect(router.url).toBe('/slow');

    // With nobody navigating meanwhile, the same link does lead to the menu of the order's
    // location.
    (await press('/locations?category=burgers'))();
    await vi.waitFor(() => expect(router.url).toBe('/menu/101/burgers'));
    expect(toasts()).toEqual([]);
  });

  it('opens the menu anew if it is open already', async () => {
    follow('/menu?product=7', { location: { locationID: '12' } });
    await vi.waitFor(() => expect(address()).toBe('/menu/12'));
    // Subscribes before the second click, since the router's events aren't replayed. A skipped
    // navigation is let through as well, so that it fails the assertion below instead of leaving
    // the test waiting.
    const end = firstValueFrom(
      TestBed.inject(Router).events.pipe(
        filter((event) => event instanceof NavigationEnd || event instanceof NavigationSkipped),
      ),
    );
    TestBed.inject(UtilityService).handleDynamicLink('/menu?product=7');
    expect(await end).toBeInstanceOf(NavigationEnd);
  });

  it('keeps its coupon for the checkout', () => {
    // The same function encodes and decodes.
    follow(`/cart?coupon=${btoa(base64DecodeXOR(btoa('TAMALE'), environment.couponLinkKey))}`);
    expect(sessionStorage.getItem('coupon')).toBe('TAMALE');
  });

  // The reward stands ahead of the coupon and is fine by itself, yet it must not be kept either.
  it('leads nowhere with a broken coupon', () => {
    expect(() => follow('/cart?reward=42&coupon=!')).toThrow();
    expect(sessionStorage).toHaveLength(0);
  });

  it.each([
    ['https://example.com/?reward=42', 'https://example.com/?reward=42'],
    ['www.example.com', 'https://www.example.com'],
    [' https://example.com\n', 'https://example.com'],
    ['tel:+16145550100', 'tel:+16145550100'],
    ['mailto:ana@example.com', 'mailto:ana@example.com'],
  ])('%s leaves the page as it is', (link, address) => {
    follow(link);
    expect(openElsewhere).toHaveBeenCalledWith(address);
    expect(sessionStorage).toHaveLength(0);
  });
});

it('reads and writes queries', () => {
  // The address has a second question mark, as when a tracking suffix is appended to a finished
  // link. The value of `code` has to end before it.
  jsdom.reconfigure({ url: 'http://localhost/profile?oauth=1&code=a%20b?utm=mail' });
  TestBed.configureTestingModule({ providers: [provideStore([])] });
  const utility = TestBed.inject(UtilityService);

  expect(utility.getQueryStringParam('code')).toBe('a b');
  expect(utility.getQueryStringParam('jwt')).toBeNull();
  expect(utility.queryStringify({ a: 1, b: 'x y' })).toBe('a=1&b=x%20y');
  expect(utility.queryStringify({})).toBe('');
});
