/*
 * Runs the app against a test backend and follows guests and members through ordering at a
 * TastyIgniter restaurant. Most tests dispatch actions or use the helpers for orders, then look at
 * the resulting state, so the services and mappings are tested together. Single answers are
 * replaced with answerNext, or the connection is disturbed with TroubledBackend, to reach the
 * failures around placing and confirming. Where time matters, only the clock is moved.
 */
import { SetCategory } from '@app/actions/menu.actions';
import {
  InitializeOrder,
  ReorderPastOrder,
  SetOrderReadyTime,
  SetPreviousOrder,
  UpdateOrderItem,
} from '@app/actions/order.actions';
import { SetPastOrders, SignIn } from '@app/actions/user.actions';
import { HandoffType } from '@app/records/handoff-type';
import { OrderItemOption } from '@app/records/order-item';
import { answerNext } from '@testing/answer-next';
import { addProduct, cash, chooseProduct, placeOrder, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { firstValueFrom } from 'rxjs';
import { TastyIgniterAPIService } from './tastyigniter-api.service';
import { TastyIgniterProviderService } from './tastyigniter-provider.service';

const brand = 'brinworth-tastyigniter';

it('takes a guest from nothing to an order whose options reach the kitchen', async () => {
  const app = await startApp({ brand });
  await startOrder(app, { locationID: 'riverside' });
  const { items, totalCents: unitCents } = await addProduct(app);
  // Two of the same dish must cost exactly twice the price of one.
  const { order: basket } = (await run(app, new UpdateOrderItem(items[0], 2))).order;
  expect(basket).toMatchObject({ totalCents: 2 * unitCents, canTip: false });

  const placed = await placeOrder(app, cash);
  // An id of digits only is what marks an order as TastyIgniter's own when it is looked up later.
  expect(placed).toMatchObject({ orderID: expect.stringMatching(/^\d+$/), totalCents: 2 * unitCents });

  // Reads the placed order back, so the line has gone through the mapping in both directions. That
  // instructions are null shows that the option names were taken out of the comment again.
  const { previousOrder } = (await run(app, new SetPreviousOrder(placed.orderID))).order;
  const [line] = items;
  expect(previousOrder).toMatchObject({
    orderStatus: 'Received',
    totalCents: 2 * unitCents,
    location: { locationID: '101', name: 'Brinworth Riverside' },
    items: [
      {
        name: 'The Brinworth',
        quantity: 2,
        totalCents: 2 * unitCents,
        instructions: null,
        options: line.options.map(({ name, addedCents }) => ({ name, addedCents })),
      },
    ],
  });
  // With no options at all, the comparison above would hold for two empty lists and prove nothing.
  expect(line.options.length).toBeGreaterThan(0);
  // The guest was told the right time before.
  const [told, real] = [placed, previousOrder!].map((order) => order.orderReadyTimestamp!.getTime());
  // The times may differ by less than two minutes, as the order is sent with minutes at best and
  // the clock runs on during the test.
  expect(Math.abs(real - told)).toBeLessThan(120_000);
});

it('shows the receipt of a dish without options', async () => {
  const app = await startApp({ brand });
  await startOrder(app);
  await addProduct(app, 'Skillet Cornbread');
  const { orderID } = await placeOrder(app, cash);

  const { previousOrder } = (await run(app, new SetPreviousOrder(orderID))).order;
  // The receipt must have an empty list here, not a missing one.
  expect(previousOrder!.items).toMatchObject([{ name: 'Skillet Cornbread', options: [] }]);
});

it('asks for what must be chosen, and hides what the restaurant has turned off', async () => {
  const app = await startApp({ brand });
  await startOrder(app);
  const categories = app.store.snapshot.menu.menu!.categories;
  // A category that is turned off stays in the menu and is only marked as hidden.
  expect(categories.filter(({ isHidden }) => isHidden).map(({ name }) => name)).toEqual(['Kids']);

  await chooseProduct(app, 'Build Your Own Flatbread');
  // The size is the first group of options. Exactly one must be chosen, so the least and the most
  // are both 1.
  const [size] = app.store.snapshot.menu.selectedProduct!.optionGroups!;
  expect(size).toMatchObject({ mandatorySelection: true, minRequired: 1, maxAllowed: 1 });
});

it('sells a dish at its new price, also at a kiosk that runs for weeks', async () => {
  const app = await startApp({ brand });
  await startOrder(app);
  // This first look-up fills the cache, so the later one has an old price it could wrongly return.
  const { productID } = await chooseProduct(app);
  // A real answer serves as the template, so that only the price differs.
  const menus = await firstValueFrom(app.inject(TastyIgniterAPIService).getRestaurantMenu('101'));
  // The dish is changed inside the answer that is sent next. The price is in whole units, so 16
  // must show up as 1600 cents.
  menus.data.find(({ id }) => id === productID)!.attributes.menu_price = 16;
  await answerNext({ call: 'GET .*/menus', status: 200, body: menus, count: 2 });

  // Only Date is replaced, so timers and requests go on as usual. The clock jumps ahead by an
  // hour, beyond the maxAge of getProduct.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 3_600_000 });
  expect(await chooseProduct(app)).toMatchObject({ totalCents: 1600 });
});

it('reads a long menu page by page, each dish once, or not at all', async () => {
  const app = await startApp({ brand });
  const api = app.inject(TastyIgniterAPIService);
  const read = () => firstValueFrom(api.getRestaurantMenu('101'));
  // The whole menu is read first, both to check names from it and to take its last dish for the
  // made-up page below.
  const all = await read();
  const names = all.data.map(({ attributes }) => attributes.menu_name);
  expect(names).toEqual(expect.arrayContaining(['The Brinworth', 'Apple, Pear & Quince Cider']));

  // The last dish has moved on to the next page meanwhile.
  const body = { data: all.data.slice(-1), meta: { pagination: { total_pages: 2 } } };
  const call = 'GET .*/menus';
  // Only the first page is made up. It promises a second one, which the test backend answers.
  await answerNext({ call, status: 200, body });
  const { data } = await read();
  // A set drops repeated ids, so equal sizes mean that no dish came twice.
  expect(new Set(data.map(({ id }) => id)).size).toBe(data.length);

  await answerNext({ call, status: 200, body });
  // This time the second page is missing. The answer is repeated so that further tries would get
  // it as well.
  await answerNext({ call, status: 404, count: 9 });
  // The failure must reach the caller. The first page alone would look like a complete but much
  // shorter menu.
  await expect(read()).rejects.toMatchObject({ status: 404 });
});

it('reads the menu once for all dishes that are asked for together', async () => {
  const app = await startApp({ brand });
  await startOrder(app);
  // The spy is set after the order has started, so earlier requests don't count.
  const requests = vi.spyOn(globalThis, 'fetch');
  await run(app, new SetCategory('101', HandoffType.pickup, 'burgers-sandwiches'));
  // With more than two dishes, a separate read for each would exceed the number expected below.
  expect(app.store.snapshot.menu.selectedCategory!.products.length).toBeGreaterThan(2);
  // The category comes from the first one.
  const firstPages = requests.mock.calls.filter(([address]) => /menus\?(?!.*&page=)/.test(String(address)));
  // The pattern leaves out the addresses of further pages. One read is for the category and the
  // other is shared by all its dishes.
  expect(firstPages).toHaveLength(2);
});

it('confirms the same order again if only its confirmation was refused', async () => {
  const app = await startApp({ brand });
  await startOrder(app);
  await addProduct(app);
  const message = 'The restaurant is busy.';
  // The order itself gets through, and only the confirmation is refused. A refusal in the
  // restaurant's own words isn't retried, so one answer is enough.
  await answerNext({ call: 'PATCH .*/submit/', status: 422, body: { message } });

  await expect(placeOrder(app, cash)).rejects.toMatchObject({ refusal: { text: message } });
  // A second posting would run into this failure. That the next try succeeds shows that it went
  // straight to the confirmation.
  await answerNext({ call: 'POST .*/orders$', status: 500 });
  expect(await placeOrder(app, cash)).toMatchObject({ orderID: expect.stringMatching(/^\d+$/) });
});

it('finds the order after a reload if the connection was gone while it was confirmed', async () => {
  const app = await startApp({ brand, providers: [troubledBackend] });
  await startOrder(app);
  const { totalCents } = await addProduct(app);
  const backend = app.inject(TroubledBackend);
  // The confirmation is tried several times with pauses, which the test would otherwise have to
  // sit through.
  hurryTimers();
  // Only the order itself gets through.
  backend.expect(1, { ...troubles['can’t be reached'], silence: Infinity });
  await expect(placeOrder(app, cash)).rejects.toThrow('check your e-mail');
  // Makes sure that it was the confirmation that failed, and not an earlier request.
  expect(backend.troubled).toContain('/submit/');

  // From here on, all requests get through again.
  backend.expect(Infinity, troubles['can’t be reached']);
  // The action that sets up the order at the start stands in for the reload.
  const { order } = await run(app, new InitializeOrder(null));

  // The basket is gone and the order has become the previous one, with the price the guest saw.
  expect(order).toMatchObject({ order: null, previousOrder: { totalCents, orderID: expect.any(String) } });
});

it('finds it, too, if a firewall stopped the guest for as long', async () => {
  const app = await startApp({ brand });
  await startOrder(app);
  const { totalCents } = await addProduct(app);
  hurryTimers();
  // The page is HTML and not an answer of the restaurant, so its 403 must not count as a refusal.
  // The guest is told the same as after a lost connection.
  const robot = { status: 403, body: '<html>Are you a robot?</html>' };
  await answerNext({ call: 'PATCH .*/submit/', ...robot, count: 8 });
  await expect(placeOrder(app, cash)).rejects.toThrow('check your e-mail');

  const { order } = await run(app, new InitializeOrder(null));
  expect(order).toMatchObject({ order: null, previousOrder: { totalCents, orderID: expect.any(String) } });
});

it('orders a member’s past meal again for the evening, though it was placed at Olo', async () => {
  const app = await startApp({ brand });
  await run(app, new SignIn('ana+again@example.com', 'sample-password'));
  // A past order with several lines is needed, so that more than one dish has to be found again.
  const past = (await run(app, new SetPastOrders())).user.pastOrders!.find(({ items }) => items.length > 1)!;

  const { order } = (await run(app, new ReorderPastOrder(past))).order;

  // Without this check, the loop below would pass for an empty basket.
  expect(order!.items.length).toBeGreaterThan(0);
  // Each line of the new basket must come from the past order, but not the other way round, so a
  // dish that couldn't be taken over doesn't fail the test.
  for (const { name, quantity } of order!.items) {
    expect(past.items).toContainEqual(expect.objectContaining({ name, quantity }));
  }
  const evening = new Date(Date.now() + 6 * 3_600_000);
  await run(app, new SetOrderReadyTime(evening));
  // The chosen time must come through unchanged, and choosing it must not alter the price.
  expect(await placeOrder(app, cash)).toMatchObject({
    totalCents: order!.totalCents,
    orderReadyTimestamp: evening,
  });
});

it('leaves out again what a member left out of a past meal, and covers the same half', async () => {
  const app = await startApp({ brand });
  await run(app, new SignIn('ana+halves@example.com', 'sample-password'));
  const [past] = (await run(app, new SetPastOrders())).user.pastOrders!;
  // Maps each dish to the one option that must be found again.
  const meal = { 'The Brinworth': 'No Onion', 'Build Your Own Flatbread': 'Pepperoni - Left' };
  // Both lines are copies of a past one with another name. Their option has nothing but a name, so
  // it can only be matched by that.
  const items = Object.entries(meal).map(([name, option]) => ({
    ...past.items[0],
    name,
    options: [{ name: option } as OrderItemOption],
    instructions: 'No nuts',
  }));

  const { order } = (await run(app, new ReorderPastOrder({ ...past, items }))).order;

  // Only the last option of each line is compared, so others may stand before it.
  const chosen = order!.items.map(({ name, options }) => [name, options.at(-1)!.name]);
  expect(Object.fromEntries(chosen)).toEqual(meal);
  expect(order!.items).toMatchObject(items.map(({ instructions }) => ({ instructions })));
});

it('reads the list of restaurants once, and sees one close meanwhile', async () => {
  const app = await startApp({ brand });
  const { getLocationBySlug, getLocationsNear } = app.inject(TastyIgniterProviderService);
  // Opening hours are given relative to the present, so the test works at any time of day.
  const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString();
  const data = [{ id: '101', attributes: { permalink_slug: 'riverside', location_status: true } }];
  // Open for an hour already, and closing in two minutes.
  const included = [{ type: 'working_hours', attributes: { open: inMinutes(-60), close: inMinutes(2) } }];
  // Read again, the restaurant would be open all day.
  await answerNext({ call: 'GET .*/locations$', status: 200, body: { data, included } });

  // This read uses up the prepared answer and finds the restaurant still open.
  expect(await firstValueFrom(getLocationsNear(39.9, -83, 35, 10))).toMatchObject([{ isOpen: true }]);
  // Three minutes later is one minute after closing.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 180_000 });
  // Closed can only come from the list that was read before, with its hours compared to the clock
  // anew.
  expect(await firstValueFrom(getLocationBySlug('riverside'))).toMatchObject({ isOpen: false });
});
