/*
 * Checks complete starts of an order, from the service call to the basket and the page that opens,
 * against a sample backend. The groups cover a friend in a group order, deliveries, "Order Now"
 * and a brand without pickup. Tests usually bring the app into a state, begin a start and compare
 * `place`, the url, the dialog and the toasts. Where a start waits for the guest or for a held
 * request, its promise is kept and awaited after the press or the release; awaiting it earlier
 * would block the test.
 */
import { Router } from '@angular/router';
import { UserLocationService } from '@app/core/geo/user-location.service';
import { ToastService } from '@app/core/messages/toast.service';
import { BackButtonService } from '@app/core/navigation/back-button.service';
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { SavedAddress } from '@app/records/saved-address';
import { SetAddressSearch } from '@app/actions/location.actions';
import { ClearOrder } from '@app/actions/order.actions';
import { answerNext } from '@testing/answer-next';
import { dialogText, press } from '@testing/dialogs';
import { holdUp, untilAsked } from '@testing/hold-up';
import { findRestaurant, openApp, place } from '@testing/order-starts';
import { addProduct, home, oldMarket, run, startOrder, unreadBasket } from '@testing/orders';
import { joinAnasOrder } from '@testing/joined-group';
import { firstValueFrom } from 'rxjs';
import { OrderTypeService } from './order-type.service';
import { StartRulesService } from './start-rules.service';

const { pickup, curbside, delivery, dineIn, dispatch, loading } = HandoffType;

/**
 * Builds what the address form hands over. Flat and instructions are typed apart from the address,
 * and the service merges them: "Apt 4" becomes `address2` and "Blue door" becomes
 * `specialInstructions`. The remaining parts, such as the coordinates, come from `home` whatever
 * the street is.
 */
const entry = (street: string) => ({
  address: {
    formattedAddress: null,
    addressComponents: { ...home, address1: street, address2: null },
  },
  secondAddress: 'Apt 4',
  instructions: 'Blue door',
});

describe('a friend in a group order', () => {
  // Takes the lookup as a parameter because the rows of the tables are written before an app
  // exists in which a restaurant could be found.
  type Start = (service: OrderTypeService, at: (slug: string) => Location) => unknown;
  const delivered = { handoffType: delivery, address: home };

  // Joins the group and adds a product, so that there is something to lose. `start` changes how
  // the group gets its order; without it, that is a pickup at riverside.
  async function joinGroup(start = {}) {
    const joined = await joinAnasOrder(start);
    const { app } = joined;
    await addProduct(app, 'Garden Burger', 'Ben #12');
    const at = (slug: string) => findRestaurant(app, slug);
    return { ...joined, service: app.inject(OrderTypeService), at, url: () => app.inject(Router).url };
  }

  // These starts match what the group already does. `loading` keeps the handoff of the current
  // order, and the street in lower case still counts as the group's address.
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

  // The last column is the friend's own basket after leaving. The curbside row takes another path:
  // `setHandoff` sees the joined group and goes through `setOwnHandoff`, so it has to ask as well.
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
    // Not awaited here, since it goes on when the guest has answered the dialog.
    const first = order(service, at);
    await vi.waitFor(() => expect(dialogText()).toMatch(/Ana Lee's group order.*will be removed/));
    press('Stay in Group');
    // Staying resolves the start instead of rejecting it, and the group is as before.
    await first;
    expect(await group()).toEqual(before);
    await vi.waitFor(() => expect(dialogText()).toBe(''));

    // The first start has ended, so the same call begins anew and asks again.
    const second = order(service, at);
    press('Leave Group');
    await second;
    // The new basket is empty: the product that was added in the group doesn't come along.
    expect(place(app)).toEqual({ ...own, items: 0 });
    await vi.waitFor(async () => expect((await group()).guests).toEqual(['Ana Lee']));
    // The friend's own choice mustn't change how the group gets its order.
    expect((await group()).handoffType).toBe(pickup);
  });
});

describe('a delivery', () => {
  it('to an address under Recents tells the driver again what the member wrote', async () => {
    const { app, service, find } = await openApp();
    const places = app.inject(UserLocationService);
    places.storeSavedAddress(home, 'delivery', find('riverside'));

    // Looks the restaurant up again by its id and takes the address, with the instructions, from
    // the saved entry.
    await service.startOrderFromSaved(places.getMostRecentLocation()!);

    const { address1, address2, specialInstructions } = home;
    const written = { address1, address2, specialInstructions };
    expect(app.store.snapshot.order.order!.deliveryAddress).toMatchObject(written);
  });

  it('starts at the nearest restaurant that can', async () => {
    const { app, service, router } = await openApp();
    // With neither a preferred restaurant nor a basket, `deliverTo` takes the first one that
    // delivers now.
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
    // `deliverTo` tries three choices in turn: the preferred restaurant, the first that delivers
    // now, the first that can deliver at all. The closed one could win only in the last step,
    // which isn't reached here.
    await service.checkDeliveryAddress({ ...details, address: { ...address, addressComponents } });
    expect(place(app)).toMatchObject({ at: 'tram-depot' });
  });

  it('comes from the chosen restaurant also if ten others are nearer', async () => {
    const { app, service, find } = await openApp();
    // The search nearby finds nothing. The chosen restaurant is still considered because
    // `deliverTo` passes its id to `SetDeliveryLocations` as well.
    await answerNext({ call: 'restaurants/near', status: 200, body: { restaurants: [] } });
    await service.startDelivery(entry('12 Main Street'), find('old-market'));
    expect(place(app)).toMatchObject({ at: 'old-market' });
  });

  it('is brought by couriers where the restaurant’s own drivers don’t get', async () => {
    const { app, service, router, find } = await openApp();
    await service.checkDeliveryAddress(entry('12 Canal Steps'), find('tram-depot'));
    expect(place(app)).toMatchObject({ at: 'tram-depot', handoffType: dispatch });
    // Without this, the second half could pass on the basket of the first.
    await run(app, new ClearOrder());

    // A saved place with an outdated slug, to which the restaurant's own drivers didn't come. The
    // lookup by id brings the current slug into the url. `supportsDelivery` is combined with `&&`,
    // so the saved false wins and the couriers are left.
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
    // `checkDeliveryAddress` shows no toast for a failure but rejects, so the reason has to be in
    // the error for the caller to display.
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
    // The entry names no restaurant, so `startDelivery` passes the chosen one on to
    // `checkDeliveryAddress` as preferred.
    await service.startDelivery(entry('12 Main Street'), find(chosen));
    expect(place(app)).toMatchObject({ at });
    // Arrays have to match in length, so the empty list in the first row proves that no toast
    // appeared.
    expect(app.inject(ToastService).toasts()).toMatchObject(toasts);
  });

  // Four moments of the same start, each caught by holding up its request. Giving up has to work
  // at any of them, even when the request to move the basket is already out.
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
    // Fills in the address beforehand, so that "Start Order" can be pressed at once.
    await run(app, new SetAddressSearch({ formattedAddress: '12 Main Street', addressComponents }));
    await service.startDeliveryOrder(find('old-market'));
    const goOn = holdUp(request);
    await press('Start Order');
    await untilAsked(request);

    // Closing settles the dialog's result. The guest is still on the same page, so `ask` cancels
    // the running start.
    await press('Close');
    goOn();

    // The released answer must have had its chance to change something before the checks.
    await app.settled();
    expect(place(app)).toEqual({ at: 'riverside', handoffType: pickup, items: 1 });
    // The menu of the other restaurant may have been requested by now, but it mustn't replace the
    // one of the basket.
    expect(app.store.snapshot.menu.menu).toEqual(menu);
    expect(router.url).toBe('/locations');
  });

  it('is off when the guest leaves the page while the address is being checked', async () => {
    const { app, service, router } = await openApp('/locations');
    await startOrder(app);
    const goOn = holdUp(/deliverycoverage/);
    // There is no dialog here that could cancel the start; leaving the page has to be enough.
    const start = service.startDelivery(entry('12 Main Street'));
    await untilAsked(/deliverycoverage/);
    await router.navigateByUrl('/user/login');

    goOn();

    // An abandoned start resolves. It must neither touch the basket nor lead away from the login
    // page.
    await start;
    await app.settled();
    expect(place(app)).toEqual({ at: 'riverside', handoffType: pickup, items: 0 });
    expect(router.url).toBe('/user/login');
  });

  it.each([
    ['', () => {}],
    [', also if the basket is still being read', unreadBasket],
  ])('stays at the guest’s restaurant, which delivers there, too%s', async (_case, reload) => {
    const { app, service } = await openApp();
    await startOrder(app, { locationID: oldMarket });
    await addProduct(app);
    // In the second row the store has no order although a basket is remembered. `deliverTo`
    // restores it first, because the restaurant of that basket is the preferred one when none is
    // passed.
    reload(app);
    await service.checkDeliveryAddress(entry('12 Main Street'));
    expect(place(app)).toEqual({ at: 'old-market', handoffType: dispatch, items: 1 });
  });

  it('leaves a filled basket to the guest when it can’t move', async () => {
    const { app, service, router, find } = await openApp();
    await startOrder(app);
    await addProduct(app);
    const refusal = { num: 200, message: 'This basket can’t move.' };
    await answerNext({ call: 'baskets/.*/transfer', status: 400, body: refusal });
    // `startOrder` takes no address as a parameter. It uses this field, which has to be set before
    // the call.
    service.deliveryAddress = home;
    const start = service.startOrder(find('old-market'), false, delivery);
    await vi.waitFor(() => expect(dialogText()).toContain('unable to transfer'));
    expect(place(app)).toMatchObject({ at: 'riverside', items: 1 });
    // Cancelling isn't a failure: the start resolves, the basket keeps its product, and the guest
    // gets to the menu of the restaurant where it stayed.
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
    // Here the basket is empty, and the refusal arrives as an error with its reason instead of a
    // dialog.
    await expect(service.startOrder(find('old-market'), false, delivery)).rejects.toThrow(message);
    expect(dialogText()).toBe('');
    expect(place(app)).toMatchObject({ at: 'riverside', handoffType: pickup });
    // The failed attempt mustn't leave a handoff behind in the storage.
    expect(localStorage.getItem('HandoffType')).toBeNull();
  });
});

it('“Order Now” leads to the menu of a basket that is still being restored', async () => {
  const { app, service, router } = await openApp('/locations');
  await startOrder(app);
  unreadBasket(app);
  // `goOnWith` hands over the restored order, so this opens its menu. With null it would ask how
  // to order.
  await service.orderNow();
  expect([router.url, dialogText()]).toEqual(['/menu/riverside', '']);
});

it('“Order Now” leads nowhere once the guest has opened something else', async () => {
  const { app, service, router } = await openApp('/locations');
  await startOrder(app);
  unreadBasket(app);
  // Matches the reading of the basket itself, such as `baskets/abc`, but not
  // `baskets/abc/transfer`.
  const release = holdUp(/baskets\/[^/]+$/);
  const start = service.orderNow();
  // Reports an opened layer without changing the url, so the start has to notice more than
  // navigation.
  app.inject(BackButtonService).opened({ frame: document.body, dismiss: () => {} });
  release();
  await start;
  expect(router.url).toBe('/locations');
});

describe('where a brand has no pickup', () => {
  // Each row ends in `startOrder` as a pickup: `loading` and curbside both count as one with
  // `fromPickup`, and a saved pickup is passed on as `loading`. As the restaurant only delivers,
  // the address form opens instead.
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
    // No basket may exist before the address is known.
    expect(app.store.snapshot.order.order).toBeNull();
  });

  it('who eats there isn’t asked for one', async () => {
    const { app, service, find } = await openApp('/locations', 'solmasa-delivery');
    // Eating there is neither `loading` nor a way of fetching, so `startOrder` doesn't turn to the
    // address form.
    await service.startOrder(find('mercado'), true, dineIn);
    expect(place(app)).toMatchObject({ at: 'mercado', handoffType: dineIn });
    expect([dialogText(), app.inject(StartRulesService).lacksAddress(find('mercado'))]).toEqual(['', false]);
  });

  it('guests eat at a restaurant that doesn’t deliver', async () => {
    const { app, service, find } = await openApp('/locations', 'solmasa-delivery');
    // The guest hasn't chosen a way, and `isOnlyServed` holds for this restaurant, so `startOrder`
    // replaces `loading` with `dineIn`.
    await service.startOrder(find('noche'), true, loading);
    expect(place(app)).toMatchObject({ at: 'noche', handoffType: dineIn });
  });
});
