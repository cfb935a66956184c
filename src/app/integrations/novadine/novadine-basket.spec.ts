/*
 * Drives NovaDine baskets through the app's own actions and checks what the store holds
 * afterwards. Each test starts an app for a brand, begins an order and mostly adds a dish, then
 * changes something the action under test doesn't know of: another tab, new required choices, a
 * failing vendor or another session. The order of these steps is the point of the tests, since a
 * record read before the disturbance is stale after it. Where the store alone isn't proof enough,
 * the vendor's API service is spied on or asked directly.
 */
import { TestBed } from '@angular/core/testing';
import {
  InitializeOrder,
  RedeemReward,
  RemoveFromOrder,
  StartOrderForDelivery,
  UpdateBasketItem,
} from '@app/actions/order.actions';
import { InitializeUser, SetRewards, SignIn } from '@app/actions/user.actions';
import { failureText } from '@app/core/messages/failure-text';
import { HandoffType } from '@app/records/handoff-type';
import { answerNext } from '@testing/answer-next';
import { addProduct, home, riverside, run, startOrder } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { meanwhile } from '@testing/tell-backend';
import { hurryTimers } from '@testing/timers';
import { concatMap, firstValueFrom } from 'rxjs';
import { NovadineAPIService } from './novadine-api.service';
import { NovadineBasketService } from './novadine-basket.service';

it('keeps to the last of several quick changes of a line', async () => {
  const app = await startApp({ brand: 'brinworth-novadine' });
  await startOrder(app);
  const [line] = (await addProduct(app)).items;
  // The three changes start from the same record of the line, and none waits for another. The last
  // one asked for, 3, has to win, not the largest, and there must still be one line.
  await Promise.all([2, 4, 3].map((quantity) => run(app, new UpdateBasketItem(line, quantity))));
  expect(app.store.snapshot.order.order!.items.map(({ quantity }) => quantity)).toEqual([3]);

  await run(app, new RemoveFromOrder(line));
  expect(app.store.snapshot.order.order!.items).toEqual([]);
});

it('adds no second dish for a line that another tab has changed', async () => {
  const app = await startApp({ brand: 'brinworth-novadine' });
  const { orderID } = await startOrder(app);
  const [line] = (await addProduct(app)).items;
  // A second instance has its own fields, so it shares no state held in the app's basket service,
  // while its dependencies still come from the same injector.
  const otherTab = TestBed.runInInjectionContext(() => new NovadineBasketService());
  // This goes past the store, so the app still holds the old line when it asks for 3 below.
  await firstValueFrom(otherTab.updateBasketItem(line, orderID, null, 2));

  await expect(run(app, new UpdateBasketItem(line, 3))).rejects.toBeDefined();
  await app.settled();
  // Read again once the app has settled: one line with the other tab's 2, neither a 3 nor a second
  // dish.
  const now = app.store.snapshot.order.order!.items;
  expect(now.map(({ quantity }) => quantity)).toEqual([2]);
  // The same change succeeds with the line as it is now, which shows that only the stale record
  // was refused.
  await run(app, new UpdateBasketItem(now[0], 3));
  expect(app.store.snapshot.order.order!.items.map(({ quantity }) => quantity)).toEqual([3]);
});

it('says which dish is gone if a changed line can’t be put back either', async () => {
  const brand = 'brinworth-novadine';
  const app = await startApp({ brand });
  await startOrder(app);
  const [line] = (await addProduct(app)).items;
  // The dish gets its new required choice after it was added, so the line in the basket has no
  // answer to "How hot?" when it is to be put back.
  await meanwhile('ask-more', { brand });
  const failure = await run(app, new UpdateBasketItem(line, 2)).catch(failureText);
  expect(failure).toBe(
    '“The Brinworth” had to be taken out of your order. Please make a choice for "How hot?".',
  );
});

it.each([
  [404, 4],
  [503, 12],
])('keeps a changed line if the vendor can’t be reached once it is taken out: %s', async (status, count) => {
  const app = await startApp({ brand: 'brinworth-novadine' });
  await startOrder(app);
  const [line] = (await addProduct(app)).items;
  hurryTimers();
  const api = app.inject(NovadineAPIService);
  // Taken before the spy is set, or the replacement would call itself. It is called without its
  // service, so it mustn't depend on `this`.
  const takeOut = api.removeItemFromOrder;
  // The failing answers are arranged only after the removal has succeeded, and the reply is held
  // back until they are in place. The next order call therefore meets them while the line is out
  // of the basket.
  vi.spyOn(api, 'removeItemFromOrder').mockImplementation((...taken) =>
    takeOut(...taken).pipe(
      concatMap((reply) => answerNext({ call: 'novadine/orders/', status, count }).then(() => reply)),
    ),
  );
  await expect(run(app, new UpdateBasketItem(line, 2))).rejects.toBeDefined();
  // The basket is initialized anew after the failure. It has to show the line with 1, not the
  // refused 2 and not an empty basket.
  const { order } = await run(app, new InitializeOrder(null));
  expect(order.order!.items.map(({ quantity }) => quantity)).toEqual([1]);
});

it('knows a member’s reward again on a basket that began as a guest’s', async () => {
  const app = await startApp({ brand: 'brinworth-novadine' });
  await startOrder(app);
  await addProduct(app);
  await run(app, new SignIn('ana+reward@example.com', 'sample-password'));
  await app.settled();
  // A function, because the rewards in the store are replaced: a list kept from before would never
  // show the applied one.
  const rewards = () => app.store.snapshot.user.rewards!;
  await run(app, new SetRewards(null, riverside));
  await run(app, new RedeemReward(rewards().find(({ name }) => name === '$5 Off')!));
  await vi.waitFor(() => expect(rewards().map(({ isApplied }) => isApplied)).toEqual([false, true]));
  expect(app.store.snapshot.order.order).toMatchObject({
    appliedCouponCents: 500,
    appliedRewards: [{ discountCents: 500 }],
  });
});

// Each case leaves a basket whose customer may differ from the current user, then starts a
// delivery. The address must be saved once, for the current user, and the vendor's order must name
// that same customer.
describe('the address of a delivery', () => {
  const signIn = (app: TestApp) => run(app, new SignIn('ana@example.com', 'sample-password'));
  const fill = async (app: TestApp) => {
    await startOrder(app);
    await addProduct(app);
  };
  const reload = (app: TestApp) => run(app, new InitializeUser());
  const endSessions = () => meanwhile('end-sessions', { brand: 'brinworth-novadine' });

  it.each<[string, string, ((app: TestApp) => Promise<unknown>)[]]>([
    ['a guest who has signed in since', 'brinworth-novadine', [fill, signIn]],
    ['a guest who has signed in with Paytronix', 'brinworth-novadine-paytronix', [fill, signIn]],
    ['a guest who has reloaded the page', 'brinworth-novadine', [fill, reload]],
    ['whoever goes on with a member’s basket', 'brinworth-novadine', [signIn, fill, endSessions, reload]],
  ])('is kept for %s', async (_case, brand, steps) => {
    const app = await startApp({ brand });
    // One step after another, as the order makes the case: `fill` before `signIn` gives a guest's
    // basket, `signIn` before `fill` a member's.
    for (const step of steps) await step(app);
    await app.settled();
    const api = app.inject(NovadineAPIService);
    // Without a replacement the spy lets calls through, so the address is really saved. Being set
    // after the steps, it counts only the calls of the delivery.
    const addresses = vi.spyOn(api, 'saveCustomerAddress');

    await run(app, new StartOrderForDelivery(riverside, HandoffType.delivery, home));
    const { order, user } = app.store.snapshot;
    const { userID } = user.user!;
    const { address1, address2, zipCode } = home;
    expect(order.order).toMatchObject({
      deliveryAddress: { address1, address2, zipCode },
      deliveryFee: { feeCents: 399 },
    });
    expect(addresses).toHaveBeenCalledExactlyOnceWith(userID, expect.anything());
    const { customer } = await firstValueFrom(api.getOrderDetails(order.order!.orderID));
    expect(customer.customer_id).toBe(userID);
  });
});
