/*
 * Runs the loyalty features of one brand through the whole app: the tests sign a member in,
 * dispatch store actions and compare the user state that results. Some call the API service
 * directly instead. Several make the backend answer badly or lose an answer, to see that nothing
 * is bought or moved twice and that bad answers aren't kept. Such trouble has to be set up before
 * the action that it is to disturb.
 */
import { GeolocationService } from '@app/core/platform/geolocation.service';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { Coordinates } from '@app/records/coordinates';
import { RedeemReward } from '@app/actions/order.actions';
import {
  DeleteMessage,
  LogOut,
  MarkMessageAsRead,
  PurchaseReward,
  RedeemPointsFromScanner,
  SendReferrals,
  SetLoyaltyRewards,
  SetPurchaseableRewards,
  SetRewards,
  SetRewardsBalances,
  SignIn,
  TransferStoredValueToLoyaltyAccount,
  UserCheckIn,
} from '@app/actions/user.actions';
import { Store } from '@ngxs/store';
import { answerNext } from '@testing/answer-next';
import { holdUp } from '@testing/hold-up';
import { addProduct, placeOrder, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { Observable, firstValueFrom } from 'rxjs';
import { PaytronixAPIService } from './paytronix-api.service';

const mercado = '301';

/** A member for this test alone, with points and one of each reward. */
async function startMember(position?: Coordinates) {
  // Without a position the stub rejects, like a device whose owner refused permission, which the
  // check-in tests use for their third case.
  const geolocation = { getCurrentPosition: async () => position ?? Promise.reject(new Error('Denied')) };
  const app = await startApp({
    brand: 'solmasa',
    providers: [troubledBackend, { provide: GeolocationService, useValue: geolocation }],
  });
  // The tests expect rewards, history and messages in the store as soon as startMember returns, so
  // the work that signing in sets off must have settled first.
  await run(app, new SignIn('ana+loyal@example.com', 'sample-password'));
  await app.settled();
  // A function, so that each call reads the present state; a snapshot kept in a variable would go
  // stale with the next action.
  const user = () => app.store.snapshot.user;
  // Asks for the balance anew before reading it, so the number comes from the backend and not from
  // what the store held before.
  const countPoints = async () => {
    await run(app, new SetRewardsBalances(null));
    return user().rewardPoints!.points!;
  };
  return { app, user, countPoints };
}

it('spends a reward in the basket, earns points for the order, and finds both on another device', async () => {
  const { app, user, countPoints } = await startMember();
  expect(user()).toMatchObject({
    rewardPoints: { pointsThreshold: 500, homeBalance: { name: 'Points' }, tier: { name: 'Salsa' } },
    pastOrders: [{}, {}],
    allowsTransferToLoyalty: true,
  });
  const points = await countPoints();
  const names = () => user().rewards!.map(({ name }) => name);

  await startOrder(app, { locationID: mercado });
  for (const taco of ['Al Pastor', 'Carnitas', 'Hongos']) await addProduct(app, taco);
  await run(app, new SetRewards(null, mercado));
  expect(names()).toEqual(['Free Churros', 'Taco on Us', '$5 Off']);
  // Index 2 is '$5 Off', as the names checked just above show. If their order changes, this would
  // redeem another reward.
  await run(app, new RedeemReward(user().rewards![2]));
  expect(app.store.snapshot.order.order!.appliedRewards).toMatchObject([{ name: '$5 Off' }]);
  const { subTotalCents } = await placeOrder(app);
  // One point for each whole dollar of the subtotal: 1250 cents would add 12 points.
  const earned = points + Math.floor(subTotalCents / 100);
  // The new balance may reach the store after the order is done, hence the waiting.
  await vi.waitFor(() => expect(user().rewardPoints!.points).toBe(earned));

  // Signing out empties the member's state, so whatever is there after the next sign-in must come
  // from the backend. That is how the test stands in for another device.
  await run(app, new LogOut());
  await app.settled();
  expect(user()).toMatchObject({ rewardPoints: null, loyaltyRewards: null });
  await run(app, new SignIn('ana+loyal@example.com', 'sample-password'));
  await app.settled();
  expect(await countPoints()).toBe(earned);
  expect(user().activity![0]).toMatchObject({ rewardsUsed: [{ label: '$5 Off' }] });
  await run(app, new SetRewards(null, mercado));
  expect(names()).toEqual(['Free Churros', 'Taco on Us']);
});

it('leaves no account to order with when signing out before Olo has opened it', async () => {
  const { app } = await startMember();
  await run(app, new LogOut());
  // Has to be in place before signing in, as it holds back the call that opens the Olo account.
  // The member signs out while it is held, and release then lets the late answer in.
  const release = holdUp(/getorcreate/);
  await run(app, new SignIn('ana+loyal@example.com', 'sample-password'));
  await run(app, new LogOut());
  release();
  await app.settled();
  // The late answer could store its token a little after the app has settled. Without this pause
  // the check might pass too early.
  await new Promise((resolve) => setTimeout(resolve, 200));
  expect(await app.inject(PreferencesService).get(PreferencesKey.OLO_AUTH_TOKEN)).toBeNull();
});

it('does not wait for ever for the rewards if Olo opens no account', async () => {
  hurryTimers();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // So many bad answers outlast repeated attempts, so the account doesn't open and SetRewards has
  // to end with an error of its own.
  await answerNext({ call: 'getorcreate', count: 99 });
  const app = await startApp({ brand: 'solmasa' });
  await run(app, new SignIn('ana+loyal@example.com', 'sample-password'));
  await expect(run(app, new SetRewards(null, mercado))).rejects.toThrow('SSO Login Error');
});

it('buys a reward with points once, though the answer gets lost', async () => {
  hurryTimers();
  const { app, user, countPoints } = await startMember();
  const points = await countPoints();
  const { purchaseableRewards } = (await run(app, new SetPurchaseableRewards())).user;
  const [churros] = purchaseableRewards!;

  // The purchase is carried out, but its answer doesn't arrive whole. Buying again would take the
  // points twice, so the balance must drop by exactly one pointCost, and the reward must go from
  // one to two.
  app.inject(TroubledBackend).expect(1, troubles['does as asked, but is cut off']);
  await run(app, new PurchaseReward(churros));
  await app.settled();
  expect(await countPoints()).toBe(points - churros.pointCost);
  expect(user().loyaltyRewards).toContainEqual(expect.objectContaining({ name: churros.name, quantity: 2 }));
});

it.each([{ status: 200, body: {} }, { status: 500 }])(
  'lists the rewards of a member, though what is for sale is answered with %j',
  async (answer) => {
    const { app, user } = await startMember();
    const names = () => user().loyaltyRewards?.map(({ name }) => name);
    const before = names();
    expect(before).toContain('Free Churros');
    // Empties the rewards in the store, so that the equal list at the end can't be the old one
    // left over.
    app.inject(Store).reset({ ...app.store.snapshot, user: { ...user(), loyaltyRewards: null } });
    await answerNext({ call: 'saleConfigForAccount', count: 9, ...answer });
    await run(app, new SetLoyaltyRewards());
    expect(names()).toEqual(before);
  },
);

it('lists rewards that are for no dish, and asks again for which dishes there are some', async () => {
  // Set before startMember, because signing in already loads the rewards and their details.
  await answerNext({ call: 'rewardDetails', status: 200, body: { wallets: null } });
  const { app, user } = await startMember();
  const dishes = () => user().loyaltyRewards!.map(({ applicablePOSIDs }) => applicablePOSIDs?.length);
  expect(dishes()).toEqual([undefined, undefined, undefined]);
  await run(app, new SetLoyaltyRewards());
  // The third reward is for no dish even when the details are sound, so undefined is right for it.
  // The other two show that the bad answer wasn't kept.
  expect(dishes()).toEqual([expect.any(Number), expect.any(Number), undefined]);
});

it.each<[string, object, (paytronix: PaytronixAPIService) => Observable<object>]>([
  [
    'check-in',
    { shortCardNumber: '123456' },
    (paytronix) => paytronix.checkInAtStore(mercado, { printedCardNumber: '1' }),
  ],
  [
    'invitation',
    { userReferrals: [] },
    (paytronix) => paytronix.addReferralsByPrintedCardNumber('1', ['dee@example.com'], ''),
  ],
  ['price', { order: { totalPrice: 100 } }, (paytronix) => paytronix.calculatePriceForAccount({})],
])('is content with a message beside a sound answer to a %s', async (_subject, answer, ask) => {
  // The same message goes out twice, first beside the expected fields and then alone. Only the
  // second may fail, so it is the missing fields that make a refusal, not the message.
  const paytronix = (await startApp({ brand: 'solmasa' })).inject(PaytronixAPIService);
  const errorMessage = 'Come back soon.';
  await answerNext({ call: 'POST .*/paytronix/', status: 200, body: { ...answer, errorMessage } });
  expect(await firstValueFrom(ask(paytronix))).toMatchObject(answer);
  await answerNext({ call: 'POST .*/paytronix/', status: 200, body: { errorMessage } });
  await expect(firstValueFrom(ask(paytronix))).rejects.toThrow(errorMessage);
});

it('knows that the program has restaurants', async () => {
  const { app } = await startMember();
  const paytronix = app.inject(PaytronixAPIService);
  // Moves the clock ten minutes ahead, so that stores fetched while signing in count as old and
  // are asked for again. Only Date is faked, which leaves real timers running.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 600_000 });
  await answerNext({ call: 'store/stores', status: 200, body: { locations: null } });
  // A null list must fail rather than pass for a program without restaurants, and the failure
  // mustn't be kept: the next call has to fetch again.
  await expect(firstValueFrom(paytronix.getLocations())).rejects.toThrow();
  expect(await firstValueFrom(paytronix.getLocations())).toContainEqual(
    expect.objectContaining({ code: mercado }),
  );
});

it('credits a receipt once, and moves the money of a gift card, though the answer gets lost', async () => {
  const { app, user, countPoints } = await startMember();
  const points = await countPoints();
  const { length } = user().activity!;
  await run(app, new RedeemPointsFromScanner('12345678'));
  expect(user().rewardPoints!.points).toBe(points + 25);
  await vi.waitFor(() => expect(user().activity).toHaveLength(length + 1));
  // A receipt that was used and one that nobody knows are told apart: the first by its words, the
  // second by the kind of its refusal.
  await expect(run(app, new RedeemPointsFromScanner('12345678'))).rejects.toThrow('used already');
  await expect(run(app, new RedeemPointsFromScanner('1'))).rejects.toMatchObject({
    refusal: { kind: 'unknown-receipt' },
  });

  const card = { cardNumber: '6000000000190009', cardPin: null, balance: null };
  await app.settled();
  const backend = app.inject(TroubledBackend);
  backend.expect(0, troubles['does as asked, but is lost by the platform']);
  await run(app, new TransferStoredValueToLoyaltyAccount(card));
  // Proves that the trouble really struck the transfer. Otherwise the test would also pass if the
  // answer had simply arrived.
  expect(backend.troubled).toContain('transferBalances');
  expect(user().rewardPoints!.storedValueCents).toBe(919);
  // The first transfer emptied the card, so a second one finds nothing to move.
  await expect(run(app, new TransferStoredValueToLoyaltyAccount(card))).rejects.toMatchObject({
    name: 'Transfer Error',
    message: 'The card you entered does not have any transferable balances',
  });
});

it.each([
  ['in the restaurant', { latitude: 29.4252, longitude: -98.4946 }, null],
  ['far away', { latitude: 0, longitude: 0 }, 'No Locations Nearby'],
  ['nobody knows where', undefined, /^Could not get Geolocation/],
])('gives a code to a member who is %s', async (_where, position, refusal) => {
  const { app, user } = await startMember(position);
  const checkIn = run(app, new UserCheckIn());
  // The action was started once above, and each row awaits that same promise. Returning here ends
  // the rows that expect a refusal.
  if (refusal) return expect(checkIn).rejects.toThrow(refusal);
  await checkIn;
  expect(user().checkInCode).toEqual({ code: expect.any(String), expirationDate: expect.any(Date) });
});

it('says why Paytronix refuses a check-in', async () => {
  const { app } = await startMember({ latitude: 29.4252, longitude: -98.4946 });
  const errorMessage = 'This card can’t be used here.';
  // The refusal comes with status 200, so it must be recognised by its content and its own words
  // passed on.
  await answerNext({ call: 'checkinAccount', status: 200, body: { result: 'failure', errorMessage } });
  await expect(run(app, new UserCheckIn())).rejects.toThrow(errorMessage);
});

it('answers the whole inbox after each change, and the friends whom the member invited', async () => {
  const { app, user } = await startMember();
  const [first, second] = user().inboxMessages!;
  expect(first).toMatchObject({ title: 'From: Our kitchen', read: false });
  await run(app, new MarkMessageAsRead(first.messageID));
  await run(app, new DeleteMessage(second.messageID));
  // Nothing but the read mark may differ from the message as first fetched. The mark also has to
  // outlast the deletion, which fetches the inbox once more.
  expect(user().inboxMessages![0]).toEqual({ ...first, read: true });
  expect(user().inboxMessages).not.toContainEqual(second);

  await run(app, new SendReferrals(['dee@example.com'], 'Try this!'));
  expect(user().referrals.at(-1)).toMatchObject({ email: 'dee@example.com', status: 'pending' });
});
