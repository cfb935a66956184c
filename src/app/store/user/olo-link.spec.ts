/*
 * Runs the app for four brands and checks that members keep their lists and can order when the Olo
 * token in preferences stops working. Each test signs in, waits until the app has settled and then
 * overwrites the stored token with a worthless text, so that the following requests have to
 * recover by themselves.
 */
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { SetPastOrders, SetRewards, SetSavedCards, SignIn } from '@app/actions/user.actions';
import { mercado } from '@testing/rewards';
import { holdUp, untilAsked } from '@testing/hold-up';
import { addProduct, placeOrder, run, savedCard, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';

const brands = ['solmasa', 'solmasa-spendgo', 'solmasa-personica', 'solmasa-punchh'];

it.each(brands)(
  'at %s members find their orders, cards and rewards after Olo has ended their token',
  async (brand) => {
    const app = await startApp({ brand });
    await run(app, new SignIn('ana@example.com', 'sample-password'));
    await app.settled();
    await startOrder(app, { locationID: mercado });
    const { userID } = app.store.snapshot.user.user!;

    for (const [action, list] of [
      [new SetPastOrders(), 'pastOrders'],
      [new SetSavedCards(userID, true), 'savedCards'],
      [new SetRewards(userID, mercado), 'rewards'],
    ] as const) {
      // The token is spoiled again before each list, so that no list can profit from a renewal
      // that an earlier one set off.
      await app.inject(PreferencesService).set(PreferencesKey.OLO_AUTH_TOKEN, 'ended');
      const { user } = await run(app, action);
      expect(user[list]).not.toHaveLength(0);
    }
  },
);

it.each(brands)('at %s members order as members after Olo has ended their token', async (brand) => {
  const app = await startApp({ brand });
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  await app.settled();
  const endToken = () => app.inject(PreferencesService).set(PreferencesKey.OLO_AUTH_TOKEN, 'ended');
  await endToken();
  await startOrder(app, { locationID: mercado });
  await addProduct(app, 'Al Pastor');

  await endToken();
  // Only intervals are faked, so timeouts still run in real time. The clock jumps 12 seconds while
  // the held request is pending, which lets interval work come due in the middle of the payment.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const release = holdUp(/getorcreate/);
  const payment = placeOrder(app, savedCard);
  await untilAsked(/getorcreate/);
  vi.advanceTimersByTime(12_000);
  release();
  const { orderID } = await payment;

  const { user } = await run(app, new SetPastOrders());
  // The new order has to head the member's own history, which a guest's order would not do.
  expect(user.pastOrders![0]).toMatchObject({ orderID });
});
