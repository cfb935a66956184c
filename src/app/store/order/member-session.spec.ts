/*
 * Plays through what happens to a member's order when their session at the vendor ends, or when
 * they sign out while a request is under way. `startMember` prepares a signed-in member with a
 * filled basket, and its `end` closes the session behind the app's back. The tests then pay,
 * reorder or sign out, and check both the message and who is signed in afterwards. Some hold up
 * the submit request, so that something else can happen before it is answered.
 */
import { OrderService } from '@app/core/providers/order.service';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { OloAPIService } from '@app/integrations/olo/olo-api.service';
import { ProviderError } from '@app/records/provider-error';
import { OloProvider } from '@app/records/providers/vendor-providers';
import { LogOut, SetPastOrders, SignIn } from '@app/actions/user.actions';
import { ClearOrder, ReorderPastOrder, StageReward, SubmitPayment } from '@app/actions/order.actions';
import { OloLink } from '@app/store/user/olo-link';
import { Reward } from '@app/records/reward';
import { holdUp, untilAsked } from '@testing/hold-up';
import { addProduct, placeOrder, run, savedCard, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { defer, firstValueFrom } from 'rxjs';

const credentials = ['ana+session@example.com', 'sample-password'] as const;

/** A member with a filled basket, whose session the vendor has ended since. */
async function startMember() {
  const app = await startApp();
  await run(app, new SignIn(...credentials));
  await app.settled();
  await startOrder(app);
  const basket = await addProduct(app);

  const olo = (await firstValueFrom(app.inject(OrderService).getService())) as OloProvider;
  // The token is taken while the session is alive, because `end` needs it both to close the
  // session and to put it back.
  const token = (await firstValueFrom(olo.oloAuthToken$))!;
  // Ends the session at the vendor, then writes the token and the basket's id to storage again.
  // The app thus goes on as if it were signed in, and learns of the end from the next request.
  const end = async () => {
    await firstValueFrom(olo.logOut(token));
    localStorage.setItem('CapacitorStorage.OLOAuthToken', token);
    sessionStorage.setItem('OLOBasketGuid', basket.orderID);
  };
  return { app, basket, olo, end };
}

it('goes on without asking where a loyalty vendor can open a new session', async () => {
  const { app, basket, olo, end } = await startMember();
  await end();
  // `defer` makes the sign-in happen when the renewal is subscribed to, not when `renew` is
  // called.
  vi.spyOn(app.inject(OloLink), 'renew').mockImplementation(() => defer(() => olo.logIn(...credentials)));

  const submit = vi.spyOn(app.inject(OloAPIService), 'submitOrderWithSinglePayment');

  const { order } = await run(app, new SubmitPayment(savedCard, 'No onions', 0, false, null));

  expect(order.previousOrder).toMatchObject({ totalCents: basket.totalCents });
  // The last call is the one made after the renewal. The note must be in it too, so nothing the
  // member entered gets lost on the way.
  expect(submit.mock.lastCall![1]).toMatchObject({ customdata: [{ value: 'No onions' }] });
});

it('asks the member to sign in again, and keeps the basket', async () => {
  const { app, basket, end } = await startMember();
  await end();

  await expect(placeOrder(app, savedCard)).rejects.toThrow('Please sign in again.');
  await app.settled();
  // The member is shown as a guest from now on, which matches the request to sign in again.
  expect(app.store.snapshot.user.user?.isGuest).toBe(true);

  await run(app, new SignIn(...credentials));
  await app.settled();
  // The order has the id of the basket from before, so the member goes on where they were
  // interrupted.
  expect(await placeOrder(app, savedCard)).toMatchObject({ orderID: basket.orderID });
});

it('doesn’t speak of an order if there is none', async () => {
  const { app, end } = await startMember();
  await placeOrder(app, savedCard);
  await run(app, new ClearOrder());
  // The past order is fetched while the session is still alive. Only the reorder itself is to meet
  // the ended one.
  const [past] = (await run(app, new SetPastOrders())).user.pastOrders!;
  await end();

  // The pattern covers the whole message, from its first word to the request to sign in.
  await expect(run(app, new ReorderPastOrder(past))).rejects.toThrow(/^Your .* Please sign in again\.$/);
});

it('leaves a member signed in who has taken over in another tab', async () => {
  const { app, olo, end } = await startMember();
  await end();
  const release = holdUp(/submit$/);
  // The expectation is attached before the request is let go, so the rejection is handled from the
  // start.
  const payment = expect(placeOrder(app, savedCard)).rejects.toThrow('Please sign in again.');
  await untilAsked(/submit$/);
  const email = 'newcomer@example.com';
  // Somebody else signs in, and the stored member changes as it would from another tab. The
  // failure that comes in after this belongs to the earlier member and must not sign out the new
  // one.
  await firstValueFrom(olo.logIn(email, 'sample-password'));
  localStorage.setItem(`CapacitorStorage.${PreferencesKey.MEMBER}`, email);
  release();

  await payment;
  await app.settled();
  expect(app.store.snapshot.user.user).toMatchObject({ isGuest: false, email });
});

it('doesn’t show a member as signed in whose order has started as a guest’s', async () => {
  const app = await startApp();
  await run(app, new SignIn('expired@example.com', 'sample-password'));
  await app.settled();

  const { orderID } = await startOrder(app);
  await app.settled();

  // Showing the member as signed in would promise an order in their name. The state has to match
  // the order, which stays.
  expect(app.store.snapshot).toMatchObject({
    user: { user: { isGuest: true } },
    order: { order: { orderID } },
  });
});

it('doesn’t call a payment a success that the sign-out has cut off', async () => {
  const { app } = await startMember();
  holdUp(/submit$/);
  // A failure is turned into a value here, so it doesn't go unhandled during the sign-out. If the
  // payment resolved as a success, the check below would get something other than a
  // `ProviderError`.
  const payment = placeOrder(app, savedCard).catch((failure) => failure);
  await untilAsked(/submit$/);

  await run(app, new LogOut());

  expect(await payment).toBeInstanceOf(ProviderError);
});

it('leaves nothing of the member to the next guest', async () => {
  const { app } = await startMember();
  await placeOrder(app, savedCard);
  await startOrder(app);
  await run(app, new StageReward({ name: 'Free Churros' } as Reward));
  // This isn't awaited, so the dish is still being added when the member signs out. Its answer
  // must not bring the basket back.
  const late = addProduct(app);

  await run(app, new LogOut());
  // Whether the late request fails or not doesn't matter here, only that it is over before the
  // state is checked.
  await late.catch(() => {});
  await app.settled();

  expect(app.store.snapshot.order).toMatchObject({ order: null, previousOrder: null, stagedReward: null });
});
