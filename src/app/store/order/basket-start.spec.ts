/*
 * Sends order actions through a started app and checks which basket the store holds afterwards:
 * the one of the last visit, a moved one, a new one or none. A test usually starts the app, fills
 * a basket, arranges refusals with `answerNext`, runs the action and compares `place(app)`.
 * Refusals have to be arranged before the action, or before `startApp` when the start itself is to
 * meet them. Resetting the test module and starting again stands for a reload: the store is new,
 * while the browser's storage stays.
 */
import { TestBed } from '@angular/core/testing';
import { HandoffType, isSent } from '@app/records/handoff-type';
import {
  AddToOrder,
  ClearOrder,
  InitializeOrder,
  SetCustomField,
  SetOrCreateOrder,
  StartOrderForDelivery,
  SubmitPayment,
} from '@app/actions/order.actions';
import { SignIn } from '@app/actions/user.actions';
import { remembered } from '@app/core/storage/remembered';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { toOloRestaurant } from '@sample-backend/vendors/olo/olo-restaurant';
import { answerNext } from '@testing/answer-next';
import { joinAnasOrder } from '@testing/joined-group';
import {
  addProduct,
  chooseProduct,
  home,
  oldMarket,
  readAgain,
  riverside,
  run,
  startOrder,
  typedCard,
  unreadBasket,
} from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { toasts } from '@testing/toasts';
import { MoveRefused } from './basket-errors';

const { pickup, curbside, delivery, dineIn, dispatch, driveThru } = HandoffType;

/** Has drivers of its own, and couriers. */
const tramDepot = '107';

/**
 * Reduces the order to what the tests compare. The address counts only where the handoff is sent,
 * so one that is left on a pickup basket shows as undefined and doesn't spoil a comparison.
 * Without an order the destructuring throws, so tests that expect no basket look at the store
 * instead.
 */
const place = (app: TestApp) => {
  const { location, handoffType, deliveryAddress, items } = app.store.snapshot.order.order!;
  return {
    at: location.locationID,
    handoffType,
    address: isSent(handoffType) ? deliveryAddress?.address1 : undefined,
    items: items.map(({ name }) => name),
  };
};

it('finds the basket of the last visit', async () => {
  const before = await startApp();
  await startOrder(before);
  const basket = await addProduct(before);

  // Destroys the injector with its store. What the next app knows of the basket must come from
  // storage and from the vendor.
  TestBed.resetTestingModule();
  const app = await startApp();

  expect(app.store.snapshot.order.order).toEqual(readAgain(basket));
  expect(app.store.snapshot.menu.menu?.menuID).toBe(riverside);
  // Clearing must reach what is remembered as well. If only the store were emptied, the following
  // InitializeOrder would bring the basket back.
  await run(app, new ClearOrder());
  await run(app, new InitializeOrder(null));
  expect(app.store.snapshot.order.order).toBeNull();
});

it('goes on with the basket when the vendor has forgotten its group, and without one when it is gone, too', async () => {
  const app = await startApp();
  const { orderID } = await startOrder(app);
  // Only the group's id is spoilt here. The basket's own id is still good, so the same `orderID`
  // has to come back with `groupOrder` null.
  sessionStorage.setItem('OLOGroupGuid', 'gone');
  await run(app, new InitializeOrder(null));
  expect(app.store.snapshot.order).toMatchObject({ order: { orderID }, groupOrder: null });

  // Now neither id leads anywhere, and the action has to end with no basket instead of failing.
  sessionStorage.setItem('OLOBasketGuid', 'gone');
  await run(app, new InitializeOrder(null));
  expect(app.store.snapshot.order.order).toBeNull();
  // The useless ids must not stand in the way of a new basket either.
  await run(app, new SetOrCreateOrder(riverside, pickup));
  expect(place(app)).toMatchObject({ at: riverside });
});

it.each([404, 401])(
  'keeps a friend from the group’s basket while its group is refused with %i',
  async (status) => {
    const { app } = await joinAnasOrder();
    const { orderID } = app.store.snapshot.order.order!;
    unreadBasket(app);
    hurryTimers();
    // Has to be arranged after joining, which needs the group itself. Three refusals are enough
    // for the first InitializeOrder to end without a basket, and they don't keep the second from
    // getting the group.
    await answerNext({ call: 'GET .*/grouporders/', status, body: {}, count: 3 });

    await run(app, new InitializeOrder(null));
    // Unlike the guest's own basket in the test before, this one isn't shown without its group:
    // the friend would otherwise hold an order that belongs to the host.
    expect(app.store.snapshot.order.order).toBeNull();
    await run(app, new InitializeOrder(null));
    // The refusal must not have made the app forget the ids, since basket and group come back
    // together.
    expect(app.store.snapshot.order).toMatchObject({
      order: { orderID },
      groupOrder: { order: { orderID } },
    });
  },
);

it.each([
  ['the basket can’t be read at first', 'GET .*/baskets/[^/]+$', 503],
  ['the restaurant, which is read beside it, is refused', 'restaurants/101$', 400],
  ['the ways to pay, which are read beside it, are refused', 'billingschemes', 404],
])('doesn’t give up the basket when %s', async (_case, call, status) => {
  const before = await startApp();
  await startOrder(before);
  const { orderID, items } = await addProduct(before);

  TestBed.resetTestingModule();
  // Arranged between the two apps, as the second one reads the basket while it starts. The pattern
  // for the basket ends in `[^/]+$`, so it matches the basket itself and none of the addresses
  // below it.
  await answerNext({ call, status });
  const app = await startApp();

  expect(app.store.snapshot.order.order).toMatchObject({ orderID, items });
});

it.each([
  ['brinworth', 'restaurants/101$', { num: 200, message: 'Unknown.' }],
  ['brinworth-novadine', 'stores(/101)?$', { error: 'Unknown.' }],
  ['brinworth', 'restaurants/101$', {}],
  ['brinworth-novadine', 'stores(/101)?$', {}],
])(
  'goes on without a basket whose restaurant is gone, so that guests can order elsewhere: %s',
  async (brand, call, body) => {
    const before = await startApp({ brand });
    await startOrder(before);
    await addProduct(before);
    // The brands keep their basket under different keys, so either one counts. Of the four rows
    // only the first has `num` in its body, and only there must the id be forgotten. The other
    // three expect it to be kept.
    const remembers = () => !!(remembered.oloBasketID.get() ?? remembered.novadineOrderID.get());

    TestBed.resetTestingModule();
    hurryTimers();
    // A count this high makes the refusal outlast any repeated reading during the start.
    await answerNext({ call, status: 404, body, count: 99 });
    const app = await startApp({ brand });
    expect(app.store.snapshot.order.order).toBeNull();
    // Without the vendor's words it may only be out of reach. With a 404, NovaDine has none.
    expect(remembers()).toBe(!('num' in body));

    // Works whether or not the old id is still remembered. The new basket is empty, so nothing was
    // carried over from the unreachable restaurant.
    await run(app, new SetOrCreateOrder(oldMarket, pickup));
    expect(place(app)).toMatchObject({ at: oldMarket, items: [] });
  },
);

it('begins a basket once, and doesn’t read it again, when the guest answers while it begins', async () => {
  const app = await startApp();
  // Without an implementation of its own the spy only records, and the requests still go out.
  const requests = vi.spyOn(globalThis, 'fetch');
  const start = new SetOrCreateOrder('riverside', pickup);
  // Both are sent off before either has ended. The second notes that there is no basket yet, then
  // waits for its turn and finds the one that the first has begun. It can use that one as it
  // stands, and only changes its handoff to curbside.
  await Promise.all([run(app, start), run(app, new SetOrCreateOrder('riverside', curbside))]);
  expect(place(app)).toMatchObject({ at: riverside, handoffType: curbside });

  // Puts method and address into one string, such as `POST …/baskets/create`, so that one pattern
  // can test both.
  const asked = requests.mock.calls.map(([address, init]) => `${init?.method} ${address}`);
  const about = (call: RegExp) => asked.filter((request) => call.test(request));
  expect(about(/POST .*baskets\/create/)).toHaveLength(1);
  // The pattern ends after the id, so reads of things below the basket would not count.
  expect(about(/GET .*baskets\/[^/]+$/)).toEqual([]);
});

it('knows a member’s name for group orders before there is a basket', async () => {
  const app = await startApp();
  await run(app, new SignIn('ana+name@example.com', 'sample-password'));
  // Signing in sets off more work than its own action, and the name may be stored only after that.
  await app.settled();
  expect(sessionStorage.getItem('guestName')).toBe('Ana Lee');
});

it('ends at once for a brand that takes no orders', async () => {
  // Has to come before the start, which asks for this setup. The count covers repeated questions.
  await answerNext({
    call: 'vendor_setup',
    status: 200,
    body: { data: { order_provider: 'none', user_provider: 'none' } },
    count: 9,
  });
  const app = await startApp();
  // The action has to complete, not just do nothing, because `run` is awaited and the test would
  // hang otherwise.
  await run(app, new InitializeOrder(null));
  expect(app.store.snapshot.order.order).toBeNull();
});

describe('Set or Create Order', () => {
  const table = '/?mode=tableside&location=101&tablenumber=5';

  it.each([
    ['without a basket, the restaurant decides on the handoff', '/', riverside, curbside, pickup],
    ['also for one without a counter, named by its slug', '/', 'northgate', pickup, curbside],
    ['tables are served', table, riverside, pickup, dineIn],
  ])('%s', async (_case, path, location, asked, handoffType) => {
    const app = await startApp({ path });
    // With no basket yet, only dine-in counts as a choice. In the first row the guest asks for
    // curbside, this is taken as pickup, and the restaurant has pickup. In the second row pickup
    // isn't to be had and becomes curbside. In the third the table in the address makes it
    // dine-in.
    await run(app, new SetOrCreateOrder(location, asked));
    expect(place(app)).toMatchObject({ handoffType });
    // The guest may have picked the handoff while the basket was being created.
    await run(app, new SetOrCreateOrder(location, pickup));
    // This time there is a basket, so the action goes through a move. Asking for pickup must leave
    // curbside in the second row and dine-in in the third, because the restaurant or the table
    // still decides.
    expect(place(app)).toMatchObject({ handoffType });
  });

  it('takes the window where there is nothing else', async () => {
    const northgate = brinworth.restaurants.find(({ id }) => id === 103)!;
    // A copy of the sample restaurant that is left with a single handoff, so neither curbside nor
    // pickup can be met.
    const body = toOloRestaurant({ ...northgate, handoffs: ['drivethru'] });
    // The restaurant is read more than once, for the start and for the later change, and has to
    // look the same each time.
    await answerNext({ call: 'restaurants/103$', status: 200, body, count: 99 });
    const app = await startApp();
    await startOrder(app, { locationID: '103', handoffType: curbside });

    await run(app, new SetOrCreateOrder('103', pickup));
    expect(place(app)).toMatchObject({ at: '103', handoffType: driveThru });
  });

  it.each(['brinworth', 'brinworth-novadine'])('%s changes the handoff, and moves baskets', async (brand) => {
    const app = await startApp({ brand });
    await startOrder(app);
    await addProduct(app);

    // The slug names the restaurant where the basket already is. It must end up with the same id
    // and its dish, and only the handoff differs.
    await run(app, new SetOrCreateOrder('riverside', curbside));
    expect(place(app)).toMatchObject({ at: riverside, handoffType: curbside, items: ['The Brinworth'] });

    await run(app, new SetOrCreateOrder(oldMarket, pickup));
    expect(place(app)).toMatchObject({ at: oldMarket, handoffType: pickup, items: ['The Brinworth'] });

    // This restaurant has no counter, so the pickup that was asked for becomes curbside in a moved
    // basket, too.
    await run(app, new SetOrCreateOrder('northgate', pickup));
    expect(place(app)).toMatchObject({ handoffType: curbside, items: ['The Brinworth'] });
  });

  it.each([
    ['a delivery goes by courier', delivery, oldMarket, dispatch],
    ['a courier’s order is delivered', dispatch, riverside, delivery],
    ['what can’t be sent is picked up', delivery, '103', curbside],
    ['there is no curbside', curbside, oldMarket, pickup],
    ['no courier goes there', delivery, oldMarket, pickup, 'dispatchaddress'],
  ])('gives a moved basket a handoff that the restaurant has: %s', async (...row) => {
    // `refused` is set in the last row only, and undefined in the others.
    const [, before, to, after, refused] = row;
    const app = await startApp();
    // The basket must begin somewhere else, or there would be no move. For a move to riverside it
    // begins at oldMarket, which also has the couriers that this row starts with.
    const locationID = to === riverside ? oldMarket : riverside;
    await startOrder(app, { locationID, handoffType: before, address: home });
    await addProduct(app);
    // The restaurant does have couriers, but the vendor refuses this address for them. The basket
    // must still arrive, as a pickup.
    if (refused) await answerNext({ call: refused, status: 400, body: { num: 200, message: 'Not there.' } });

    // Asks for the handoff that the basket already has, so a different one afterwards is the
    // restaurant's doing.
    await run(app, new SetOrCreateOrder(to, before));
    expect(place(app)).toMatchObject({ at: to, handoffType: after, items: ['The Brinworth'] });
    if (isSent(after)) expect(place(app).address).toBe(home.address1);
    // The message is for guests who lose a delivery. Delivery to curbside and delivery to pickup
    // show it. Delivery to courier, courier to delivery, and curbside to pickup don't.
    expect(toasts()).toEqual(isSent(before) && !isSent(after) ? ['Delivery not available'] : []);
  });

  it.each([
    ['for the curb', curbside, curbside, []],
    ['for a delivery', delivery, pickup, ['Delivery not available']],
  ])('leaves an empty basket behind that can’t be moved, before anything is added: %s', async (...row) => {
    const [, before, after, messages] = row;
    const app = await startApp();
    await startOrder(app, { handoffType: before, address: home });
    // Only chosen, not added. The basket has to be empty when the move is refused, since a filled
    // one isn't given up without the guest.
    const item = await chooseProduct(app);
    // Adding has to wait until the move is settled. If it went first, the dish would land in the
    // old basket, which would then no longer be free to leave.
    await Promise.all([run(app, new SetOrCreateOrder('lakeside', before)), run(app, new AddToOrder(item))]);
    // The new basket follows the handoff that was asked for, so curbside stays. A delivery becomes
    // a pickup, because a basket that is started this way has no address yet.
    expect(place(app)).toMatchObject({ at: '106', handoffType: after, items: ['The Brinworth'] });
    expect(toasts()).toEqual(messages);
  });

  it('keeps a full basket that can’t be moved, whatever the reason', async () => {
    const app = await startApp();
    await startOrder(app);
    await addProduct(app);
    await answerNext({ call: 'transfer', status: 400, body: { code: 9, num: 9, message: 'No.' } });

    await expect(run(app, new SetOrCreateOrder(oldMarket, dineIn))).rejects.toThrow('Error');

    expect(place(app)).toMatchObject({ at: riverside, handoffType: pickup });
    // Reads the basket from the vendor again. This shows that restaurant and handoff are unchanged
    // there as well, and not just in the store.
    await run(app, new InitializeOrder(null));
    expect(place(app)).toMatchObject({ at: riverside, handoffType: pickup });
  });
});

describe('Start Order for Delivery', () => {
  const deliver = (app: TestApp, locationID: string, handoffType: HandoffType, address = home) =>
    run(app, new StartOrderForDelivery(locationID, handoffType, address));

  // Differs from `home` in the street line alone, which is the part that `place` reports. A test
  // can thus tell which of the two addresses the basket has.
  const canalSteps = { ...home, address1: '12 Canal Steps' };
  /** Comes after the address was taken. */
  const noCouriers = {
    call: 'deliverymode',
    status: 400,
    body: { num: 200, message: 'No couriers now.' },
  };

  it('moves the basket to a restaurant that delivers', async () => {
    const app = await startApp();
    await startOrder(app);
    await addProduct(app);

    await deliver(app, oldMarket, dispatch);

    // Compared with `toEqual`, so restaurant, handoff, address and dishes have to be right all at
    // once.
    expect(place(app)).toEqual({
      at: oldMarket,
      handoffType: dispatch,
      address: home.address1,
      items: ['The Brinworth'],
    });
  });

  it.each([
    ['a pickup basket', pickup, undefined],
    ['a delivery basket', delivery, home],
  ])('puts %s back when nobody delivers to the address', async (_case, handoffType, address) => {
    const app = await startApp();
    await startOrder(app, { handoffType, address });
    await addProduct(app);
    // Taken before the attempt, to be compared as a whole afterwards.
    const before = place(app);

    const lost = { ...home, address1: '3 Lost Courier Lane' };
    await expect(deliver(app, oldMarket, dispatch, lost)).rejects.toMatchObject({
      error: { message: expect.stringContaining('no delivery services') },
    });

    // The restaurant was to change, too, so the basket has to go back there with its dish and its
    // handoff. For the delivery basket this includes the former address.
    expect(place(app)).toEqual(before);
  });

  it.each([
    ['a pickup', oldMarket, pickup, undefined],
    ['a delivery by its own drivers', tramDepot, delivery, home],
  ])(
    'gives %s to a courier at the third press, although the vendor has taken only the address before',
    async (...row) => {
      const [, locationID, handoffType, address] = row;
      const app = await startApp();
      hurryTimers();
      await startOrder(app, { locationID, handoffType, address });
      await addProduct(app);
      const before = place(app);
      // The restaurant stays the same, so only address and handoff are to change.
      const change = () => deliver(app, locationID, dispatch, canalSteps);

      // The first press gets as far as the address and fails at the courier.
      await answerNext(noCouriers);
      await expect(change()).rejects.toMatchObject({ error: noCouriers.body });
      // Read anew, the basket must still look as it did before, with the old handoff and, for the
      // delivery, the old address.
      await run(app, new InitializeOrder(null));
      expect(place(app)).toEqual(before);
      // The second press ends without a usable answer, so the guest sees the failure and has to
      // press again.
      await answerNext({ call: 'deliverymode', status: 504 });
      await expect(change()).rejects.toMatchObject({ status: 504 });
      // Nothing is refused now. The two half-finished attempts must not lead the app to think that
      // there is nothing left to send.
      await change();
      expect(place(app)).toMatchObject({ handoffType: dispatch, address: canalSteps.address1 });
    },
  );

  it('sends a courier’s address once more if the answer is lost', async () => {
    const app = await startApp();
    hurryTimers();
    const lost = { call: 'PUT .*dispatchaddress', status: 504 };
    // The first loss falls into the start of a basket. The start has to succeed all the same,
    // which it can only do by sending the address a second time.
    await answerNext(lost);
    await startOrder(app, { locationID: oldMarket, handoffType: dispatch, address: home });
    expect(place(app)).toMatchObject({ handoffType: dispatch, address: home.address1 });

    // Back to pickup, so that the next step really has to hand the order to a courier again.
    await run(app, new SetOrCreateOrder(oldMarket, pickup));
    // The second loss falls into the change of an existing basket, the other way by which an
    // address is sent.
    await answerNext(lost);
    await deliver(app, oldMarket, dispatch, canalSteps);
    expect(place(app)).toMatchObject({ handoffType: dispatch, address: canalSteps.address1 });
  });

  it('lets a pickup be paid that has got an address, but no courier', async () => {
    const app = await startApp();
    await startOrder(app, { locationID: oldMarket });
    const { totalCents, customFields } = await addProduct(app);
    await run(app, new SetCustomField(customFields![0].id, 'No'));
    // Leaves the basket in between: the vendor has the new address, while the handoff is still
    // pickup.
    await answerNext(noCouriers);
    await expect(deliver(app, oldMarket, dispatch, canalSteps)).rejects.toThrow();

    // Pays the total from before the failed attempt, so that attempt must not have added anything
    // to it, such as a fee.
    const { order } = await run(app, new SubmitPayment(typedCard, '', totalCents, false, null));
    expect(order.previousOrder).toMatchObject({ handoffType: pickup, totalCents });
  });

  it('lets the guest decide about a filled basket that can’t move there', async () => {
    const app = await startApp();
    await startOrder(app);
    // Two refusals, as both deliveries below ask for a move: the first with an empty basket, the
    // second with a filled one.
    await answerNext({ call: 'transfer', status: 400, count: 2 });

    // Nothing would be lost with the empty basket, so the app starts another one at the chosen
    // restaurant without asking.
    await deliver(app, oldMarket, dispatch);
    expect(place(app)).toMatchObject({ at: oldMarket, handoffType: dispatch, items: [] });

    await addProduct(app);
    // The kind of error matters here. It tells the caller that the move itself was refused, so
    // that the guest can be asked whether to give up the dish.
    await expect(deliver(app, riverside, delivery)).rejects.toBeInstanceOf(MoveRefused);
    expect(place(app)).toMatchObject({ at: oldMarket, handoffType: dispatch, items: ['The Brinworth'] });
  });

  it.each([429, 504])('keeps the basket when the vendor answers the move with %i', async (status) => {
    const app = await startApp();
    hurryTimers();
    await startOrder(app);
    // The basket is empty and could be replaced if the move were refused. But neither status says
    // that it can't move: one asks to slow down, the other leaves the outcome open. So the action
    // fails and the basket stays where it is.
    await answerNext({ call: 'transfer', status });

    await expect(deliver(app, oldMarket, dispatch)).rejects.toThrow();

    expect(place(app)).toMatchObject({ at: riverside, handoffType: pickup });
  });
});
