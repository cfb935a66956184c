import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { UserLocationService } from '@app/core/geo/user-location.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { SavedAddress } from '@app/records/saved-address';
import { SetAddressSearch } from '@app/actions/location.actions';
import { ClearOrder, InitializeOrder } from '@app/actions/order.actions';
import { LogOut, SignIn } from '@app/actions/user.actions';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { answerNext } from '@testing/answer-next';
import { dialogText, press } from '@testing/dialogs';
import { holdUp, untilAsked } from '@testing/hold-up';
import { addProduct, home, oldMarket, run, startOrder } from '@testing/orders';
import { joinAnasOrder } from '@testing/joined-group';
import { TestApp, startApp } from '@testing/start-app';
import { firstValueFrom } from 'rxjs';
import { OrderTypeService } from './order-type.service';
import { settleHandoff } from './settle-handoff';
import { StartRulesService } from './start-rules.service';

const vendors = brinworth.collections.vendor_setup;
const { pickup, curbside, delivery, dineIn, dispatch, driveThru, loading } = HandoffType;

describe('the handoff', () => {
  type Offer = Partial<Location>;
  const everything = { supportsPickup: true, supportsDelivery: true, supportsDispatch: true };
  it.each<[string, Offer, boolean, HandoffType, HandoffType]>([
    ['stays a pickup for who comes to pick up', everything, true, pickup, pickup],
    ['is a delivery for everyone else', everything, false, pickup, delivery],
    ['goes by courier where there are no drivers', { supportsDispatch: true }, false, delivery, dispatch],
    ['stays a delivery where nobody delivers', {}, false, delivery, delivery],
    ['is curbside where there is no counter', {}, true, pickup, curbside],
    ['is a drive-thru where there is nothing else', { supportsDriveThru: true }, true, pickup, driveThru],
    ['stays what else was asked for', {}, true, driveThru, driveThru],
  ])('%s', (_case, location, fromPickup, asked, settled) => {
    expect(settleHandoff(location as Location, fromPickup, asked)).toBe(settled);
  });
});

async function openApp(path = '/', brand?: string) {
  const app = await startApp({ path, brand });
  const service = app.inject(OrderTypeService);
  const router = app.inject(Router);
  await router.navigateByUrl(path);
  const find = (slug: string) =>
    app.store.snapshot.location.staticLocations!.find(({ slugURL }) => slugURL === slug)!;
  return { app, service, router, find };
}

const place = ({ store }: TestApp) => {
  const { location, handoffType, items } = store.snapshot.order.order!;
  return { at: location.slugURL, handoffType, items: items.length };
};

describe('a start', () => {
  // A start loads the menu's page ahead. If that page is still loading, the test loader gives the next test a
  // half-loaded file.
  beforeAll(() => import('@app/pages/menu/menu.routes'));

  it('leads to the menu, and remembers the handoff', async () => {
    const { app, service, router, find } = await openApp();

    await service.startOrder(find('northgate'), true, pickup);

    expect(place(app)).toMatchObject({ at: 'northgate', handoffType: curbside });
    expect(router.url).toBe('/menu/northgate');
    expect(localStorage.getItem('HandoffType')).toBe('1');
  });

  it('leads from a category that isn’t delivered to the menu', async () => {
    const { app, service, router, find } = await openApp();
    await startOrder(app);
    await router.navigateByUrl('/menu/riverside/on-tap');
    service.deliveryAddress = home;
    await service.startOrder(find('riverside'), false, delivery);
    expect(router.url).toBe('/menu/riverside');
  });

  it.each([
    ['/locations?switchTo=pickup', '/checkout/details'],
    ['/locations?switchTo=pickup#menu', '/menu/old-market'],
    ['/cart/1', '/cart/1'],
    ['/menu/old-market/sides', '/menu/old-market/sides'],
    ['/menu/riverside/sides', '/menu/old-market'],
  ])('from %s ends at %s', async (from, to) => {
    const { app, service, router, find } = await openApp();
    await startOrder(app);
    await addProduct(app);
    await router.navigateByUrl(from);

    await service.startOrder(find('old-market'), true, pickup);

    expect(place(app)).toEqual({ at: 'old-market', handoffType: pickup, items: 1 });
    expect(router.url).toBe(to);
  });
});

it('takes along the basket of before a reload, which is still to be found', async () => {
  const before = await startApp();
  await startOrder(before);
  await addProduct(before);
  TestBed.resetTestingModule();
  await answerNext({ call: 'GET .*/baskets/[^/]+$', count: 4 });
  const { app, service, find } = await openApp();
  expect(app.store.snapshot.order.order).toBeNull();

  await service.startOrder(find('old-market'), true, pickup);

  expect(place(app)).toEqual({ at: 'old-market', handoffType: pickup, items: 1 });
});

it('leaves an empty basket behind where it can’t move, without a question', async () => {
  const { app, service, router, find } = await openApp();
  await startOrder(app);

  await service.startOrder(find('lakeside'), true, pickup);

  expect(place(app)).toEqual({ at: 'lakeside', handoffType: pickup, items: 0 });
  expect(router.url).toBe('/menu/lakeside');
});

it.each([
  ['a curbside order stays one', { handoffType: curbside }, curbside],
  ['a delivery becomes a pickup', { handoffType: delivery, address: home }, pickup],
])('back at the restaurant, %s', async (_case, before, after) => {
  const { app, service, find } = await openApp();
  await startOrder(app, before);
  await service.startOrder(find('riverside'), true, loading);
  expect(place(app)).toMatchObject({ at: 'riverside', handoffType: after });
});

describe('a second tap', () => {
  it('joins the start under way', async () => {
    const { service, find } = await openApp();
    await answerNext({
      call: 'baskets/create',
      status: 400,
      body: { num: 200, message: 'The kitchen is on fire.' },
    });
    const starts = [1, 2].map(() => service.startOrder(find('riverside'), true, pickup));
    const outcomes = await Promise.allSettled(starts);
    expect(outcomes.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  });

  it('elsewhere takes the place of a start that hangs', async () => {
    const { app, service, router, find } = await openApp();
    await startOrder(app);
    holdUp(/restaurants.103.menu/);
    const hanging = service.startOrder(find('northgate'), true, pickup);

    await service.startOrder(find('old-market'), true, pickup);

    await hanging;
    expect(place(app)).toMatchObject({ at: 'old-market' });
    expect(router.url).toBe('/menu/old-market');
  });
});

describe('a slow start doesn’t disturb a guest who', () => {
  it.each<[string, (app: TestApp) => Promise<unknown>]>([
    ['goes to another page', (app) => app.inject(Router).navigateByUrl('/user/login')],
    ['signs out', (app) => run(app, new LogOut())],
    [
      'types a delivery address',
      async (app) => {
        app.inject(OrderTypeService).startDeliveryOrder();
        await vi.waitFor(() => expect(dialogText()).toContain('Delivery Info'));
      },
    ],
  ])('%s', async (_case, act) => {
    const { app, service, router, find } = await openApp('/locations');
    const goOn = holdUp(/baskets.create/);
    const start = service.startOrder(find('riverside'), true, pickup);
    const isAsked = () => vi.mocked(fetch).mock.calls.some(([asked]) => /baskets.create/.test(String(asked)));
    await vi.waitFor(() => expect(isAsked()).toBe(true));
    await act(app);
    const before = [router.url, dialogText()];

    goOn();
    await start;
    await app.settled();
    // Dialogs close a moment after a start.
    await new Promise((resolve) => setTimeout(resolve, 100));
    expect([router.url, dialogText()]).toEqual(before);
  });
});

describe('a basket that can’t move', () => {
  async function goToLakeside() {
    const { app, service, router, find } = await openApp('/locations');
    await startOrder(app, { handoffType: delivery, address: home });
    await addProduct(app);
    const start = service.startOrder(find('lakeside'), true, curbside);
    await vi.waitFor(() => expect(dialogText()).toContain('unable to transfer'));
    return { app, router, start };
  }

  it('is left behind for a new one', async () => {
    const { app, router, start } = await goToLakeside();
    press('Confirm Change');
    await start;
    expect(place(app)).toEqual({ at: 'lakeside', handoffType: curbside, items: 0 });
    expect(router.url).toBe('/menu/lakeside');
  });

  it.each([
    ['Cancel', '/menu/riverside'],
    ['Close', '/locations'],
  ])('stays with "%s"', async (name, url) => {
    const { app, router, start } = await goToLakeside();
    press(name);
    await start;
    expect(router.url).toBe(url);
    await run(app, new InitializeOrder(null));
    expect(place(app)).toEqual({ at: 'riverside', handoffType: delivery, items: 1 });
    expect(app.store.snapshot.order.order?.deliveryAddress).toMatchObject({ address1: home.address1 });
  });

  it.each([
    ['isn’t sold at the drive-thru', 'riverside', driveThru, null, 'Tannery Lager are not available'],
    ['isn’t sold at another drive-thru', 'northgate', driveThru, null, 'Tannery Lager are not available'],
    ['may have moved, but the answer is lost', 'old-market', pickup, 503, 'Error'],
  ])('stays without a question if it %s', async (_case, to, handoffType, status, message) => {
    const { app, service, find } = await openApp('/locations');
    await startOrder(app);
    await addProduct(app, 'Tannery Lager');
    if (status) await answerNext({ call: 'baskets/.*/transfer', status });
    const failure = await service.startOrder(find(to), true, handoffType).catch((it) => it);
    expect(failureText(failure, 'Error')).toContain(message);
    expect(dialogText()).toBe('');
    expect(place(app)).toEqual({ at: 'riverside', handoffType: pickup, items: 1 });
  });

  it('can be left behind at a second attempt', async () => {
    const { app, router, start } = await goToLakeside();
    await answerNext({
      call: 'baskets/create',
      status: 400,
      body: { num: 200, message: 'The kitchen is on fire.' },
    });
    press('Confirm Change');
    await expect(start).rejects.toMatchObject({ error: { message: 'The kitchen is on fire.' } });
    await vi.waitFor(() => expect(dialogText()).toContain('The kitchen is on fire.'));

    await press('Confirm Change');
    await vi.waitFor(() => expect(router.url).toBe('/menu/lakeside'));
    expect(place(app)).toMatchObject({ at: 'lakeside' });
  });
});

const entry = (street: string, city = 'Columbus') => ({
  address: {
    formattedAddress: null,
    addressComponents: { ...home, address1: street, address2: null, city },
  },
  secondAddress: 'Apt 4',
  instructions: 'Blue door',
});

describe('a friend in a group order', () => {
  type Start = (service: OrderTypeService, at: (slug: string) => Location) => unknown;
  const delivered = { handoffType: delivery, address: home };

  async function joinGroup(start = {}) {
    const joined = await joinAnasOrder(start);
    const { app } = joined;
    await addProduct(app, 'Garden Burger', 'Ben #12');
    const at = (slug: string) =>
      app.store.snapshot.location.staticLocations!.find(({ slugURL }) => slugURL === slug)!;
    return { ...joined, service: app.inject(OrderTypeService), at, url: () => app.inject(Router).url };
  }

  it.each<[string, object, Start]>([
    ['who orders there', delivered, (service, at) => service.startOrder(at('riverside'), true, loading)],
    ['who wants the same', {}, (service, at) => service.startOrder(at('riverside'), true, pickup)],
    ['who types its address', delivered, (service) => service.startDelivery(entry('12 ferry lane'))],
  ])('comes to its menu without a question: %s', async (_case, start, order) => {
    const { app, service, at, url, group } = await joinGroup(start);
    const before = await group();
    await order(service, at);
    expect([url(), dialogText()]).toEqual(['/menu/riverside', '']);
    expect(app.store.snapshot.order.groupOrder?.role).toBe('member');
    expect(await group()).toEqual(before);
  });

  it.each<[string, Start, object]>([
    [
      'at another restaurant',
      (service, at) => service.startOrder(at('old-market'), true, loading),
      { at: 'old-market', handoffType: pickup },
    ],
    [
      'to their own address',
      (service) => service.startDelivery(entry('12 Main Street')),
      { at: 'riverside', handoffType: delivery },
    ],
    [
      'to their car',
      (service) => firstValueFrom(service.startCurbsideOrder()),
      { at: 'riverside', handoffType: curbside },
    ],
  ])('is asked before ordering %s', async (_case, order, own) => {
    const { app, service, at, group } = await joinGroup();
    const before = await group();
    const first = order(service, at);
    await vi.waitFor(() => expect(dialogText()).toMatch(/Ana Lee's group order.*will be removed/));
    press('Stay in Group');
    await first;
    expect(await group()).toEqual(before);
    await vi.waitFor(() => expect(dialogText()).toBe(''));

    const second = order(service, at);
    press('Leave Group');
    await second;
    expect(place(app)).toEqual({ ...own, items: 0 });
    await vi.waitFor(async () => expect((await group()).guests).toEqual(['Ana Lee']));
    expect((await group()).handoffType).toBe(pickup);
  });
});

describe('a delivery', () => {
  const [ana, ben] = ['ana@example.com', 'newcomer@example.com'];
  const all = { address2: 'Apt 4', specialInstructions: 'Blue door' };
  const street = { address2: '', specialInstructions: null };
  it.each([
    ['tells the driver again what she wrote', {}, ana, all],
    ['keeps her door code from another member', {}, ben, street],
    ['keeps her door code from a guest', {}, null, street],
    ['tells any member what older entries hold', { member: undefined }, ben, all],
    ['keeps from a guest what older entries hold', { member: undefined }, null, street],
  ])('to an address under Recents %s', async (_, older, next, known) => {
    const { app, service, find } = await openApp();
    const places = app.inject(UserLocationService);
    const signIn = (email: string) => run(app, new SignIn(email, 'sample-password'));
    await signIn(ana);
    await app.settled();
    places.storeSavedAddress(home, 'delivery', find('riverside'));
    await run(app, new LogOut());
    if (next) await signIn(next);
    await app.settled();

    await service.startOrderFromSaved({ ...places.getMostRecentLocation()!, ...older });

    const { address1 } = home;
    expect(app.store.snapshot.order.order!.deliveryAddress).toMatchObject({ address1, ...known });
  });

  it('starts at the nearest restaurant that can', async () => {
    const { app, service, router } = await openApp();
    await service.checkDeliveryAddress(entry('12 Main Street'));
    expect(app.store.snapshot.order.order).toMatchObject({
      handoffType: delivery,
      deliveryAddress: { address1: '12 Main Street', address2: 'Apt 4', specialInstructions: 'Blue door' },
    });
    expect(router.url).toBe('/menu/riverside');
  });

  it('starts at the nearest restaurant that delivers now, if another one is nearer', async () => {
    const { app, service } = await openApp();
    const { address, ...details } = entry('12 Elm Street');
    // University Row is around the corner, but closed today.
    const addressComponents = { ...address.addressComponents, latitude: 39.9934, longitude: -83.0042 };
    await service.checkDeliveryAddress({ ...details, address: { ...address, addressComponents } });
    expect(place(app)).toMatchObject({ at: 'tram-depot' });
  });

  it('comes from the chosen restaurant also if ten others are nearer', async () => {
    const { app, service, find } = await openApp();
    await answerNext({ call: 'restaurants/near', status: 200, body: { restaurants: [] } });
    await service.startDelivery(entry('12 Main Street'), find('old-market'));
    expect(place(app)).toMatchObject({ at: 'old-market' });
  });

  it('is brought by couriers where the restaurant’s own drivers don’t get', async () => {
    const { app, service, router, find } = await openApp();
    await service.checkDeliveryAddress(entry('12 Canal Steps'), find('tram-depot'));
    expect(place(app)).toMatchObject({ at: 'tram-depot', handoffType: dispatch });
    await run(app, new ClearOrder());

    const location = { ...find('tram-depot'), slugURL: 'former-name', supportsDelivery: false };
    const address = { ...home, address1: '12 Canal Steps' };
    await service.startOrderFromSaved({ orderType: 'delivery', address, location } as SavedAddress);
    expect(place(app)).toMatchObject({ at: 'tram-depot', handoffType: dispatch });
    expect(router.url).toBe('/menu/tram-depot');
  });

  it('isn’t possible with alcohol, and the guest reads so', async () => {
    const { app, service } = await openApp();
    await startOrder(app);
    await addProduct(app);
    await addProduct(app, 'Tannery Lager');
    await expect(service.checkDeliveryAddress(entry('12 Main Street'))).rejects.toThrow('Tannery Lager');
  });

  it.each([
    ['that the guest chose, when it delivers there', 'old-market', 'old-market', []],
    [
      'that can, and says so, when the chosen one can’t',
      'northgate',
      'riverside',
      [{ textOrTpl: expect.stringMatching(/Northgate can't deliver .* Riverside/) }],
    ],
  ])('starts at the restaurant %s', async (_case, chosen, at, toasts) => {
    const { app, service, find } = await openApp();
    await service.startDelivery(entry('12 Main Street'), find(chosen));
    expect(place(app)).toMatchObject({ at });
    expect(app.inject(ToastService).toasts).toMatchObject(toasts);
  });

  it.each([
    ['the address is being checked', /deliverycoverage/],
    ['the menu loads', /restaurants.102.menu/],
    ['the basket moves', /baskets.*transfer/],
    ['the basket gets the address', /baskets.*dispatchaddress/],
  ])('is off when the guest closes the form while %s', async (_case, request) => {
    const { app, service, router, find } = await openApp('/locations');
    await startOrder(app);
    await addProduct(app);
    const { menu } = app.store.snapshot.menu;
    const { addressComponents } = entry('12 Main Street').address;
    await run(app, new SetAddressSearch({ formattedAddress: '12 Main Street', addressComponents }));
    await service.startDeliveryOrder(find('old-market'));
    const goOn = holdUp(request);
    await press('Start Order');
    await untilAsked(request);

    await press('Close');
    goOn();

    await app.settled();
    expect(place(app)).toEqual({ at: 'riverside', handoffType: pickup, items: 1 });
    expect(app.store.snapshot.menu.menu).toEqual(menu);
    expect(router.url).toBe('/locations');
  });

  it('is off when the guest leaves the page while the address is being checked', async () => {
    const { app, service, router } = await openApp('/locations');
    await startOrder(app);
    const goOn = holdUp(/deliverycoverage/);
    const start = service.startDelivery(entry('12 Main Street'));
    await untilAsked(/deliverycoverage/);
    await router.navigateByUrl('/user/login');

    goOn();

    await start;
    await app.settled();
    expect(place(app)).toEqual({ at: 'riverside', handoffType: pickup, items: 0 });
    expect(router.url).toBe('/user/login');
  });

  it('stays at the guest’s restaurant, which delivers there, too', async () => {
    const { app, service } = await openApp();
    await startOrder(app, { locationID: oldMarket });
    await addProduct(app);
    await service.checkDeliveryAddress(entry('12 Main Street'));
    expect(place(app)).toEqual({ at: 'old-market', handoffType: dispatch, items: 1 });
  });

  it('leaves a filled basket to the guest when it can’t move', async () => {
    const { app, service, router, find } = await openApp();
    await startOrder(app);
    await addProduct(app);
    const refusal = { num: 200, message: 'This basket can’t move.' };
    await answerNext({ call: 'baskets/.*/transfer', status: 400, body: refusal });
    service.deliveryAddress = home;
    const start = service.startOrder(find('old-market'), false, delivery);
    await vi.waitFor(() => expect(dialogText()).toContain('unable to transfer'));
    expect(place(app)).toMatchObject({ at: 'riverside', items: 1 });
    press('Cancel');
    await start;
    expect(router.url).toBe('/menu/riverside');
    expect(place(app)).toMatchObject({ at: 'riverside', items: 1 });
  });

  it.each([
    [
      'Lost Courier Lane',
      'Delivery drivers are not available at this time. Please select a different location.',
    ],
    ['Closed Bridge Road', 'Delivery is not available on the far side of the bridge today.'],
  ])('to %s says why it can’t move there', async (street, message) => {
    const { app, service, find } = await openApp();
    await startOrder(app);
    service.deliveryAddress = { ...home, address1: `12 ${street}` };
    await expect(service.startOrder(find('old-market'), false, delivery)).rejects.toThrow(message);
    expect(dialogText()).toBe('');
    expect(place(app)).toMatchObject({ at: 'riverside', handoffType: pickup });
    expect(localStorage.getItem('HandoffType')).toBeNull();
  });
});

describe('the choice of how to order', () => {
  it.each([
    ['pickup and delivery', {}, 'Select Order Type'],
    ['delivery only', { pickup_provider: 'none' }, 'Delivery Info'],
  ])('with %s', async (_case, setup, title) => {
    await answerNext({ call: 'vendor_setup', status: 200, body: { data: { ...vendors, ...setup } } });
    const { service } = await openApp();
    service.setNewOrderType(false);
    service.setNewOrderType(false);
    await vi.waitFor(() => expect(dialogText()).toContain(title));
    expect(document.querySelectorAll('ngb-modal-window')).toHaveLength(1);
  });

  it('is left to the list of restaurants with pickup only', async () => {
    const setup = { ...vendors, delivery_provider: 'none' };
    await answerNext({ call: 'vendor_setup', status: 200, body: { data: setup } });
    const { service, router } = await openApp();
    await service.setNewOrderType(true, 'riverside');
    expect(router.url).not.toBe('/locations');
    service.setNewOrderType(false);
    await vi.waitFor(() => expect(router.url).toBe('/locations'));
  });

  it('starts a pickup where the guest has opened the menu, at the second attempt too', async () => {
    const { app, service } = await openApp('/menu/northgate');
    service.setNewOrderType(true, 'northgate');
    await answerNext({
      call: 'baskets/create',
      status: 400,
      body: { num: 200, message: 'The kitchen is on fire.' },
    });
    await press('Pickup');
    await vi.waitFor(() =>
      expect(app.inject(ToastService).toasts).toMatchObject([{ textOrTpl: 'The kitchen is on fire.' }]),
    );

    await press('Pickup');

    await vi.waitFor(() => expect(dialogText()).toBe(''));
    expect(place(app)).toMatchObject({ at: 'northgate', handoffType: curbside });
  });

  it('keeps the curbside basket that the menu has begun where there is no counter', async () => {
    const { app, service } = await openApp();
    await startOrder(app, { locationID: '103', handoffType: curbside });
    service.openOrderTypeModal(null, true, 'northgate');
    await press('Pickup');
    await vi.waitFor(() => expect(dialogText()).toBe(''));
    expect(place(app)).toMatchObject({ at: 'northgate', handoffType: curbside });
  });

  it('begins with the address where the restaurant hands over nothing itself', async () => {
    const { service } = await openApp('/menu/tram-depot');
    service.setNewOrderType(true, 'tram-depot');
    await vi.waitFor(() => expect(dialogText()).toContain('Delivery Info'));
  });

  it('goes away with its page, and knows that the answer is missing', async () => {
    const { service, router } = await openApp('/menu/northgate');
    service.setNewOrderType(true, 'northgate');
    await vi.waitFor(() => expect(dialogText()).toContain('Select Order Type'));
    await router.navigateByUrl('/menu/riverside');
    await vi.waitFor(() => expect(dialogText()).toBe(''));
    expect(service.isAnswerMissing).toBe(true);

    service.setNewOrderType(true, 'riverside');
    await press('Pickup');
    await vi.waitFor(() => expect(dialogText()).toBe(''));
    expect(service.isAnswerMissing).toBe(false);
  });

  it('comes again if the app restarts before it is answered', async () => {
    const { service } = await openApp('/menu/northgate');
    service.setNewOrderType(true, 'northgate');
    await vi.waitFor(() => expect(dialogText()).toContain('Select Order Type'));
    TestBed.resetTestingModule();
    expect((await openApp('/menu/northgate')).service.isAnswerMissing).toBe(true);
  });

  it('stays if an outdated category leads on to the menu', async () => {
    const { service, router } = await openApp('/menu/northgate/gone');
    service.setNewOrderType(true, 'northgate');
    await vi.waitFor(() => expect(dialogText()).toContain('Select Order Type'));
    await router.navigateByUrl('/menu/northgate');
    expect(service.isAnswerMissing).toBe(false);
    expect(dialogText()).toContain('Select Order Type');
  });

  it('leads to the restaurants for a pickup or when a forced one is closed', async () => {
    const { service, router } = await openApp('/menu/northgate');
    service.setNewOrderType(false);
    await press('Pickup');
    await vi.waitFor(() => expect(router.url).toBe('/locations?switchTo=pickup#menu'));
    await vi.waitFor(() => expect(dialogText()).toBe(''));

    await router.navigateByUrl('/menu/northgate');
    service.setNewOrderType(true, 'northgate');
    await press('Close');
    await vi.waitFor(() => expect(router.url).toBe('/locations'));
  });
});

describe('where a brand has no pickup', () => {
  it.each<[string, (service: OrderTypeService, location: Location) => Promise<void>]>([
    ['"Order Now"', (service, location) => service.startOrder(location, true, loading)],
    ['a curbside order', (service, location) => service.startOrder(location, true, curbside)],
    [
      'a place of former orders',
      (service, location) =>
        service.startOrderFromSaved({ orderType: 'pickup', location } as unknown as SavedAddress),
    ],
  ])('%s begins with the address', async (_case, start) => {
    const { app, service, find } = await openApp('/locations', 'solmasa-delivery');
    await start(service, find('mercado'));
    await vi.waitFor(() => expect(dialogText()).toContain('Delivery Info'));
    expect(app.store.snapshot.order.order).toBeNull();
  });

  it('who eats there isn’t asked for one', async () => {
    const { app, service, find } = await openApp('/locations', 'solmasa-delivery');
    await service.startOrder(find('mercado'), true, dineIn);
    expect(place(app)).toMatchObject({ at: 'mercado', handoffType: dineIn });
    expect([dialogText(), app.inject(StartRulesService).lacksAddress(find('mercado'))]).toEqual(['', false]);
  });

  it('guests eat at a restaurant that doesn’t deliver', async () => {
    const { app, service, find } = await openApp('/locations', 'solmasa-delivery');
    await service.startOrder(find('noche'), true, loading);
    expect(place(app)).toMatchObject({ at: 'noche', handoffType: dineIn });
  });
});

it('asks nothing on the page that says that there is no such restaurant', async () => {
  const { app, service, router } = await openApp('/locations');
  const goOn = holdUp(/restaurants.999/);
  const asking = service.setNewOrderType(true, '999');
  await untilAsked(/restaurants.999/);
  await router.navigateByUrl('/404');
  goOn();
  await asking;
  await app.settled();
  expect(dialogText()).toBe('');
});
