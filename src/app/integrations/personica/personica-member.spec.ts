/*
 * Plays visits of a Personica member in the started app: joining, spending a coupon, earning
 * points, changing members and renewing tokens. Whole visits run actions and look at the store,
 * while the tests of tokens and shared requests call the provider directly. A token is made to
 * expire by rewriting its stored time. A failure of the vendor is planted for the next matching
 * call, so it has to be set up right before the step that is to meet it.
 */
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { UserService } from '@app/core/providers/user.service';
import { AddPromoCode, RedeemReward, RemoveReward } from '@app/actions/order.actions';
import {
  CreateAccount,
  InitializeUser,
  LogOut,
  SetLoyaltyLocations,
  SetOffers,
  SetRewards,
  SignIn,
  UpdateAppliedRewards,
} from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { addProduct, placeOrder, run, startOrder } from '@testing/orders';
import { mercado } from '@testing/rewards';
import { bo } from '@testing/new-member';
import { startApp } from '@testing/start-app';
import { firstValueFrom as answerOf } from 'rxjs';
import { PersonicaAPIService } from './personica-api.service';
import { PersonicaProviderService } from './personica-provider.service';

const password = 'sample-password';
async function start(brand = 'solmasa-personica') {
  const app = await startApp({ brand });
  const preferences = app.inject(PreferencesService);
  return {
    app,
    // This and order are functions, so that each call sees the store as it is then. A value read
    // once would miss what later actions change.
    user: () => app.store.snapshot.user,
    order: () => app.store.snapshot.order.order!,
    personica: app.inject(PersonicaProviderService),
    // A time in the past makes the session take the token for expired, while the token itself
    // stays as it was.
    expire: () => preferences.set(PreferencesKey.PERSONICA_ACCESS_TOKEN_EXPIRATION, '2020-01-01T00:00:00Z'),
    getToken: () => preferences.get(PreferencesKey.PERSONICA_ACCESS_TOKEN),
  };
}

it('lets a member join, spend a reward, earn points, and find both after signing in again', async () => {
  const { app, user, order } = await start();
  await run(app, new CreateAccount(bo, []));
  await app.settled();
  expect(user()).toMatchObject({
    user: { isGuest: false, firstName: 'Bo', birthday: new Date(1990, 4, 1) },
    rewardPoints: { points: 0, pointsThreshold: 500 },
    offers: [{ name: 'Free Churros' }],
    // The vendor has no messages, so no page links to an inbox.
    inboxMessages: null,
  });
  // Nor has it favorite restaurants, so no form asks for one.
  await run(app, new SetLoyaltyLocations());
  expect(user().loyaltyLocations).toBeNull();

  await startOrder(app, { locationID: mercado });
  await addProduct(app, 'Carnitas');
  await run(app, new SetRewards(null, mercado));
  const [churros] = user().rewards!;
  // The reward needs churros, and so far the order has only carnitas. The same call succeeds once
  // they are added below.
  await expect(run(app, new RedeemReward(churros))).rejects.toMatchObject({
    refusal: { kind: 'unmet-reward' },
  });

  await addProduct(app, 'Churros');
  await run(app, new RedeemReward(churros));
  await run(app, new UpdateAppliedRewards(churros));
  expect(user().rewards).toMatchObject([{ isApplied: true }]);
  // Removing the reward gives the coupon back, so it can be redeemed again before the order is
  // placed.
  await run(app, new RemoveReward(churros));
  expect(order().appliedCouponCode).toBeNull();
  await run(app, new RedeemReward(churros));
  const { subTotalCents } = await placeOrder(app);

  await run(app, new LogOut());
  await app.settled();
  expect(user()).toMatchObject({ user: { isGuest: true }, rewardPoints: null, offers: null });
  await run(app, new SignIn(bo.email, password));
  await app.settled();
  // The order earns one point for each full 100 cents, so 1299 cents would give 12. The only
  // coupon is spent, so no offer is left, and its use comes first of the two entries in the
  // activity.
  expect(user()).toMatchObject({
    rewardPoints: { points: Math.floor(subTotalCents / 100) },
    offers: [],
    activity: [{ description: churros.name }, {}],
  });
});

it.each(['solmasa-personica', 'solmasa-punchh'])(
  'leaves no reward to the next member in the tab, at %s',
  async (brand) => {
    const { app, order } = await start(brand);
    await run(app, new SignIn('ana+leaving@example.com', password));
    await app.settled();
    await startOrder(app, { locationID: mercado });
    await addProduct(app, 'Carnitas');
    await run(app, new AddPromoCode('TACOTUESDAY'));
    expect(order().appliedCouponCode).toBe('TACOTUESDAY');

    // Another member signs in in another tab, and this one starts anew.
    const users = (await answerOf(app.inject(UserService).getService()))!;
    // Signing in through the service runs no action, so this tab's store still holds the first
    // member's order and coupon. InitializeUser then has to notice that the member is another one.
    await answerOf(users.logIn('newcomer@example.com', password));
    await run(app, new InitializeUser());
    await app.settled();
    expect(order().items).toHaveLength(1);
    // An ordinary coupon can be told from rewards only where these are no coupons.
    expect(order().appliedCouponCode).toBe(brand === 'solmasa-personica' ? null : 'TACOTUESDAY');
  },
);

it('reads the coupons once for offers and rewards that are asked for together, and anew later', async () => {
  const { app, personica } = await start();
  await answerOf(personica.logIn('ana@example.com', password));
  await answerOf(personica.getUserInfo());
  const reading = vi.spyOn(app.inject(PersonicaAPIService), 'getOfferRewardInfo');
  // Both are subscribed to at once, so the second can share the request of the first while it is
  // under way. The answer isn't kept beyond that, so the later getOffers sends a second request.
  const [offers, rewards] = await Promise.all([
    answerOf(personica.getOffers()),
    answerOf(personica.getRewards()),
  ]);
  // Offers and rewards have to agree in number and order too, not just in their names.
  expect(offers).toMatchObject(rewards!.map(({ name }) => ({ name })));
  expect(reading).toHaveBeenCalledTimes(1);
  await answerOf(personica.getOffers());
  expect(reading).toHaveBeenCalledTimes(2);
});

it('lists no coupon that was used up while the list was on its way', async () => {
  const { app, user } = await start();
  await run(app, new SignIn('ana+spent@example.com', password));
  await app.settled();
  await startOrder(app, { locationID: mercado });
  await addProduct(app, 'Churros');
  await run(app, new SetRewards(null, mercado));
  await run(app, new RedeemReward(user().rewards![0]));

  const request = globalThis.fetch;
  let arrive: (() => void) | undefined;
  const fetching = vi.spyOn(globalThis, 'fetch').mockImplementation(async (asked, init) => {
    // The real answer is fetched first and held back afterwards, so it still lists the coupon that
    // the order is about to spend.
    const answer = await request(asked, init);
    if (String(asked).includes('getBasicOfferRewardInfo')) {
      await new Promise<void>((resolve) => (arrive = resolve));
    }
    return answer;
  });
  const read = () => Promise.all([run(app, new SetOffers(null)), run(app, new SetRewards(null, mercado))]);
  const early = read();
  // arrive is set once the early answer is there. If the order were placed sooner, that answer
  // might already lack the spent coupon, and the test would prove nothing.
  await vi.waitUntil(() => arrive);
  // Later requests pass freely, while the held one goes on waiting. If they were held as well, the
  // second read would never end, since arrive is called only after it.
  fetching.mockImplementation(request);
  await placeOrder(app);
  await read();
  // The outdated list comes in last and must not replace the newer one in the store.
  arrive!();
  await early;
  expect(user().offers).toMatchObject([{ name: 'Taco on Us' }, { name: '$5 Off' }]);
  expect(user().rewards).toMatchObject([{ name: 'Taco on Us' }, { name: '$5 Off' }]);
});

it('says that the account is ready if only the sign-in after it fails', async () => {
  const { app } = await start();
  // Creating the account succeeds, and the planted failure hits the sign-in that follows it.
  await answerNext({ call: 'member/login', status: 503 });
  await expect(run(app, new CreateAccount(bo, []))).rejects.toThrow('Your account is ready. Please sign in.');
  // Signing in without joining again proves that the account was made. It needs bo to have joined
  // with this same password.
  await run(app, new SignIn(bo.email, password));
});

describe('an expired token', () => {
  async function startExpired() {
    const visit = await start();
    await answerOf(visit.personica.logIn('ana@example.com', password));
    await answerOf(visit.personica.getUserInfo());
    await visit.expire();
    const refresh = vi.spyOn(visit.app.inject(PersonicaAPIService), 'refreshToken');
    // getToken reads the preferences directly and not through the session, so looking at the old
    // token doesn't renew it.
    return { ...visit, refresh, old: await visit.getToken() };
  }

  it('is renewed once for all who need it', async () => {
    const { personica, refresh, old, getToken } = await startExpired();
    // The reads are started together on the next line, so they all ask for a token while the
    // stored one is still expired.
    const reads = [personica.getLoggedInUserInfo(), personica.getPointsBalance(null), personica.getRewards()];
    expect(await Promise.all(reads.map((read) => answerOf<unknown>(read)))).not.toContain(null);
    // There is a single call in total, made with the old token, though three reads needed the new
    // one.
    expect(refresh.mock.calls).toEqual([[old]]);
    // With it the member orders as a member, too.
    expect(await answerOf(personica.getSSOLoginSubject())).toMatchObject({ token: await getToken() });
  });

  it('is kept while Personica is out of reach', async () => {
    const { personica, getToken, old } = await startExpired();
    await answerNext({ call: 'refreshToken', status: 503 });
    await expect(answerOf(personica.getLoggedInUserInfo())).rejects.toMatchObject({ status: 503 });
    // The vendor may soon be back, so the old token has to stay for another try. Without it the
    // member would count as signed out.
    expect(await getToken()).toBe(old);
  });
});
