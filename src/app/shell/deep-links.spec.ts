/*
 * Checks which page a link leads to and which of its offers stay in the session storage. On the
 * web the link is the address itself, read once at the start and again from each navigation; in
 * the phone app links arrive through `opened$`. Each test calls `setUp`, then `start`, and only
 * then navigates or sends a link, since `followDeepLinks` hears nothing that came before it.
 */
import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { RouteReuseStrategy, Router, provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { AppLinkService } from '@app/core/platform/app-link.service';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { InAppBrowserService } from '@app/core/platform/in-app-browser.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { remembered } from '@app/core/storage/remembered';
import { environment } from '@environments/environment';
import { Store, provideStore } from '@ngxs/store';
import { installPlugins } from '@testing/phone-plugins';
import { Subject } from 'rxjs';
import { followDeepLinks } from './deep-links';
import { FreshPages } from './fresh-pages';

/** Encodes a code in the same way as the brands' coupon links. "ACHING" then holds a slash and a plus. */
function scrambled(code: string): string {
  // Each character is combined by XOR with a digit of the key, which starts over when its digits
  // run out. The same step therefore also decodes.
  const digits = String(environment.couponLinkKey);
  return btoa(
    Array.from(code, (char, index) =>
      String.fromCharCode(char.charCodeAt(0) ^ digits.charCodeAt(index % digits.length)),
    ).join(''),
  );
}

const order = { location: { locationID: '101' } };

@Component({ template: '' })
class CheckoutComponent {
  /**
   * Read while the page is being built, so the coupon has to be kept before the router activates
   * the route.
   */
  readonly coupon = remembered.linkedCoupon.get();
}

/**
 * The `order` in here hides the constant above. Without an argument there is no order, and the
 * platform is the web.
 */
function setUp({ order = null as object | null, isNative = false } = {}) {
  const opened$ = new Subject<string>();
  const restartAt = vi.fn();
  const openInBrowser = vi.fn();
  // The first segments `menu`, `group-order` and `user` count as pages of the app. Other addresses
  // match `**`, so they open without an error but keep only their last segment when they come from
  // a link.
  TestBed.configureTestingModule({
    providers: [
      provideStore([]),
      provideRouter([
        { path: 'menu', children: [{ path: '**', children: [] }] },
        { path: 'group-order', children: [{ path: '**', children: [] }] },
        { path: 'user', children: [{ path: '**', children: [] }] },
        { path: '**', children: [] },
      ]),
      { provide: RouteReuseStrategy, useClass: FreshPages },
      { provide: PlatformService, useValue: { name: isNative ? 'ios' : 'web', isNative } },
      { provide: AppLinkService, useValue: { opened$ } },
      { provide: AppRestartService, useValue: { restartAt } },
      { provide: InAppBrowserService, useValue: { open: openInBrowser } },
    ],
  });
  TestBed.inject(Store).reset({ order: { order } });
  const router = TestBed.inject(Router);
  // `followDeepLinks` injects its services and ends with its context, so it can't be called
  // plainly.
  const start = () => TestBed.runInInjectionContext(followDeepLinks);
  return { opened$, restartAt, openInBrowser, router, start };
}

describe('an address of the web site', () => {
  it('keeps what it offers, before any page is open', () => {
    // The coupon stands here unescaped, with its slash and plus, so it is only read rightly if the
    // query is cut off before the path is split.
    jsdom.reconfigure({ url: `http://localhost/menu/?coupon=${scrambled('ACHING')}&product=7&reward=5` });
    setUp().start();
    expect({ ...sessionStorage }).toEqual({ coupon: 'ACHING', product: '7', reward: '5' });
  });

  // Without an order there is no menu to open, so the page stays and the offer waits. With one, a
  // category opens at once and is forgotten, while a dish stays kept for the menu to use.
  it.each([
    ['?product=7', null, '/about?product=7', { product: '7' }],
    ['?product=7', order, '/menu/101', { product: '7' }],
    ['?category=tacos', null, '/about?category=tacos', { category: 'tacos' }],
    ['?category=tacos', order, '/menu/101/tacos', {}],
  ])('%s, opened later with the order %j, leads to %s', async (query, order, page, kept) => {
    const { router, start } = setUp({ order });
    start();
    // Another page comes first, so that the link is met by a later navigation and not by the
    // start.
    await router.navigateByUrl('/locations');
    await router.navigateByUrl(`/about${query}`);
    await vi.waitFor(() => expect(router.url).toBe(page));
    expect({ ...sessionStorage }).toEqual(kept);
  });

  // The category is kept twice here, from the address at the start and from the first navigation.
  // Both have to be gone once it has opened. The `%26` belongs to its name and must not split the
  // query.
  it('leads to a category once if the app starts there', async () => {
    jsdom.reconfigure({ url: 'http://localhost/about?category=tacos%20%26%20more' });
    const { router, start } = setUp({ order });
    start();
    await router.navigateByUrl('/about?category=tacos%20%26%20more');
    await vi.waitFor(() => expect(router.url).toBe('/menu/101/tacos%20&%20more'));
    expect(sessionStorage).toHaveLength(0);
  });

  // A dish or category replaces both of the earlier ones, while a reward alone leaves them: after
  // `?product=7`, `?reward=5` keeps 7 and 5.
  it('takes the place of the last dish or category that the guest hasn’t seen yet', async () => {
    const { router, start } = setUp();
    start();
    for (const [query, kept] of [
      ['?category=tacos', { category: 'tacos' }],
      ['?product=7', { product: '7' }],
      ['?reward=5', { product: '7', reward: '5' }],
      ['?category=sides&product=8', { category: 'sides', product: '8', reward: '5' }],
    ] as const) {
      await router.navigateByUrl(`/about${query}`);
      expect({ ...sessionStorage }).toEqual(kept);
    }
  });

  it('has kept what it offers when its page opens', async () => {
    const { router, start } = setUp();
    start();
    router.resetConfig([{ path: '**', component: CheckoutComponent }]);
    const harness = await RouterTestingHarness.create();
    const checkout = await harness.navigateByUrl(`/?coupon=${scrambled('TAMALE')}`, CheckoutComponent);
    expect(checkout.coupon).toBe('TAMALE');
  });
});

it.each([
  ['?product=7', '/menu/101'],
  ['?category=tacos', '/menu/101/tacos'],
])('%s works each time it is pressed, but not when the guest goes back to it', async (query, menu) => {
  const { router, start } = setUp();
  start();
  // The router listens to the browser's history only after this. Without it, `back` would change
  // the address but start no navigation.
  router.setUpLocationChangeListener();
  // By default the router ignores a link to the address that is already open.
  const press = () => router.navigateByUrl(`/about${query}`, { onSameUrlNavigation: 'reload' });
  const expectPage = (page: string) => vi.waitFor(() => expect(router.url).toBe(page));
  await press();
  await router.navigateByUrl('/locations');
  TestBed.inject(Store).reset({ order: { order } });
  // The first press had no order and so kept its offer. It is removed to show that going back
  // keeps nothing anew.
  sessionStorage.clear();
  TestBed.inject(Location).back();
  await expectPage(`/about${query}`);
  expect(sessionStorage).toHaveLength(0);

  await press();
  await expectPage(menu);
  await router.navigateByUrl('/locations');
  await press();
  await expectPage(menu);
  // The menu has taken the place of the link's page in the history, so one step back leaves both.
  TestBed.inject(Location).back();
  await expectPage('/locations');
});

describe('a link into the phone app', () => {
  // `profile` is no page of this router, so only `rewards` is left of the first path. `basket`
  // stays in the address because the page needs it; the coupon and reward are kept instead. The
  // last link names neither page nor query, so the guest stays at `/about`.
  it.each([
    ['https://order.example/profile/rewards?reward=5', '/rewards', { reward: '5' }],
    ['https://order.example/menu/riverside/burgers', '/menu/riverside/burgers', {}],
    ['https://order.example/group-order/join/7/?basket=9', '/group-order/join/7?basket=9', {}],
    [`https://order.example/?coupon=${scrambled('ACHING')}`, '/', { coupon: 'ACHING' }],
    [`https://order.example?coupon=${encodeURIComponent(scrambled('A'))}`, '/', { coupon: 'A' }],
    ['https://order.example/', '/about', {}],
  ])('%s leads to %s', async (link, page, kept) => {
    const { opened$, router, start } = setUp({ isNative: true });
    start();
    await router.navigateByUrl('/about');
    opened$.next(link);
    await vi.waitFor(() => expect(router.url).toBe(page));
    expect({ ...sessionStorage }).toEqual(kept);
  });

  it('opens the phone’s browser if it is for a table, which the app doesn’t have', async () => {
    const table = 'https://order.example/?mode=tableside&location=101&tablenumber=5';
    const { opened$, openInBrowser, router, start } = setUp({ isNative: true });
    start();
    // Gives the page after the link and how often the browser was opened. `splice` also empties
    // the calls, so each count is for one link.
    const follow = async (link: string) => {
      await router.navigateByUrl('/about');
      opened$.next(link);
      await vi.waitFor(() => expect(router.getCurrentNavigation()).toBeNull());
      const { length } = openInBrowser.mock.calls.splice(0);
      return [router.url, length];
    };
    // Without the browser plugin the link is followed within the app, like others.
    expect(await follow(table)).toEqual(['/', 0]);

    installPlugins('Browser');
    // The clock stands still from here, so the repeated link falls within the five seconds in
    // which it counts as handed back.
    vi.useFakeTimers({ toFake: ['Date'] });
    expect(await follow(table.replace('tableside', 'kiosk'))).toEqual(['/', 0]);
    expect(await follow(table)).toEqual(['/about', 1]);
    // Android has handed it back.
    expect(await follow(table)).toEqual(['/', 0]);
    vi.setSystemTime(Date.now() + 60_000);
    expect(await follow(table)).toEqual(['/about', 1]);
  });

  // Outside scripts are running already, and would read the address.
  it.each([
    ['/user/reset-password?resetcode=a%2Fb%3D&utm_source=mail', '/user/reset-password?resetcode=a%2Fb%3D'],
    ['/user/reset-password?t=a1', '/user/reset-password?t=a1'],
    [
      '/group-order?oauth_vendor=paytronix&state=1&code=2',
      '/group-order?oauth_vendor=paytronix&state=1&code=2',
    ],
    ['/group-order?oauth=1&code=2&jwt=3', '/group-order?oauth=1&code=2&jwt=3'],
  ])('%s opens an account, so the app starts anew there', (link, page) => {
    // No navigation is awaited, because `restartAt` is called while the link is being sent. Of the
    // query only what pages need is left, still escaped as it was: `utm_source` goes, `a%2Fb%3D`
    // stays.
    const { opened$, restartAt, start } = setUp({ isNative: true });
    start();
    opened$.next(`https://order.example${link}`);
    expect(restartAt).toHaveBeenCalledExactlyOnceWith(page);
  });
});
