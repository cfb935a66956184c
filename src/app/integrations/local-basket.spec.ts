/*
 * Tests the basket that the browser keeps, at two levels. Some tests build LocalBasketService
 * directly on the kept TastyIgniter basket and check prices, times and handoff types. The others
 * start the whole app for a brand, dispatch store actions and look at the resulting order, mostly
 * once for each of two vendors. The tests of duplicated tabs depend on what is in sessionStorage
 * and in the remembered list of ordered baskets, so the order of their steps matters.
 */
import { EnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import {
  AddToOrder,
  InitializeOrder,
  RemoveFromOrder,
  SetOrCreateOrder,
  SetPreviousOrder,
  SubmitPayment,
  ValidateOrder,
} from '@app/actions/order.actions';
import { failureText } from '@app/core/messages/failure-text';
import { LocationService } from '@app/core/providers/location.service';
import { remembered } from '@app/core/storage/remembered';
import { toOrderItemModifier } from '@app/core/utility/order-item';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { MoveRefused } from '@app/store/order/basket-errors';
import { addProduct, chooseProduct, run, startOrder, typedCard } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { answerNext } from '@testing/answer-next';
import { meanwhile } from '@testing/tell-backend';
import { firstValueFrom, of, throwError } from 'rxjs';
import { LocalBasketService } from './local-basket.service';

/**
 * The service calls inject() in its field initialisers, so it must be built inside an injection
 * context. The basket has been started for pickup when this returns.
 */
async function startBasket(path = '/') {
  const app = await startApp({ brand: 'brinworth-tastyigniter', path });
  const basket = runInInjectionContext(
    app.inject(EnvironmentInjector),
    () => new LocalBasketService(remembered.tastyIgniterBasket),
  );
  // A fixed lead time makes the earliest ready time predictable for the test of 'asap'.
  const location = { ...(await restaurant(app)), orderLeadTime: 20 };
  await firstValueFrom(basket.startOrder(location, HandoffType.pickup));
  return { basket, location };
}

async function restaurant(app: Awaited<ReturnType<typeof startApp>>) {
  const provider = await firstValueFrom(app.inject(LocationService).getService());
  return firstValueFrom(provider!.getLocation('101'));
}

/**
 * Without baseCents, totalCents counts as the price of one unit before options. The cheese has
 * quantity 3 to show that it is still charged once. As there are options, addToOrder needn't ask
 * the menu for default ones.
 */
const burger = {
  orderItemID: null,
  productID: '1',
  name: 'Burger',
  quantity: 2,
  totalCents: 500,
  options: [
    { name: 'Cheese', addedCents: 50, quantity: 3 },
    { name: 'No onions', addedCents: 0, quantity: 1 },
  ],
} as OrderItem;

it('charges each unit with its options once, however often the line is changed', async () => {
  const { basket } = await startBasket();

  // One unit costs 500 + 50 + 0 = 550, and two cost 1100.
  const added = await firstValueFrom(basket.addToOrder(burger));
  expect(added.items[0]).toMatchObject({ baseCents: 500, totalCents: 1100 });
  expect(added).toMatchObject({ subTotalCents: 1100, totalCents: 1100 });

  // The line now has baseCents 500, so the price is 550 × 3 = 1650. Starting from its total of
  // 1100 instead would count quantity and options twice.
  const twice = await firstValueFrom(basket.updateBasketItem(added.items[0], 3));
  expect(twice.items[0]).toMatchObject({ baseCents: 500, totalCents: 1650, quantity: 3 });

  // In floating point, 2.3 * 100 is slightly below 230, so setTip has to round.
  const tipped = await firstValueFrom(basket.setTip(2.3));
  expect(tipped).toMatchObject({ subTotalCents: 1650, tipCents: 230, totalCents: 1880 });
  // The tip is kept apart from the kept total and added when the basket is read. It therefore
  // counts once here, however many changes came before.
  const two = await firstValueFrom(basket.addToOrder(burger));
  expect(two.totalCents).toBe(1650 + 1100 + 230);

  const emptied = await firstValueFrom(basket.removeFromOrder(two.items[0]));
  expect(emptied.items.map(({ orderItemID }) => orderItemID)).toEqual([two.items[1].orderItemID]);
  expect(emptied.totalCents).toBe(1100 + 230);
});

it('answers times that are still times after a reload', async () => {
  const { basket, location } = await startBasket();
  const time = new Date('2027-01-01T18:30:00Z');

  // Each answer is read back from storage after it was written, so this also checks that dates
  // survive being stored.
  const order = await firstValueFrom(basket.setTimePreference(time));
  expect(order).toMatchObject({ isASAP: false, orderReadyTimestamp: time });
  expect(order.location.pickupHours).toEqual(location.pickupHours);

  const soon = await firstValueFrom(basket.setTimePreference('asap'));
  expect(soon.isASAP).toBe(true);
  // One minute less than the lead time of 20 leaves room for the time that the test itself takes.
  expect(soon.orderReadyTimestamp!.getTime()).toBeGreaterThan(Date.now() + 19 * 60_000);
});

it('begins anew at another restaurant, and ends when it is cleared', async () => {
  const { basket, location } = await startBasket();
  await firstValueFrom(basket.setHandoffType(HandoffType.curbside));
  await firstValueFrom(basket.addToOrder(burger));

  // transferBasket takes over the handoff type of the old basket but not its items.
  const moved = await firstValueFrom(basket.transferBasket({ ...location, locationID: '102' }));
  expect(moved).toMatchObject({ items: [], handoffType: HandoffType.curbside, totalCents: 0 });

  await firstValueFrom(basket.clearOrder());
  expect(await firstValueFrom(basket.getCurrentOrder())).toBeNull();
  // Changes need a kept basket, so after clearing they fail instead of quietly beginning a new
  // one.
  await expect(firstValueFrom(basket.setTip(1))).rejects.toThrow('Please start an order first.');
});

it('stays a dine-in order at a table', async () => {
  const { basket } = await startBasket('/?mode=tableside&location=101&tablenumber=5');
  // In tableside mode, setHandoffType replaces whatever type it is given with dineIn.
  const order = await firstValueFrom(basket.setHandoffType(HandoffType.pickup));
  expect(order.handoffType).toBe(HandoffType.dineIn);
});

it.each(['brinworth-itwercs', 'brinworth-tastyigniter'])(
  'gives a product that comes without options its default ones (%s)',
  async (brand) => {
    const app = await startApp({ brand });
    await startOrder(app);
    const item = await chooseProduct(app, 'Build Your Own Flatbread');

    // Empty options make addToOrder look the product up and take its default ones, whose price is
    // part of the total expected below.
    const { order } = await run(app, new AddToOrder({ ...item, options: [] }));

    expect(order.order!.items[0].options[0].name).toBe('For one, 10 inch');
    expect(order.order!.totalCents).toBe(1195);
  },
);

describe.each([
  ['brinworth-itwercs', ['mill-yard']],
  // The second one takes no cash.
  ['brinworth-tastyigniter', ['mill-yard', 'lakeside']],
])('a restaurant that takes no orders online (%s)', (brand, restaurants) => {
  it.each(restaurants)('says so at the start: %s', async (restaurant) => {
    const app = await startApp({ brand });
    const start = new SetOrCreateOrder(restaurant, HandoffType.pickup);
    await expect(run(app, start)).rejects.toThrow("doesn't take orders online at the moment.");
    expect(await firstValueFrom(app.inject(LocationService).find(restaurant))).toMatchObject({
      isLive: false,
    });

    // The same refusal with an order already begun. The new basket is refused before anything is
    // stored, so the one at 101 must survive.
    await startOrder(app);
    await expect(run(app, start)).rejects.toThrow("doesn't take orders online at the moment.");
    expect(app.store.snapshot.order.order!.location.locationID).toBe('101');
  });

  it('takes orders at its kiosks', async () => {
    // In kiosk mode, a location that isn't live is accepted too.
    const app = await startApp({ brand, path: '/?mode=kiosk&location=105&kiosknumber=1' });
    expect(await startOrder(app, { locationID: '105' })).toMatchObject({ items: [] });
  });
});

it.each(['brinworth-itwercs', 'brinworth-tastyigniter'])(
  'stays full until the guest decides to start over elsewhere (%s)',
  async (brand) => {
    const app = await startApp({ brand });
    await startOrder(app);
    await addProduct(app);
    const move = run(app, new SetOrCreateOrder('old-market', HandoffType.pickup));
    await expect(move).rejects.toBeInstanceOf(MoveRefused);
    // Reads the basket again after the refused move. In toMatchObject, `[{}]` stands for exactly
    // one item with any content.
    const { order } = await run(app, new InitializeOrder(null));
    expect(order.order).toMatchObject({ location: { locationID: '101' }, items: [{}] });
  },
);

/**
 * Pays and gives the order that was placed. `agreed` is the order as the guest last saw it, for
 * the tests in which prices may change before payment.
 */
const pay = async (app: TestApp, agreed?: Order) => {
  const payment = new SubmitPayment(typedCard, null, null, false, 'sample-1111-tabs', agreed);
  return (await run(app, payment)).order.previousOrder!;
};

describe.each(['brinworth-itwercs', 'brinworth-tastyigniter'])('a tab that was duplicated (%s)', (brand) => {
  /** Places the order in one tab, and answers the other one. */
  async function payInOtherTab() {
    const other = await startApp({ brand });
    await startOrder(other);
    await addProduct(other);
    await run(other, new ValidateOrder());
    // Copied after validation but before payment, so the copy holds the same basketKey in a basket
    // that isn't placed yet.
    const copy = { ...sessionStorage };
    const placed = await pay(other);

    // The first app has to go before another can start. Only sessionStorage is put back to the
    // earlier state; what the first tab noted elsewhere about its placed basket stays.
    TestBed.resetTestingModule();
    sessionStorage.clear();
    Object.assign(sessionStorage, copy);
    const app = await startApp({ brand });
    const { order } = await run(app, new InitializeOrder(null));
    // Reading a placed basket is still allowed, as getCurrentOrder doesn't check for that. Only
    // changes to it fail.
    expect(order.order).toMatchObject({ items: [{ name: 'The Brinworth' }] });
    return { app, placed };
  }

  it('finds the order of the other tab and charges nothing, but takes a new one', async () => {
    const { app, placed } = await payInOtherTab();
    // The spy starts after the other tab has paid, so it records only the requests of this one.
    // They still go through.
    const requests = vi.spyOn(globalThis, 'fetch');

    const { orderID, handoffType, totalCents } = placed;
    expect(await pay(app)).toMatchObject({ orderID, handoffType, totalCents });
    const asked = requests.mock.calls.map(([address, init]) => `${init?.method} ${address}`);
    // Covers the calls of both vendors that would reserve money or place an order.
    expect(asked.filter((call) => /preauth|submit|POST .*orders$/.test(call))).toEqual([]);

    await startOrder(app);
    await addProduct(app);
    await run(app, new ValidateOrder());
    expect((await pay(app)).orderID).not.toBe(orderID);
  });

  it('takes a new order if its basket was emptied before the other tab placed it', async () => {
    const app = await startApp({ brand });
    const { basketKey } = await startOrder(app);
    const { items } = await addProduct(app);
    // Removing the last item gives the basket a new basketKey, which the key noted in the next
    // step no longer matches. Otherwise the later order would be taken for order 7.
    await run(app, new RemoveFromOrder(items[0]));
    remembered.orderedBaskets.set([{ basketKey: basketKey!, orderID: '7' }]);
    await addProduct(app);
    await run(app, new ValidateOrder());
    expect((await pay(app)).orderID).not.toBe('7');
  });

  it('leads to the receipt when the guest changes the basket or presses the button', async () => {
    const { app, placed } = await payInOtherTab();
    await expect(run(app, new ValidateOrder())).rejects.toThrow('Your order has already been placed.');
    // The navigation may finish after the action has failed, so the address is polled.
    await vi.waitFor(() => expect(app.inject(Router).url).toBe(`/checkout/confirmation/${placed.orderID}`));
  });
});

it('notices that the restaurant has closed since the order was begun', async () => {
  const { basket, location } = await startBasket();
  const closed = { ...location, isOpen: false };
  const order = await firstValueFrom(basket.makeSoon(() => of(closed)));
  expect(order).toMatchObject({ isASAP: true, location: { isOpen: false } });
  // When the lookup fails, makeSoon falls back on the kept location, which is the closed one from
  // the step before.
  const kept = await firstValueFrom(basket.makeSoon(() => throwError(() => new Error('Lost'))));
  expect(kept.location.isOpen).toBe(false);
});

describe.each(['brinworth-itwercs', 'brinworth-tastyigniter'])('a menu that has changed (%s)', (brand) => {
  /** Presses "Send Order". */
  const order = (app: TestApp) => {
    // Taken before ValidateOrder, which may change the prices, so that payment can compare with
    // what the guest saw.
    const agreed = app.store.snapshot.order.order!;
    // Resolves to null on success and to the message for the guest on failure. If validation
    // fails, nothing is paid.
    return run(app, new ValidateOrder())
      .then(() => pay(app, agreed))
      .then(() => null, failureText);
  };

  async function fillBasket() {
    const app = await startApp({ brand });
    await startOrder(app);
    await addProduct(app);
    // Both of its groups have the same sides.
    const ribs = await chooseProduct(app, 'Half Rack of Ribs');
    // Takes the second option of each group. With the same sides in both groups, a name alone
    // doesn't tell which group a choice belongs to.
    const sides = app.store.snapshot.menu.selectedProduct!.optionGroups!.map(({ options }) => options[1]);
    await run(app, new AddToOrder({ ...ribs, options: sides.map(toOrderItemModifier) }));
    return (await run(app, new ValidateOrder())) && app;
  }

  it.each([
    ['', null],
    [', also if the old dishes are refused without a word', 404],
  ])('doesn’t stop an order of which guests see no change%s', async (_case, status) => {
    const app = await fillBasket();
    const { items, totalCents } = app.store.snapshot.order.order!;
    await meanwhile('publish-menu', { brand });
    // Without a status, the refusal comes from the backend itself, whose menu has just changed.
    // With 404, the next matching request gets that answer instead.
    if (status) await answerNext({ call: 'POST .*/(orders|calculate)$', status });

    expect(await order(app)).toBeNull();

    const { orderID } = app.store.snapshot.order.previousOrder!;
    // Loads the order by its id, to compare the dishes, options and total with those from before
    // the menu changed.
    const { previousOrder } = (await run(app, new SetPreviousOrder(orderID))).order;
    const namesOf = ({ name, options }: OrderItem) => [name, ...options.map((option) => option.name)];
    expect(previousOrder!.items.map(namesOf)).toEqual(items.map(namesOf));
    expect(previousOrder).toMatchObject({ totalCents });
  });

  it.each([
    ['names a dish that is gone', '/(menus|screens)', 200, '“The Brinworth” is no longer on the menu'],
    ['says why if the menu can’t be read', '/(menus|screens)', 503, 'This product is not on the menu'],
  ])('%s', async (_case, menu, status, text) => {
    const app = await fillBasket();
    await meanwhile('publish-menu', { brand });
    // An empty menu in the form that each vendor uses. With status 200 no dish is found, so the
    // first line of the basket is named. With 503 the menu can't be read, and the original refusal
    // is shown.
    const body = brand.endsWith('itwercs') ? [] : { data: [] };
    await answerNext({ call: `GET .*${menu}`, status, body, count: 2 });
    expect(await order(app)).toContain(text);
  });

  it('isn’t taken for the reason of a refusal if nothing of the basket has changed', async () => {
    const app = await fillBasket();
    const text = 'The kitchen has closed.';
    // The text stands under both spellings of the key, so one body serves both brands.
    const body = { message: text, Message: text };
    // Sent again, the order would be taken.
    await answerNext({ call: 'POST .*/(orders|calculate)$', status: 422, body });
    // The menu gives the same lines as the basket, so renew passes the refusal on instead of
    // changing anything.
    expect(await order(app)).toBe(text);
  });

  it('shows another price before the guest pays it', async () => {
    const app = await fillBasket();
    await meanwhile('raise-price', { brand });
    await meanwhile('publish-menu', { brand });

    // The wording depends on where the new price is noticed, so either message will do.
    expect(await order(app)).toMatch(/another price now|has changed in the meantime/);

    const { items, totalCents } = app.store.snapshot.order.order!;
    expect(items[0]).toMatchObject({ name: 'The Brinworth', totalCents: 1595 });
    // The failed try has left the new price in the basket. The second one agrees to that price and
    // goes through.
    expect(await order(app)).toBeNull();
    expect(app.store.snapshot.order.previousOrder).toMatchObject({ totalCents });
  });
});
