/*
 * Runs `AppCommonService` against a started app: ordering again, cancelling and changing a placed
 * order. `openPastOrders` signs a member in, places an order and empties the basket, and the tests
 * then act on that order. Where a dialog is expected, the action is started without awaiting it,
 * since its promise settles only after a button is pressed. Results are read from the toasts, the
 * router's address and the store.
 */
import { Router } from '@angular/router';
import { remembered } from '@app/core/storage/remembered';
import { ClearOrder, StartGroupOrder } from '@app/actions/order.actions';
import { SetLoyaltyActivity, SetPastOrders, SetRewardsBalances, SignIn } from '@app/actions/user.actions';
import { OrderTypeService } from '@app/pages/order-start/order-type.service';
import { answerNext } from '@testing/answer-next';
import { dialogText, press } from '@testing/dialogs';
import { addProduct, placeOrder, run, startOrder } from '@testing/orders';
import { mercado } from '@testing/rewards';
import { TestApp, startApp } from '@testing/start-app';
import { toasts } from '@testing/toasts';
import { AppCommonService } from './app-common.service';

/** Ana has just placed an order that can still be changed. */
async function openPastOrders(name: string, brand = 'brinworth', locationID?: string, dish?: string) {
  const app = await startApp({ brand });
  await run(app, new SignIn(`ana+${name}@example.com`, 'sample-password'));
  await app.settled();
  await startOrder(app, { locationID });
  await addProduct(app, dish);
  const { orderID } = await placeOrder(app);
  // The basket is emptied so that ordering again meets no begun order, which would bring up a
  // question.
  await run(app, [new ClearOrder(), new SetPastOrders()]);
  // Looks the order up anew at each call, because the list in the store is replaced when past
  // orders are reloaded. A kept object would still show the old status.
  const placed = () => app.store.snapshot.user.pastOrders!.find((order) => order.orderID === orderID)!;
  const router = app.inject(Router);
  return { app, actions: app.inject(AppCommonService), placed, router };
}

it('orders again', async () => {
  const { app, actions, placed, router } = await openPastOrders('reorder');
  // The refusal's own message reaches the toast, in place of the general text that `reorder` has
  // ready.
  await answerNext({
    call: 'baskets/createfromorder',
    status: 400,
    body: { num: 200, message: 'Sold out.' },
  });
  await actions.reorder(placed());
  expect(toasts()).toEqual(['Sold out.']);

  // Set beforehand, so that the test can tell that a successful reorder clears it.
  remembered.isAskedHowToOrder.set(true);
  const reorder = actions.reorder(placed());
  // Not awaited yet: `reorder` sets the id and wipes the earlier error before its first `await`,
  // so both show at once. It also proves that the failed attempt has released `orderLoading`, or
  // this call would have returned without doing anything.
  expect([actions.orderLoading(), actions.error]).toEqual([placed().orderID, null]);
  await reorder;
  expect(router.url).toBe('/checkout/details');
  expect(app.inject(OrderTypeService).isAnswerMissing).toBe(false);
  expect(app.store.snapshot.order.order!.items).toMatchObject([{ name: 'The Brinworth' }]);
});

it.each([
  [
    'the host of a group order, whose friends’ food would be forgotten',
    'You are in a group order already',
    (app: TestApp) => run(app, new StartGroupOrder('', [], new Date(Date.now() + 3_600_000), 'Ana Lee')),
  ],
  [
    'a member who has begun another order',
    'You have begun an order already',
    (app: TestApp) => addProduct(app, 'Skillet Cornbread'),
  ],
])('first asks %s', async (_, question, begin) => {
  const { app, actions, placed } = await openPastOrders('asked');
  await startOrder(app);
  await begin(app);
  // Kept to show that a No leaves the basket and the group order as they were.
  const { order, groupOrder } = app.store.snapshot.order;

  const first = actions.reorder(placed());
  await vi.waitFor(() => expect(dialogText()).toContain(question));
  press('No');
  await first;
  expect(actions.orderLoading()).toBeNull();
  expect(app.store.snapshot.order).toMatchObject({ order, groupOrder });
  // The first question must be gone before the second attempt, or its buttons could be taken for
  // the new ones.
  await vi.waitFor(() => expect(dialogText()).toBe(''));

  const second = actions.reorder(placed());
  press('Yes');
  await second;
  expect(app.store.snapshot.order).toMatchObject({
    order: { items: [{ name: 'The Brinworth' }] },
    groupOrder: null,
  });
});

it('leaves out what the restaurant no longer sells, and says so', async () => {
  const { app, actions, router } = await openPastOrders('menu-change');
  const [lastWeek] = app.store.snapshot.user.pastOrders!.filter(({ items }) =>
    items.some(({ name }) => name === 'Cedar Plank Salmon'),
  );
  await actions.reorder(lastWeek);
  expect(toasts()).toEqual(['No longer available, so left out: Cedar Plank Salmon']);
  expect(router.url).toBe('/checkout/details');
});

it('misses no dish that only has another name now', async () => {
  const { actions, placed } = await openPastOrders('new-name');
  const [dish] = placed().items;
  // The quantities still add up to the same number, so the names are never compared.
  await actions.reorder({ ...placed(), items: [{ ...dish, name: 'The Old Brinworth' }] });
  expect(toasts()).toEqual([]);
});

it('names no dish as missing if the names can’t tell which is', async () => {
  const { actions, placed } = await openPastOrders('new-name-and-loss');
  const [dish] = placed().items;
  const items = [
    { ...dish, name: 'The Old Brinworth' },
    { ...dish, name: 'Cedar Plank Salmon' },
  ];
  // With one of the dish in each line, the past order counts 2 and the new basket 1, so something
  // is missing. But the basket's 'The Brinworth' is in neither line, so either old name could be
  // the renamed one, and the general text is shown.
  await actions.reorder({ ...placed(), items });
  expect(toasts()).toEqual(['Not everything in that order is still available. Please check what you get.']);
});

it('cancels an order when the guest agrees', async () => {
  const { app, actions, placed } = await openPastOrders('cancel');
  const first = actions.cancelOrderClicked(placed());
  // The first question is still opening, so `confirm` refuses this tap and the call ends without a
  // dialog of its own.
  await actions.cancelOrderClicked(placed());
  await press("No, Don't Cancel");
  await first;
  expect(toasts()).toEqual([]);
  await vi.waitFor(() => expect(dialogText()).toBe(''));

  const second = actions.cancelOrderClicked(placed());
  await press('Cancel Order');
  await vi.waitFor(() => expect(actions.orderLoading()).toBe(placed().orderID));
  // Now the order's id in `orderLoading` turns the tap down. A second cancellation would show up
  // as a second toast below.
  await actions.cancelOrderClicked(placed());
  await second;
  await app.settled();
  expect(toasts()).toEqual(['Order Canceled']);
  expect(placed().orderStatus).toBe('Canceled');
});

it('takes the points of a cancelled order back, without another look at the page', async () => {
  const { app, actions, placed } = await openPastOrders('points', 'solmasa', mercado, 'Carnitas');
  const { userID } = app.store.snapshot.user.user!;
  // The points and activity must be loaded before the cancellation, as there would be nothing to
  // compare with.
  await run(app, [new SetRewardsBalances(userID), new SetLoyaltyActivity()]);
  const { rewardPoints, activity } = app.store.snapshot.user;

  const cancellation = actions.cancelOrderClicked(placed());
  await press('Cancel Order');
  await cancellation;
  // `cancelOrderClicked` starts reloading the points without waiting for them, so its promise
  // alone doesn't mean that they have arrived.
  await app.settled();
  const now = app.store.snapshot.user;
  expect(now.activity).toHaveLength(activity!.length - 1);
  expect(now.rewardPoints!.points).toBeLessThan(rewardPoints!.points!);
});

it('takes an order back to change it', async () => {
  const { app, actions, placed, router } = await openPastOrders('edit');
  const edit = actions.editOrderClicked(placed());
  await press('Edit Order');
  await edit;
  await vi.waitFor(() => expect(router.url).toBe('/menu/riverside'));
  // The one dish that `openPastOrders` had ordered is back in the basket.
  expect(app.store.snapshot.order.order!.items).toHaveLength(1);
});
