/*
 * Opens addresses in an app with the real routes and a prepared store, and checks where the guest
 * ends up. `begin` sets up one set of circumstances and returns a function that navigates and
 * waits for the outcome. One test compares outcomes with a table, one tries many combinations just
 * to see that the redirects come to an end, and one uses the browser's history to check where the
 * Back button leads after a refusal.
 */
import { TestBed } from '@angular/core/testing';
import { NavigationEnd, NavigationSkipped, NavigationStart, Router, provideRouter } from '@angular/router';
import { PlatformService } from '@app/core/platform/platform.service';
import { routes } from '@app/shell/app.routes';
import { Store, provideStore } from '@ngxs/store';
import { startApp } from '@testing/start-app';
import { filter, firstValueFrom, tap } from 'rxjs';

interface Visit {
  mode?: 'mobile' | 'tableside' | 'kiosk';
  platform?: 'web' | 'ios';
  user?: 'guest' | 'member' | 'member without phone';
  /**
   * The order is at the location `riverside`, hence the `/menu/riverside` outcomes in the table.
   */
  hasOrder?: boolean;

  /**
   * This setting and the next three reach `mainSettings` under their own names. `begin` translates
   * the other fields itself.
   */
  automatically_route_to_locations_page?: boolean;
  show_welcome_for_guests?: boolean;
  loyalty_first_welcome_page?: boolean;
  force_login?: boolean;
  /** The brand has no accounts. */
  hasNoAccounts?: boolean;
  /** The brand's phone app shows the vendor's own ordering site. */
  wrap_olo_serve?: boolean;
  /** The brand has no vendors. */
  isContentOnly?: boolean;
}

/**
 * Starts the app. The returned function opens an address and answers the address at which the guest ends up.
 */
function begin(circumstances: Visit): (address: string) => Promise<string> {
  // An empty object therefore means a guest in a phone's browser.
  const { mode = 'mobile', platform = 'web', user = 'guest', ...rest } = circumstances;
  const { wrap_olo_serve, isContentOnly, hasNoAccounts, hasOrder, ...settings } = rest;
  // Stored before anything is injected, so that a service reading the mode on creation finds the
  // one for this visit.
  sessionStorage.setItem('mode', mode);
  // A test may call `begin` many times. Without the reset, the module could not be configured
  // again once something had been injected from it.
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      provideRouter(routes),
      provideStore([]),
      { provide: PlatformService, useValue: { name: platform, isNative: platform !== 'web' } },
    ],
  });

  const vendor = isContentOnly ? 'none' : 'olo';
  // No states are registered, so the store holds just what is set here. The guards wait for these
  // values with `whenSet` and can answer at once. `canRedeem` is false only in a phone app with
  // `wrap_olo_serve`.
  TestBed.inject(Store).reset({
    app: {
      vendorSetup: {
        order_provider: vendor,
        menu_provider: vendor,
        location_provider: vendor,
        loyalty_provider: vendor,
        user_provider: hasNoAccounts ? 'none' : vendor,
      },
      mainSettings: settings,
      customPages: [{ slug: 'about' }, { slug: 'café' }, { slug: 'club', require_login: true }],
      canRedeem: platform === 'web' || !wrap_olo_serve,
    },
    order: { order: hasOrder ? { location: { slugURL: 'riverside' } } : null },
    user: {
      user: {
        isGuest: user === 'guest',
        firstName: 'Ana',
        lastName: 'Ruiz',
        email: 'ana@example.com',
        phoneNumber: user === 'member without phone' ? null : '5550100',
      },
    },
  });

  const router = TestBed.inject(Router);
  return async (address) => {
    const way: string[] = [];
    // Subscribes before the navigation starts, since the router doesn't repeat past events. A
    // cancelled navigation passes neither check of the filter, so the wait goes on through a
    // refusal until a later navigation ends. One to the address already open is skipped and has no
    // NavigationEnd, so that event counts as well.
    const end = firstValueFrom(
      router.events.pipe(
        tap((event) => {
          // `push` answers the new length, so the seventh start for one address throws. The error
          // rejects `end` and names the whole way, which shows the circle.
          if (event instanceof NavigationStart && way.push(event.url) > 6) throw new Error(way.join(' → '));
        }),
        filter((event) => event instanceof NavigationEnd || event instanceof NavigationSkipped),
      ),
    );
    router.navigateByUrl(address);
    await end;
    return router.url;
  };
}

describe('guards', () => {
  // Each row holds the address opened, the circumstances and the address expected at the end. The
  // sign-in rows follow `toSignIn`: a plain `/profile?x=1` is returned to with its query, while
  // with `oauth_vendor` only the path is kept and `code` and `state` are passed on separately.
  // With `error=denied` there is no code, so an empty one is passed, and with `oauth` the code is
  // emptied even though the address has one.
  it.each<[string, Visit, string]>([
    ['/', {}, '/'],
    ['/', { automatically_route_to_locations_page: true }, '/locations#home'],
    ['/', { show_welcome_for_guests: true }, '/'],
    ['/', { show_welcome_for_guests: true, platform: 'ios' }, '/welcome'],
    ['/', { show_welcome_for_guests: true, mode: 'kiosk' }, '/'],
    ['/', { show_welcome_for_guests: true, mode: 'kiosk', platform: 'ios' }, '/'],
    ['/', { wrap_olo_serve: true, platform: 'ios', user: 'member' }, '/welcome'],
    ['/locations', { wrap_olo_serve: true, platform: 'ios' }, '/browser-wrapper'],
    ['/locations', { mode: 'tableside' }, '/'],
    ['/locations', { force_login: true }, '/user/login'],
    ['/locations', { force_login: true, user: 'member' }, '/locations'],
    ['/menu', { force_login: true, mode: 'kiosk', hasNoAccounts: true }, '/menu'],
    ['/menu', { force_login: true }, '/user/login'],
    ['/menu', { isContentOnly: true }, '/'],
    ['/menu/riverside', { isContentOnly: true }, '/menu/riverside'],
    ['/menu/riverside?mode=tableside&tableNumber=4', { mode: 'tableside' }, '/menu/riverside'],
    ['/checkout/details', {}, '/locations'],
    [
      '/checkout/details',
      { user: 'member without phone' },
      '/incomplete-profile?returnUrl=%2Fcheckout%2Fdetails',
    ],
    ['/profile?x=1', {}, '/user/login?returnUrl=%2Fprofile%3Fx%3D1'],
    [
      '/profile?oauth_vendor=paytronix&code=a%2Fb&state=7',
      {},
      '/user/login?returnUrl=%2Fprofile&code=a%2Fb&state=7',
    ],
    ['/profile?oauth_vendor=paytronix&error=denied', {}, '/user/login?returnUrl=%2Fprofile&code='],
    ['/profile?oauth=1&code=a&jwt=b', {}, '/user/login?returnUrl=%2Fprofile&code='],
    ['/profile/rewards', { user: 'member' }, '/profile/rewards'],
    ['/profile/rewards', { user: 'member', isContentOnly: true }, '/profile'],
    ['/profile', { user: 'member', isContentOnly: true, platform: 'ios' }, '/profile/edit'],
    ['/rewards/refer-a-friend', {}, '/user/login?returnUrl=%2Frewards%2Frefer-a-friend'],
    ['/welcome', {}, '/'],
    ['/welcome', { mode: 'tableside' }, '/'],
    ['/welcome', { loyalty_first_welcome_page: true, platform: 'ios', user: 'member' }, '/profile'],
    ['/about?x=1#top', {}, '/about?x=1#top'],
    ['/about?fbclid=x', {}, '/about?fbclid=x'],
    ['/caf%C3%A9', {}, '/caf%C3%A9'],
    ['/club', {}, '/user/login?returnUrl=%2Fclub'],
    ['/club', { user: 'member' }, '/club'],
    ['/nowhere', {}, '/404'],
    ['/nowhere?fbclid=x', {}, '/user/login'],
    // Tables and kiosks lack many pages.
    ['/about', { mode: 'kiosk' }, '/'],
    ['/about', { mode: 'kiosk', hasOrder: true }, '/menu/riverside'],
    ['/nowhere', { mode: 'kiosk', hasOrder: true }, '/404'],
    ['/contact-form', { mode: 'tableside', hasOrder: true }, '/menu/riverside'],
    ['/locations', { mode: 'tableside', hasOrder: true }, '/'],
    ['/locations', { mode: 'kiosk', hasOrder: true }, '/menu/riverside'],
    ['/profile', { mode: 'kiosk', user: 'member' }, '/'],
    ['/checkout/confirmation/of-the-last-guest', { mode: 'kiosk' }, '/'],
    ['/profile', { mode: 'tableside', user: 'member' }, '/profile'],
    ['/profile/inbox', { mode: 'tableside', user: 'member', hasOrder: true }, '/menu/riverside'],
  ])('%s, %o: %s', async (address, circumstances, end) => {
    expect(await begin(circumstances)(address)).toBe(end);
  });

  // There is nothing to expect here: the test fails if `open` rejects because an address took more
  // than six navigation starts.
  it('never redirect in circles', async () => {
    const choices: { [Name in keyof Visit]: Visit[Name][] } = {
      mode: ['mobile', 'tableside', 'kiosk'],
      platform: ['web', 'ios'],
      user: ['guest', 'member'],
      isContentOnly: [true],
      automatically_route_to_locations_page: [true, false],
      show_welcome_for_guests: [true, false],
      loyalty_first_welcome_page: [true, false],
      wrap_olo_serve: [true, false],
    };
    // Builds every combination by multiplying the list with the values of each name: 3 visits
    // after `mode`, 6 after `platform`, 12 after `user`, and 192 after the four settings with two
    // values each.
    const visits = Object.entries(choices).reduce<Visit[]>(
      (visits, [name, values]) =>
        visits.flatMap((each) => values.map((value) => ({ ...each, [name]: value }))),
      [{}],
    );

    for (const circumstances of visits) {
      // The five addresses share one app, so each but the first is opened from wherever the one
      // before it ended. The count of starts begins anew with each.
      const open = begin(circumstances);
      for (const address of ['/', '/locations', '/menu', '/profile/rewards', '/welcome']) {
        await open(address);
      }
    }
  });

  it('keep the Back button from returning to a refused address', async () => {
    const app = await startApp({ path: '/menu' });
    const router = app.inject(Router);
    // Going back takes effect only later, so the address has to be polled.
    const arriveAt = (address: string) => vi.waitFor(() => expect(router.url).toBe(address));
    router.initialNavigation();
    await arriveAt('/menu');

    // The address was typed, and then the guest went back to it.
    history.pushState(null, '', '/profile');
    // `pushState` doesn't notify the router, which still stands at `/menu`. Going back from here
    // lands on `/profile`, and only then does the router see that address and refuse it.
    history.pushState(null, '', '/about');
    const entries = history.length;
    history.back();
    await arriveAt('/user/login?returnUrl=%2Fprofile');
    // The browser's own address has to change as well, not just the router's.
    expect(location.pathname).toBe('/user/login');
    // Leads to `/menu` only if the sign-in page took the place of `/profile` in the history.
    // Otherwise the guest would meet the refused address again.
    history.back();
    await arriveAt('/menu');

    // A link, unlike a typed address, hasn't added an entry to the history yet.
    await router.navigateByUrl('/profile');
    await arriveAt('/user/login?returnUrl=%2Fprofile');
    history.back();
    await arriveAt('/menu');
    // Navigating from `/menu` discards the entries after it, so the history must not outgrow the
    // length it had with both typed addresses.
    expect(history.length).toBeLessThanOrEqual(entries);
  });
});
