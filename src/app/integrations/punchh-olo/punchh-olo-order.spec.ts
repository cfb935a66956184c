/*
 * Checks how orders behave for this brand when something around them goes wrong or differs: a
 * refused handoff, a missing token, an ended session, a failed invitation. Most tests call the
 * provider directly, while the address test goes through store actions because it depends on what
 * the app does between two attempts. A prepared answer from `answerNext` is set up right before
 * the call it is meant for, so that the steps leading there succeed.
 */
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { HandoffType } from '@app/records/handoff-type';
import { StartOrderForDelivery, UpdateDelivery } from '@app/actions/order.actions';
import { SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { addProduct, home, placeOrder, run, savedCard, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { firstValueFrom as answerOf } from 'rxjs';
import { PunchhOloProviderService } from './punchh-olo-provider.service';

const mercado = '301';

/**
 * Nobody is signed in yet. Tests that need a member sign in themselves, each with an address of
 * its own, so they don't share an account.
 */
async function start() {
  const app = await startApp({ brand: 'solmasa-punchh' });
  return { app, punchh: app.inject(PunchhOloProviderService) };
}

it('lists the restaurants with their hours only if asked', async () => {
  const { punchh } = await start();
  const hoursOf = async (withHours: boolean) =>
    (await answerOf(punchh.getLocations(withHours))).map(({ pickupHours }) => !!pickupHours?.length);
  // A set with the single value `true` means that every restaurant has hours. An empty list would
  // give an empty set and fail, so this also proves that some were listed.
  expect(new Set(await hoursOf(true))).toEqual(new Set([true]));
  expect(new Set(await hoursOf(false))).toEqual(new Set([false]));
});

it('keeps the basket when another handoff is refused, and takes no member’s payment without a token', async () => {
  const { app, punchh } = await start();
  await startOrder(app, { locationID: mercado });
  const { orderID } = await addProduct(app, 'Al Pastor');
  // The basket is filled before this, so the refusal falls on the change of handoff alone.
  await answerNext({ call: 'deliverymode', status: 400, body: { num: 200, message: 'Not now.' } });
  await expect(answerOf(punchh.setHandoffType(orderID, null, HandoffType.curbside))).rejects.toMatchObject({
    status: 400,
  });
  // Nobody signed in, so `submitPayment` finds no token and waits a second before it asks again.
  // The timers are hurried to spare the test that wait.
  hurryTimers();
  await expect(answerOf(punchh.submitPayment(orderID, savedCard, 0, false))).rejects.toThrow(
    'Please sign in once more.',
  );
});

it('changes the address at the second press if Punchh has ended the member’s session', async () => {
  const { app } = await start();
  await run(app, new SignIn('ana+address@example.com', 'sample-password'));
  await app.settled();
  const address = { ...home, address1: '12 Main Street', city: 'San Antonio', state: 'TX', zipCode: '78205' };
  await startOrder(app, { locationID: mercado });
  await run(app, new StartOrderForDelivery(mercado, HandoffType.dispatch, address));
  // The token is spoilt only after the basket and its delivery address exist, so signing in and
  // starting the order still work with a good one.
  await app.inject(PreferencesService).set(PreferencesKey.PUNCHH_AUTH_TOKEN, 'refused');

  // A function, so that each press dispatches a new action.
  const update = () => run(app, new UpdateDelivery({ ...address, address2: 'Apt 5' }));
  // The account look-up fails before the address is sent, and the message has to tell the member
  // that the order is kept.
  await expect(update()).rejects.toThrow('Please sign in again. Your order is still here.');
  // The app has to finish reacting to the ended session before the second press, which is expected
  // to succeed.
  await app.settled();
  expect((await update()).order.order).toMatchObject({
    handoffType: HandoffType.dispatch,
    deliveryAddress: { address2: 'Apt 5' },
  });
});

it('delivers a past order to the same address again', async () => {
  const { app, punchh } = await start();
  await run(app, new SignIn('ana+again@example.com', 'sample-password'));
  await app.settled();
  const address = { ...home, address1: '12 Main Street', city: 'San Antonio', state: 'TX', zipCode: '78205' };
  await startOrder(app, { locationID: mercado, handoffType: HandoffType.dispatch, address });
  await addProduct(app, 'Al Pastor');
  await placeOrder(app, savedCard);
  // The history is expected to have the newest order first, so this is the one just placed.
  const [latest] = (await answerOf(punchh.getOrderHistory()))!;
  const again = await answerOf(punchh.reorderFromHistory(null, null, latest.orderID, true));
  // The second address line is checked as well, since it could get lost on the way through the
  // order history.
  expect(again).toMatchObject({
    handoffType: HandoffType.dispatch,
    deliveryAddress: { address1: '12 Main Street', address2: home.address2 },
  });
});

it('makes the member who starts a group order its owner, whatever the name', async () => {
  const { app, punchh } = await start();
  await run(app, new SignIn('ana+group@example.com', 'sample-password'));
  await app.settled();
  const { orderID } = await startOrder(app, { locationID: mercado });
  // One hour from now, in milliseconds, so the deadline is still ahead while the test runs.
  const deadline = new Date(Date.now() + 3_600_000);
  // The tuple type lets the same details be spread into both calls, whose leading arguments
  // differ. In the update the list of addresses lands at index 4, where the service looks for it.
  const details: [Date, string[], string, string] = [deadline, ['bo@example.com'], '', 'Somebody'];
  const started = await answerOf(punchh.startGroupOrder(301, orderID, ...details));
  expect(started.role).toBe('owner');
  // Only the invitation is made to fail, which shows that its error reaches the caller and is not
  // hidden behind the successful update.
  await answerNext({ call: 'invite', status: 503 });
  await expect(
    answerOf(punchh.updateGroupOrder(301, orderID, started.groupOrderID, ...details)),
  ).rejects.toMatchObject({ status: 503 });
});
