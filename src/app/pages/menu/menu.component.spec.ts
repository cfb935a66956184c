/*
 * Drives the menu pages through the router and the store against a sample backend, and checks what
 * the guest sees, the address and the order. A case starts the app, may give it an order, opens a
 * path and then waits, since baskets, menus and navigations arrive in their own time. Failures are
 * staged by changing the backend's next answers, and delays by holding a request up until the test
 * releases it. Cases without an order show how the app gets one; cases with a full basket show
 * what becomes of it when the address names another restaurant.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, RouterOutlet } from '@angular/router';
import { ClearOrder, SetOrCreateOrder } from '@app/actions/order.actions';
import { SignIn } from '@app/actions/user.actions';
import { HandoffType } from '@app/records/handoff-type';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { OloAPIService } from '@app/integrations/olo/olo-api.service';
import { KioskService } from '@app/pages/kiosk/kiosk.service';
import { MenuAddressService } from '@app/pages/ordering/address/menu-address.service';
import { Actions, ofActionDispatched } from '@ngxs/store';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { solmasa } from '@sample-backend/brands/solmasa/solmasa';
import { answerNext } from '@testing/answer-next';
import { dialogText, press } from '@testing/dialogs';
import { visit } from '@testing/group-pages';
import { holdUp, untilAsked } from '@testing/hold-up';
import { addProduct, run, startOrder, unreadBasket } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { tellBackend } from '@testing/tell-backend';
import { hurryTimers } from '@testing/timers';
import { toasts } from '@testing/toasts';
import { firstValueFrom } from 'rxjs';

/**
 * Holds nothing but the outlet, so what a test finds on the page comes from the route.
 */
@Component({ imports: [RouterOutlet], template: '<router-outlet />' })
class ScreenComponent {}

/**
 * Needs a started app, whose router it uses. It resolves when the navigation is done, which may be
 * before the menu has loaded, so callers have to wait for what they look for.
 */
async function open(app: TestApp, path: string) {
  const screen = TestBed.createComponent(ScreenComponent);
  screen.autoDetectChanges();
  const router = app.inject(Router);
  await router.navigateByUrl(path);
  const page: HTMLElement = screen.nativeElement;
  // A function and not a list, because the cards come and go: each call reads the page anew. Both
  // kinds of card count, so the tests don't depend on which of them a page uses.
  const names = () =>
    [...page.querySelectorAll('app-menu-card, app-slider-option-card')].map((card) =>
      card.textContent.trim(),
    );
  return { page, router, names };
}

/**
 * The order of the names counts, too, since lists are compared as a whole.
 */
const tacosFirst = ['Tacos', 'Burritos & Bowls', 'To Share', 'Sweet', 'Drinks'];

// The last column blanks parts of the address, and the title has to close up around them without a
// stray comma or space.
it.each([
  ['/menu/mercado', 'Solmasa Mercado : San Antonio, TX 78207', {}],
  ['/menu/301', 'Solmasa Mercado : San Antonio, 78207', { state: null }],
  ['/menu', 'Solmasa Mercado : San Antonio', { state: null, zip: null }],
  ['/menu', 'Solmasa Mercado', { city: null, state: null, zip: null }],
])('%s shows what the restaurant of the order sells, under the title "%s"', async (path, title, unknown) => {
  const app = await startApp({ brand: 'solmasa' });
  // Changes the restaurant's record in place. This has to come before the order is started, as the
  // title is written from the order's location.
  Object.assign(await firstValueFrom(app.inject(OloAPIService).getRestaurant('301')), unknown);
  await startOrder(app, { locationID: '301' });
  const { names } = await open(app, path);

  await vi.waitFor(() => expect(names()).toEqual(tacosFirst));
  // Compares only what stands before the first separator.
  expect(document.title.split(' | ')[0]).toBe(title);
  // An address without a restaurant is completed with the slug, while one that names it, by slug
  // or by id, stays as it is.
  await vi.waitFor(() => expect(location.pathname).toBe(path === '/menu' ? '/menu/mercado' : path));
});

// The addresses of a menu, a category and a product: the retry has to be offered at each of these
// depths.
it.each(['/menu/riverside', '/menu/riverside/sides', '/menu/riverside/sides/onion-rings'])(
  '%s offers to try again while a firewall takes the guest for a robot',
  async (address) => {
    const app = await startApp();
    hurryTimers();
    const platform = vi.spyOn(globalThis, 'fetch');
    // Builds a new response for each call, because the body of a response can be read only once.
    platform.mockImplementation(async () => new Response('<html>Are you a robot?</html>', { status: 403 }));
    const { find, press } = await visit(app, address);
    await find('button', 'Try Again');
    // Lifted before the button is pressed, so that the retry can succeed.
    platform.mockRestore();
    await press('Try Again');
    await find('app-menu', 'Shakes');
  },
);

// Scrolls the menu to 300, visits a category, and comes back.
it('opens the category that the guest picks, and is where it was when they come back', async () => {
  const app = await startApp({ brand: 'solmasa' });
  await startOrder(app, { locationID: '301' });
  const { page, router, names } = await open(app, '/menu/301');
  await vi.waitFor(() => expect(names()).toEqual(tacosFirst));
  // Looked up at each use, because the category's page has a `.columns` element of its own.
  const menu = () => page.querySelector('.columns')!;
  menu().scrollTop = 300;
  // Sent by hand, so that the page takes note of the position without waiting for the browser's
  // own event.
  menu().dispatchEvent(new Event('scroll'));

  page.querySelector<HTMLElement>('[aria-label="To Share"]')!.click();
  await vi.waitFor(() => expect(router.url).toBe('/menu/301/to-share'));
  await vi.waitFor(() => expect(page.querySelector('app-category .columns')).toBeTruthy());
  // A category has its own position, which begins at 0 and doesn't inherit the menu's 300.
  expect(menu().scrollTop).toBe(0);

  // Returns by the slug although the guest left by the id: the position is kept for the menu,
  // however the address names the restaurant.
  await router.navigateByUrl('/menu/mercado');
  await vi.waitFor(() => expect(menu().scrollTop).toBe(300));
  // The restaurant is the same, but the order is another, and that alone has to reset the
  // position.
  await startOrder(app, { locationID: '301' });
  expect(menu().scrollTop).toBe(0);
});

// The restaurant and the menu don't have to wait for the basket, and what was read ahead must not
// be read a second time.
it.each([
  ['pickup', HandoffType.pickup],
  ['curbside order', HandoffType.curbside],
])(
  'reads restaurant and menu while the basket of a %s is on its way, and neither of them again',
  async (_name, handoffType) => {
    const app = await startApp();
    await startOrder(app, { handoffType });
    // Remembered as text, hence the template string around the enum's value.
    remembered.handoffType.set(`${handoffType}`);
    unreadBasket(app);
    // As long as this answer is held up, the requests awaited below can't be a consequence of the
    // basket's arrival.
    const answerBasket = holdUp(/baskets\/[^/]+$/);
    const { page } = await open(app, '/menu/old-market');
    await untilAsked(/102\/calendars/);
    await untilAsked(/102\/menu/);
    await untilAsked(/products\/[^/]+\/modifiers/);

    answerBasket();
    await vi.waitFor(() => expect(page.querySelector('app-category-scroller')).toBeTruthy());
    // Counted after the scrollers have appeared, so a second read caused by the basket would show
    // up here. The first pattern ends at the id, so the calendars and the menu don't count for the
    // restaurant.
    for (const read of [/102$/, /102\/menu/]) {
      expect(vi.mocked(fetch).mock.calls.filter(([asked]) => read.test(String(asked)))).toHaveLength(1);
    }
  },
);

// Each row names the answer that is late, the address that causes the request, and the pattern by
// which it is held up.
it.each([
  ['the basket', '/menu/mill-yard/sides', /baskets\/[^/]+$/],
  ['the refusal of a move', '/menu/lakeside', /transfer/],
  ['the brand’s record', '/menu/rivrside', /rivrside/],
  ['the restaurant', '/menu/mill-yard', /restaurants\/105$/],
  ['the new basket', '/menu/riverside', /baskets\/create/],
])('leaves a guest alone who has gone on while %s is on its way', async (missing, address, request) => {
  // Records what becomes of the promises that the check returns, so that the test can tell when it
  // has ended and that it didn't fail.
  const { mock } = vi.spyOn(MenuAddressService.prototype, 'checkMenuParameters');
  const app = await startApp();
  // The last row is about creating a basket, so it has to start without one. The others start with
  // a product in theirs, which makes a move something to ask about.
  if (missing !== 'the new basket') {
    await startOrder(app);
    await addProduct(app);
  }
  const answer = holdUp(request);
  const { router } = await open(app, address);
  await untilAsked(request);
  // This one is asked for before the basket has come.
  if (missing === 'the brand’s record') await app.settled();
  // The guest leaves here, while the answer is still out.
  await router.navigateByUrl('/privacy-policy');

  answer();
  // A redirect or a dialog could still follow the late answer. So the address is compared only
  // after the single check has ended and the router has come to rest.
  await vi.waitFor(() => expect(mock.settledResults).toMatchObject([{ type: 'fulfilled' }]));
  await vi.waitFor(() => expect(router.currentNavigation()).toBeNull());
  expect([router.url, dialogText()]).toEqual(['/privacy-policy', '']);
  // One row holds up the transfer itself, which has therefore been asked for once. In the others,
  // the basket must not be moved after the guest has left.
  const moves = vi.mocked(fetch).mock.calls.filter(([asked]) => /transfer/.test(String(asked)));
  expect(moves).toHaveLength(missing === 'the refusal of a move' ? 1 : 0);
});

// Compares the length of the list with counts taken from the store, so the numbers don't depend on
// the sample menu.
it('lists what can be ordered now, or the full menu', async () => {
  const app = await startApp();
  await startOrder(app);
  const { page } = await open(app, '/menu/riverside');
  const listed = () => page.querySelectorAll('app-category-scroller li').length;
  const products = () => app.store.snapshot.menu.menu!.categories.flatMap((category) => category.products);
  // A product in two categories counts twice, as it is also listed twice.
  const [sold, soldOut] = [true, false].map(
    (isSold) => products().filter(({ currentlyAvailable }) => currentlyAvailable === isSold).length,
  );
  // If nothing were sold out, both lists would be equally long and the switch would prove nothing.
  expect(soldOut).toBeGreaterThan(0);
  await vi.waitFor(() => expect(listed()).toBe(sold));
  page.querySelector<HTMLElement>('[role=switch]')!.click();
  await vi.waitFor(() => expect(listed()).toBe(sold + soldOut));
});

it.each(['/', '/?mode=tableside&location=101&tablenumber=5'])(
  'shows pictures on a phone if the brand hasn’t chosen how its menu looks (%s)',
  async (path) => {
    // Set before the app starts, so that it finds a phone's width from the beginning.
    vi.stubGlobal('innerWidth', 390);
    const app = await startApp({ brand: 'brinworth-plain', path });
    await startOrder(app);
    const { find } = await visit(app, '/menu/riverside');
    await find('app-mobile-menu-card', 'Flatbreads');
  },
);

it('lists at a table only what can be ordered now', async () => {
  const app = await startApp({ path: '/?mode=tableside&location=101&tablenumber=5' });
  const { categories } = await firstValueFrom(app.inject(OloAPIService).getRestaurantMenu('101'));
  const kids = categories!.find(({ name }) => name === 'Kids')!;
  // Makes a whole category unavailable, before the order is started. It has to vanish from the
  // grid and not stand there without content.
  for (const dish of kids.products!) dish.availability = { now: false };
  await startOrder(app);
  const menu = await visit(app, '/menu/riverside');
  await menu.find('app-category-grid', 'Flatbreads');
  // Another category has been found by now, so the grid is filled. On an empty page, the absence
  // of Kids would say nothing.
  expect(menu.page.textContent).not.toContain('Kids');

  const { find, page } = await visit(app, '/menu/riverside/from-the-fire');
  await find('app-product-card', 'Half Rack of Ribs');
  expect(page.textContent).not.toContain('Cedar Plank Salmon');
  // The address of a category that isn't listed still opens, and the page explains why it is
  // empty.
  await visit(app, '/menu/riverside/kids');
  await find('app-empty-state', 'Nothing here can be ordered right now.');
});

it('leaves no room for that switch where everything can always be ordered', async () => {
  const app = await startApp({ brand: 'brinworth-itwercs' });
  await startOrder(app);
  const { page } = await open(app, '/menu/riverside');
  // Listed products mean that menu, settings and order are there, so the controls are past the
  // stage at which they reserve room.
  await vi.waitFor(() => expect(page.querySelector('app-category-scroller li')).not.toBeNull());
  // Without a child, the controls match their `:empty` rule and aren't displayed.
  expect(page.querySelector('app-order-controls')!.childElementCount).toBe(0);
});

it('leads members to a group order, and later ones not there unasked', async () => {
  vi.stubGlobal('innerWidth', 390);
  const app = await startApp({ brand: 'solmasa' });
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  await app.settled();
  await startOrder(app, { locationID: '301' });
  const { page, router } = await open(app, '/menu/mercado');
  // A click on null throws, so `waitFor` repeats this until the button exists, and then clicks it
  // once.
  await vi.waitFor(() => page.querySelector<HTMLElement>('.group-order')!.click());
  await vi.waitFor(() => expect(router.url).toBe('/group-order/start'));
  // The address to return to was set before the navigation. Since that succeeded, it has to be
  // gone, or the next sign-in would lead to the group order.
  await vi.waitFor(() => expect(localStorage.getItem('returnUrl')).toBeNull());
});

it('offers no group order where nobody has an account', async () => {
  vi.stubGlobal('innerWidth', 390);
  // A copy with a single field changed, so that nothing else can account for the missing button.
  // It is queued before the app starts.
  const data = { ...solmasa.collections.vendor_setup, user_provider: 'none' };
  await answerNext({ call: 'vendor_setup', status: 200, body: { data } });
  const app = await startApp({ brand: 'solmasa' });
  await startOrder(app, { locationID: '301' });
  const { page, names } = await open(app, '/menu/mercado');
  // Waits for the cards, because the button is also missing on a page that hasn't loaded.
  await vi.waitFor(() => expect(names()).toHaveLength(tacosFirst.length));
  expect(page.querySelector('.group-order')).toBeNull();
});

it('asks a guest without a basket how to order, and doesn’t take the answer for given', async () => {
  const app = await startApp({ brand: 'solmasa' });
  // No order has been started here, and yet the menu has to appear behind the question.
  const { names } = await open(app, '/menu/mercado');
  await vi.waitFor(() => expect(names()).toEqual(tacosFirst));
  await app.settled();
  // Pressed after everything has settled: the question must still be open then, and not have been
  // answered on the guest's behalf.
  await press('Pickup');
  expect(app.store.snapshot.order.order).toMatchObject({ location: { locationID: '301' } });
});

// With a restaurant in the address, without one, and at the checkout: the question must come up
// wherever the guest enters with such an order.
it.each(['/menu/mercado', '/menu', '/checkout/details'])(
  '%s asks where an order goes that nobody can pick up',
  async (path) => {
    const app = await startApp({ brand: 'solmasa-delivery' });
    await startOrder(app, { locationID: '301' });
    await addProduct(app, 'Al Pastor');
    await open(app, path);
    await vi.waitFor(() => expect(dialogText()).toContain('Delivery Info'));
  },
);

it('starts an order to eat there where a restaurant offers nothing else', async () => {
  const app = await startApp({ brand: 'solmasa-delivery' });
  await open(app, '/menu/noche');
  // Nothing is pressed in this case, so the order has to come about by itself, with the one type
  // on offer.
  await vi.waitFor(() =>
    expect(app.store.snapshot.order.order).toMatchObject({
      location: { slugURL: 'noche' },
      handoffType: HandoffType.dineIn,
    }),
  );
  await app.settled();
  expect(dialogText()).toBe('');
});

describe.each(['tableside', 'kiosk'])('in the mode %s, the menu of another restaurant', (mode) => {
  it.each([
    ['with an order', '/menu/riverside', 1],
    ['without one', '/menu/riverside/sides', 0],
  ])('leads %s to that of its own', async (_case, path, count) => {
    // The start address ties the app to restaurant 102, while the path names another one.
    const app = await startApp({ path: `/?mode=${mode}&location=102&tablenumber=5` });
    // `count` has two uses: it decides whether there is an order at all, and it is the number of
    // items expected after the redirect. With 1, the product must have survived it.
    if (count) {
      await startOrder(app, { locationID: '102', handoffType: HandoffType.dineIn });
      await addProduct(app);
    }
    const { router } = await open(app, path);
    await vi.waitFor(() => expect(router.url).toBe('/menu/old-market'));
    await vi.waitFor(() => expect(app.store.snapshot.order.order?.location.locationID).toBe('102'));
    expect(app.store.snapshot.order.order!.items).toHaveLength(count);
  });
});

describe('a link to the menu of a restaurant', () => {
  it('that the basket can’t move to begins anew there with an empty one', async () => {
    const app = await startApp();
    await startOrder(app);
    const { router } = await open(app, '/menu/lakeside');
    await vi.waitFor(() => expect(app.store.snapshot.order.order?.location.slugURL).toBe('lakeside'));
    // An empty basket has nothing to lose, so the guest isn't asked.
    expect([router.url, dialogText()]).toEqual(['/menu/lakeside', '']);
  });

  // Closing the question counts as cancelling it: in both cases the guest is led back to riverside
  // and the product stays. Confirming gives up the product for an empty basket at lakeside.
  it.each([
    ['Confirm Change', 'lakeside', 0],
    ['Cancel', 'riverside', 1],
    ['Close', 'riverside', 1],
  ])('that a full one can’t move to leads with "%s" to %s', async (answer, at, count) => {
    const app = await startApp();
    await startOrder(app);
    await addProduct(app);
    const { page, router } = await open(app, '/menu/lakeside');
    await vi.waitFor(() => expect(dialogText()).toContain('unable to transfer'));
    // While the question is open, the basket still belongs to riverside, so lakeside must not show
    // any cards.
    expect(page.querySelector('app-slider-option-card, app-menu-card')).toBeNull();
    await press(answer);
    await vi.waitFor(() => expect(router.url).toBe(`/menu/${at}`));
    await vi.waitFor(() => expect(app.store.snapshot.order.order?.location.slugURL).toBe(at));
    expect(app.store.snapshot.order.order?.items).toHaveLength(count);
  });

  it('that a full one can’t move to leads nobody back who has gone on below the question', async () => {
    const app = await startApp();
    await startOrder(app);
    await addProduct(app);
    const { router } = await open(app, '/menu/lakeside');
    await vi.waitFor(() => expect(dialogText()).toContain('unable to transfer'));
    await router.navigateByUrl('/privacy-policy');
    // The question has outlived the navigation. Closing it counts as a refusal, which leads back
    // to riverside if the guest is still on the menu's page.
    await press('Close');
    await vi.waitFor(() => expect(dialogText()).toBe(''));
    // Gives a late redirect the time to happen before the address is compared.
    await app.settled();
    await vi.waitFor(() => expect(router.currentNavigation()).toBeNull());
    expect(router.url).toBe('/privacy-policy');
  });

  // The menu with and without a basket, and a category: the message must not depend on either.
  it.each([
    ['/menu/mill-yard', false],
    ['/menu/mill-yard', true],
    ['/menu/mill-yard/sides', false],
  ])('that takes no orders online says so (%s, with a basket: %s)', async (path, hasBasket) => {
    const app = await startApp();
    if (hasBasket) await startOrder(app);
    const { page } = await open(app, path);
    await vi.waitFor(() => expect(page.textContent).toContain('takes no orders online'));
    await app.settled();
    // The message on the page is enough, so neither a dialog nor a toast may repeat it.
    expect([dialogText(), app.inject(ToastService).toasts()]).toEqual(['', []]);
  });

  it('that only delivers takes no orders where the brand has no deliveries', async () => {
    // Takes deliveries from the brand and leaves the rest of its setup alone. A restaurant that
    // only delivers then has no way left to take an order.
    const data = { ...brinworth.collections.vendor_setup, delivery_provider: 'none' };
    await answerNext({ call: 'vendor_setup', status: 200, body: { data } });
    const app = await startApp();
    const { page } = await open(app, '/menu/tram-depot');
    await vi.waitFor(() => expect(page.textContent).toContain('takes no orders online'));
    // No order may have been begun, and no address asked for, where neither could lead anywhere.
    expect([dialogText(), app.store.snapshot.order.order]).toEqual(['', null]);
  });

  it('that only delivers asks for the address, also for a basket from elsewhere', async () => {
    const app = await startApp();
    // The basket is at another restaurant and empty, so the address is all that is left to ask
    // for.
    await startOrder(app);
    await open(app, '/menu/tram-depot');
    await vi.waitFor(() => expect(dialogText()).toContain('Delivery Info'));
  });

  it('that only delivers may refuse the pickup with which the app begins, and only asks for the address', async () => {
    // Refuses the first attempt to set how the order is handed over, which the app makes before
    // the guest has chosen anything.
    await answerNext({ call: 'deliverymode', status: 400, body: { code: 200, message: 'No curbside.' } });
    const app = await startApp();
    const { page } = await open(app, '/menu/tram-depot');
    await vi.waitFor(() => expect(dialogText()).toContain('Delivery Info'));
    await vi.waitFor(() => expect(page.textContent).toContain('Try Again'));
    // The refusal concerns a choice that the guest never made, so it isn't reported to them.
    expect(toasts()).toEqual([]);
  });

  it('that only delivers leaves a full basket where it is without an address', async () => {
    const app = await startApp();
    await startOrder(app);
    await addProduct(app);
    const { router } = await open(app, '/menu/tram-depot');
    await vi.waitFor(() => expect(dialogText()).toContain('Delivery Info'));
    // Without an address there is no delivery, and nothing else is on offer here. The guest ends
    // up at the list of restaurants, with the basket still at riverside.
    await press('Close');
    await vi.waitFor(() => expect(router.url).toBe('/locations'));
    expect(app.store.snapshot.order.order?.location.slugURL).toBe('riverside');
  });

  // An unknown slug and an unknown id. The id is tried with three brands, since each has to
  // recognise by itself that there is no such restaurant.
  it.each([
    ['/menu/rivrside', 'brinworth'],
    ['/menu/999', 'brinworth'],
    ['/menu/999', 'brinworth-itwercs'],
    ['/menu/999', 'brinworth-tastyigniter'],
  ])('that doesn’t exist (%s of %s) leads to the missing page', async (path, brand) => {
    const app = await startApp({ brand });
    const { router } = await open(app, path);
    await vi.waitFor(() => expect(router.url).toBe('/404'));
    await vi.waitFor(() => expect(dialogText()).toBe(''));
    // An address that leads nowhere must not leave an order behind.
    expect(app.store.snapshot.order.order).toBeNull();
  });
});

it.each([
  ['menu', 'GET .*/menu'],
  ['basket', 'baskets/create'],
])('tries again when the %s failed', async (_missing, call) => {
  // The menu of 301 is read at every start.
  const app = await startApp({ brand: 'solmasa', path: '/?mode=tableside&location=303&tablenumber=5' });
  // Fails often enough to outlast attempts that the app repeats by itself, so that the guest has
  // to be offered the button.
  await answerNext({ call, status: 400, count: 99 });
  const { page, names } = await open(app, '/menu/303');
  const button = () => page.querySelector<HTMLElement>('app-menu-loading button');
  await vi.waitFor(() => expect(button()?.textContent).toBe('Try Again'));

  // Ends the staged failures before the click, so that this attempt can succeed.
  await tellBackend('reset');
  button()!.click();
  await vi.waitFor(() => expect(names()).toEqual(tacosFirst));
});

it.each([
  ['brinworth-itwercs', 'itwercs/site'],
  ['brinworth-tastyigniter', '(tastyigniter/locations|olo/restaurants)'],
])('stays, and tries again, when the restaurant of %s can’t be read', async (brand, call) => {
  // Staged before the app starts, so the restaurant can't have been read earlier.
  await answerNext({ call, count: 1000 });
  const { find, press, isAt } = await visit(await startApp({ brand }), '/menu/riverside');
  await find('button', 'Try Again');
  // A restaurant that can't be read isn't one that doesn't exist: the address has to stay, where
  // an unknown one leads to the missing page.
  await isAt(/riverside$/);

  await tellBackend('reset');
  await press('Try Again');
  await find('app-menu', 'Flatbreads');
});

it('offers a new order when the old one is closed', async () => {
  const app = await startApp({ brand: 'solmasa' });
  const { orderID } = await startOrder(app, { locationID: '301' });
  const { page, names } = await open(app, '/menu/301');
  await vi.waitFor(() => expect(names()).toEqual(tacosFirst));

  // Removes the order while its menu is on the screen. As there has been one before, the page has
  // to call it closed and not show itself as loading.
  await run(app, new ClearOrder());
  const button = () => page.querySelector<HTMLElement>('app-menu-loading button');
  await vi.waitFor(() => expect(button()?.textContent).toBe('Start a New Order'));
  button()!.click();
  await vi.waitFor(() => expect(names()).toEqual(tacosFirst));
  // The cards are the same before and after, so only the id proves that the order is a new one.
  expect(app.store.snapshot.order.order?.orderID).not.toBe(orderID);
});

it('takes up a link to a product once', async () => {
  const app = await startApp({ brand: 'solmasa' });
  await startOrder(app, { locationID: '301' });
  const [{ nameSlug, products }] = app.store.snapshot.menu.menu!.categories;
  // Put into the storage as a link into the app would leave it. This has to precede the opening of
  // the page, which looks for it when the menu is there.
  sessionStorage.setItem('product', products[0].globalID!);

  const { router } = await open(app, '/menu/301');
  await vi.waitFor(() => expect(router.url).toBe(`/menu/301/${nameSlug}/${products[0].nameSlug}/modify`));
  // Used up, so that coming back to the menu doesn't open the product again.
  expect(sessionStorage.getItem('product')).toBeNull();
});

it('begins no order for a guest who starts a kiosk over before the menu is there', async () => {
  const app = await startApp({ path: '/?mode=kiosk&location=101&kiosknumber=1' });
  await startOrder(app);
  // Keeps the basket from arriving, so that starting over falls into the time before the menu is
  // there.
  const answer = holdUp(/baskets\/[^/]+$/);
  await open(app, '/menu/101');
  await untilAsked(/baskets\/[^/]+$/);
  const begun = vi.fn();
  // Subscribed after the first order and the opening of the page, so only what is dispatched from
  // here on counts.
  app.inject(Actions).pipe(ofActionDispatched(SetOrCreateOrder)).subscribe(begun);

  await app.inject(KioskService).startOver();
  answer();
  // The late basket has to be worked through first. Checked any earlier, the absence of a new
  // order would prove nothing.
  await app.settled();
  expect(begun).not.toHaveBeenCalled();
});
