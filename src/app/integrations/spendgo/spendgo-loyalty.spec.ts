/*
 * Follows rewards and points through the store's actions, from sign-in over a placed order to a
 * second sign-in, and checks that the ordering vendor gets a fresh token. The last two tests call
 * the mapping and the provider directly, for balances with gaps and for functions that Spendgo
 * lacks. Signing in is followed by settled, since work that it sets off continues after the
 * action.
 */
import { RedeemReward } from '@app/actions/order.actions';
import { LogOut, SetRewards, SetRewardsBalances, SignIn } from '@app/actions/user.actions';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { OloLink } from '@app/store/user/olo-link';
import { addProduct, placeOrder, run, startOrder } from '@testing/orders';
import { mercado } from '@testing/rewards';
import { startApp } from '@testing/start-app';
import { firstValueFrom } from 'rxjs';
import { SpendgoMappingService } from './spendgo-mapping.service';
import { SpendgoProviderService } from './spendgo-provider.service';

it('spends a reward in the basket, earns points for the order, and finds both on another device', async () => {
  const app = await startApp({ brand: 'solmasa-spendgo' });
  const signIn = async () => {
    await run(app, new SignIn('ana+loyal@example.com', 'sample-password'));
    await app.settled();
  };
  const readRewards = async () => {
    // The user is taken from the store at each call, because signing out and in again replaces it.
    const { user } = await run(app, new SetRewards(app.store.snapshot.user.user!.userID, mercado));
    return user.rewards!;
  };
  const countPoints = async () => {
    const { user } = await run(app, new SetRewardsBalances(app.store.snapshot.user.user!.userID));
    return user.rewardPoints!.points!;
  };

  await signIn();
  const points = await countPoints();
  // There is no basket yet, so these are the rewards held at Spendgo.
  expect(await readRewards()).toMatchObject([{ redeemOnline: false }, {}, {}]);

  // From here on the rewards come from Olo, and only those can be applied to the basket.
  await startOrder(app, { locationID: mercado });
  for (const taco of ['Al Pastor', 'Carnitas', 'Hongos']) await addProduct(app, taco);
  // Has to be read again: the reward to redeem must be the one listed for this basket, not the one
  // from before.
  const reward = (await readRewards()).find(({ name }) => name === '$5 Off')!;
  await run(app, new RedeemReward(reward));
  expect(app.store.snapshot.order.order!.appliedRewards).toMatchObject([{ name: '$5 Off' }]);
  const { subTotalCents } = await placeOrder(app);

  await run(app, new LogOut());
  await app.settled();
  await signIn();
  // One point for each full dollar of the subtotal: 1,895 cents would add 18 points, not 19.
  expect(await countPoints()).toBe(points + Math.floor(subTotalCents / 100));
  // The redeemed $5 Off is gone, and the other two are still held after signing in anew.
  expect((await readRewards()).map(({ name }) => name)).toEqual(['Free Churros', 'Taco on Us']);
});

it('opens a new session at Olo with a token that hasn’t expired', async () => {
  const { SPENDGO_ACCESS_TOKEN, SPENDGO_ACCESS_TOKEN_EXPIRATION, OLO_ACCESS_TOKEN } = PreferencesKey;
  const app = await startApp({ brand: 'solmasa-spendgo' });
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  await app.settled();
  const preferences = app.inject(PreferencesService);
  // Kept to show below that the token has really been replaced, and not merely sent again.
  const expired = await preferences.get(SPENDGO_ACCESS_TOKEN);
  // Only the stored time is changed; the token that renews it stays valid, so a new one can be
  // fetched.
  await preferences.set(SPENDGO_ACCESS_TOKEN_EXPIRATION, '2020-01-31T18:05:00Z');

  await firstValueFrom(app.inject(OloLink).renew());
  const renewed = await preferences.get(SPENDGO_ACCESS_TOKEN);
  expect(renewed).not.toBe(expired);
  // Olo must hold the very token that the session has just stored.
  expect(await preferences.get(OLO_ACCESS_TOKEN)).toBe(renewed);
});

it('leaves out what a balance doesn’t have', async () => {
  const app = await startApp({ brand: 'solmasa-spendgo' });
  const mapping = app.inject(SpendgoMappingService);
  // Has no expiry date, and its 0 points mean that it has no price in points.
  const reward = { quantity: 2, offer: 'Reward', label: 'Churros', points: 0 };
  const balance = { quantity: 5, units: 'Points', spend_threshold: 0, rewards: [reward] };
  // A threshold of 0 is reported as null, so that it isn't shown as a goal. The quantity 2 becomes
  // the text '2'.
  expect(mapping.retrieveMemberBalanceRequestToRewardsBalances(balance)).toMatchObject({
    pointsThreshold: null,
    rewardAmounts: [{ amount: '2', description: 'Churros', expDate: null }],
  });
  expect(mapping.retrieveMemberBalanceRequestRewardToOVReward(reward)).toMatchObject({ pointCost: null });
});

it('tells members what Spendgo doesn’t offer', async () => {
  const spendgo = (await startApp({ brand: 'solmasa-spendgo' })).inject(SpendgoProviderService);
  for (const answer of [
    spendgo.earnPoints('4711'),
    spendgo.changePassword('ana@example.com', 'old', 'new'),
    spendgo.cateringLink(),
  ])
    await expect(firstValueFrom(answer)).rejects.toThrow('Functionality Unavailable');
  // Throws at once instead of returning an observable that fails, so the call has to be wrapped in
  // a function.
  expect(() => spendgo.deleteAccount()).toThrow('Method not implemented.');
});
