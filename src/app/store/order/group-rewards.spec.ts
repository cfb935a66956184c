/*
 * Checks whose rewards come off a group's basket, and when. Ana hosts with a reward and a coupon,
 * and Ben joins as a member with rewards of his own, in a second app started within the same test.
 * After each step `seenByAna` reads the shared basket anew, so the checks rest on that answer and
 * not on what Ben's state holds. Removals that follow from other actions run in the background,
 * which is why several checks wait.
 */
import { TestBed } from '@angular/core/testing';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { HandoffType } from '@app/records/handoff-type';
import { OloAPIService } from '@app/integrations/olo/olo-api.service';
import { SetMenu } from '@app/actions/menu.actions';
import {
  AddPromoCode,
  CancelGroupOrder,
  GetCurrentGroupOrder,
  GetGroupOrder,
  JoinGroupOrder,
  RedeemReward,
  RemoveFromOrder,
  RemoveReward,
  StageReward,
  StartGroupOrder,
  UpdateOrderItem,
  UpdateToMostCurrentBasket,
} from '@app/actions/order.actions';
import { InitializeUser, LogOut, SetRewards, SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { inAnHour } from '@testing/joined-group';
import { addProduct, run, startOrder } from '@testing/orders';
import { chooseOloRewards, mercado, withOloRewards } from '@testing/rewards';
import { TestApp, startApp } from '@testing/start-app';
import { meanwhile } from '@testing/tell-backend';
import { firstValueFrom } from 'rxjs';

/**
 * Each name makes an address of its own, so the host and the friend are different members with
 * separate rewards.
 */
async function startMember(name: string) {
  await chooseOloRewards();
  const app = await startApp(withOloRewards);
  await run(app, new SignIn(`ana+${name}@example.com`, 'sample-password'));
  await app.settled();
  return app;
}

/**
 * Loads the rewards on every call, so that `isApplied` tells how things stand now. A record kept
 * from before could be out of date.
 */
async function rewardOf(app: TestApp, name: string) {
  const { rewards } = (await run(app, new SetRewards(null, mercado))).user;
  return rewards!.find((each) => each.name === name)!;
}

/** Ana has "$5 Off" and a coupon on her group's order. Ben, a member too, has joined it, and added churros. */
async function joinAsBen() {
  const ana = await startMember('host');
  await startOrder(ana, { locationID: mercado });
  await addProduct(ana, 'Al Pastor', 'Ana Lee');
  await run(ana, new RedeemReward(await rewardOf(ana, '$5 Off')));
  await run(ana, new AddPromoCode('TACOTUESDAY'));
  const { groupOrderID, order } = (await run(ana, new StartGroupOrder('', [], inAnHour(), 'Ana Lee'))).order
    .groupOrder!;

  // From here on the test is Ben's. A new testing module and empty storage keep Ana's session and
  // basket out of his app, while her group lives on at the backend.
  TestBed.resetTestingModule();
  localStorage.clear();
  sessionStorage.clear();
  const app = await startMember('friend');
  await run(app, new SetMenu(mercado, HandoffType.pickup));
  // The name is left open, so that tests can have others join the same group on the same device.
  const invitation = (name: string) => new JoinGroupOrder(groupOrderID, name, order.orderID);
  await run(app, invitation('Ben #12'));
  await app.settled();
  await addProduct(app, 'Churros', 'Ben #12');
  /** The dishes, rewards and coupon of the group's order, as Ana sees them. */
  const seenByAna = async (reader = app) => {
    // This reads the group into `invitation`, next to the state's `order` and `groupOrder`, so
    // looking doesn't change what Ben has joined.
    const request = new GetGroupOrder(groupOrderID, 'Ana Lee', order.orderID);
    const { items, appliedRewards, appliedCouponCode } = (await run(reader, request)).order.invitation!.order;
    // The names come as dishes first, then rewards, then the coupon. The lists below are in the
    // same order, since they are compared with `toEqual`. Without a coupon, the empty array adds
    // nothing.
    return [...items, ...appliedRewards].map(({ name }) => name).concat(appliedCouponCode ?? []);
  };
  return { app, seenByAna, invitation };
}

const anas = ['Al Pastor', '$5 Off', 'TACOTUESDAY'];
const withBens = ['Al Pastor', 'Churros', '$5 Off', 'Free Churros', 'TACOTUESDAY'];

it('lets friends take off only their own rewards', async () => {
  const { app, seenByAna } = await joinAsBen();
  // The one reward in the basket at this point is Ana's "$5 Off". Ben's attempt to remove it has
  // no effect, as the list below still has it.
  await run(app, new RemoveReward(app.store.snapshot.order.order!.appliedRewards[0]));
  // Ben has a reward by the same name. Ana's being in the basket must not make his look applied.
  expect((await rewardOf(app, '$5 Off')).isApplied).toBe(false);

  // The churros are in the basket already, and friends don't come to the checkout.
  await run(app, new StageReward(await rewardOf(app, 'Free Churros')));
  // Staging is enough for a friend: the reward is in the basket at once, and nothing is left
  // waiting in `stagedReward`.
  expect(await seenByAna()).toEqual(withBens);
  expect(app.store.snapshot.order.stagedReward).toBeNull();

  const churros = app.store.snapshot.user.rewards!.find(({ name }) => name === 'Free Churros')!;
  expect(churros.isApplied).toBe(true);
  // It is his own this time, so it does come off, and Ana's reward and coupon stay.
  await run(app, new RemoveReward(churros));
  expect(await seenByAna()).toEqual(withBens.filter((name) => name !== 'Free Churros'));
});

it('refuses a friend’s reward where it would replace the host’s', async () => {
  // The answer is set before either app starts, and its count of 99 is far more than one read, so
  // both Ana's and Ben's app find no schemes.
  await answerNext({ call: 'loyaltyschemes', status: 200, body: { schemes: [] }, count: 99 });
  const { app, seenByAna } = await joinAsBen();
  const redemption = run(app, new RedeemReward(await rewardOf(app, 'Free Churros')));
  await expect(redemption).rejects.toThrow('takes only one reward');
  // Only the redemption is refused. Ben's dish stays, and so does Ana's reward, which would
  // otherwise have been replaced.
  expect(await seenByAna()).toEqual(withBens.filter((name) => name !== 'Free Churros'));
});

it('takes a friend’s reward along who opens the invitation in another tab and leaves there', async () => {
  const { app, seenByAna, invitation } = await joinAsBen();
  await run(app, new RedeemReward(await rewardOf(app, 'Free Churros')));

  TestBed.resetTestingModule();
  // Session storage belongs to one tab, while local storage is shared between them. Clearing only
  // the first makes the next app a second tab in the same browser.
  sessionStorage.clear();
  const tab = await startApp(withOloRewards);
  await run(tab, invitation('Ben #12'));
  await run(tab, new CancelGroupOrder());
  // The first app is gone with its testing module, so the new tab does the reading. Both the
  // churros and their reward must be out, although this tab never redeemed anything.
  expect(await seenByAna(tab)).toEqual(anas);
});

/**
 * Despite the `!`, this gives undefined when Ben has no such dish, and one test below relies on
 * that.
 */
const bensDish = (app: TestApp, dish = 'Churros') =>
  app.store.snapshot.order.order!.items.find(
    ({ guestName, name }) => guestName === 'Ben #12' && name === dish,
  )!;
const removeDish = (app: TestApp) => run(app, new RemoveFromOrder(bensDish(app)));

/** The friend learns of it by this action. */
async function removeAsHost(app: TestApp, read: object) {
  // Line and basket are taken from Ben's state, but the request goes past the store. His app
  // therefore still shows the dish until `read` is run.
  const { orderID } = app.store.snapshot.order.order!;
  const line = Number(bensDish(app).orderItemID);
  await firstValueFrom(app.inject(OloAPIService).removeProductFromBasket(orderID, line));
  await run(app, read);
}

// Three ways for the churros to leave the basket. The reward was redeemed for them, so it has to
// go too, while Ana's dish, reward and coupon stay.
it.each([
  ['leaves the group', (app: TestApp) => run(app, new CancelGroupOrder())],
  ['takes the only dish out again', removeDish],
  ['orders elsewhere', (app: TestApp) => startOrder(app, { locationID: mercado })],
])('takes a friend’s reward along with the dishes who %s', async (_case, leave) => {
  const { app, seenByAna } = await joinAsBen();
  await run(app, new RedeemReward(await rewardOf(app, 'Free Churros')));
  expect(await seenByAna()).toEqual(withBens);
  await leave(app);
  // Starting an order elsewhere doesn't wait for the removal from the old group, so the check is
  // repeated until it holds.
  await vi.waitFor(async () => expect(await seenByAna()).toEqual(anas));
});

// The dish goes either by Ben's own action or by the host's. In the latter case the rows differ in
// how Ben's app learns of it: by reading the group, by taking up the basket again, or by the
// answer to a change of another dish.
it.each([
  ['they remove themselves', removeDish],
  ['the host removes', (app: TestApp) => removeAsHost(app, new GetCurrentGroupOrder('Ben #12'))],
  [
    'the host removes before they come back',
    (app: TestApp) => removeAsHost(app, new UpdateToMostCurrentBasket(null)),
  ],
  [
    'the host removes before they change another one',
    (app: TestApp) => removeAsHost(app, new UpdateOrderItem(bensDish(app, 'Al Pastor'), 1)),
  ],
])('takes off a friend’s reward whose dish %s, but not with other dishes', async (_case, remove) => {
  const { app, seenByAna } = await joinAsBen();
  // Ben now has churros, carnitas and al pastor. Taking out the carnitas must leave the reward
  // alone, as it was redeemed for the churros.
  await addProduct(app, 'Carnitas', 'Ben #12');
  await addProduct(app, 'Al Pastor', 'Ben #12');
  await run(app, new RedeemReward(await rewardOf(app, 'Free Churros')));
  await run(app, new RemoveFromOrder(bensDish(app, 'Carnitas')));
  await app.settled();
  expect(await seenByAna()).toContain('Free Churros');

  await remove(app);
  // "Al Pastor" is there twice, once from Ana and once from Ben. Only the churros, the carnitas
  // and Ben's reward are missing.
  const left = ['Al Pastor', 'Al Pastor', '$5 Off', 'TACOTUESDAY'];
  await vi.waitFor(async () => expect(await seenByAna()).toEqual(left));
});

it('keeps the reward of a friend whose dish is for somebody else', async () => {
  const { app, seenByAna } = await joinAsBen();
  await run(app, new RedeemReward(await rewardOf(app, 'Free Churros')));
  // The churros stay in the basket but now carry another name. Going by the guest's name alone,
  // the dish would seem to be gone, and the reward would be removed by mistake.
  await run(app, new UpdateOrderItem({ ...bensDish(app), guestName: 'Mum' }, 1));
  await app.settled();
  expect(bensDish(app)).toBeUndefined();
  expect(await seenByAna()).toEqual(withBens);
});

it('keeps the reward of a friend whose dish has another id, since the menu was published anew', async () => {
  const { app, seenByAna } = await joinAsBen();
  await run(app, new RedeemReward(await rewardOf(app, 'Free Churros')));
  await meanwhile('publish-menu', { brand: 'solmasa' });
  // With this read the app meets the new id. A comparison by id alone would take the dish for
  // removed and drop the reward with it.
  await run(app, new GetCurrentGroupOrder('Ben #12'));
  await app.settled();
  expect(await seenByAna()).toEqual(withBens);
});

it('redeems a friend’s reward for a dish that has another id, since the menu was published anew', async () => {
  const { app, seenByAna } = await joinAsBen();
  await meanwhile('publish-menu', { brand: 'solmasa' });
  await run(app, new GetCurrentGroupOrder('Ben #12'));
  // Here the menu changes before the reward is redeemed, so the reward has to find its dish under
  // the new id.
  await run(app, new StageReward(await rewardOf(app, 'Free Churros')));
  expect(await seenByAna()).toEqual(withBens);
});

it('gives only the friend’s own rewards back when they are signed out elsewhere', async () => {
  const { app, seenByAna } = await joinAsBen();
  await run(app, new RedeemReward(await rewardOf(app, 'Free Churros')));
  const loyalty = await firstValueFrom(app.inject(LoyaltyService).getService());
  Object.assign(loyalty!, { redeemsWithCoupons: true });

  // Emptying the storage and initializing the user again stands for a sign-out that happened
  // outside this app.
  localStorage.clear();
  await run(app, new InitializeUser());
  const left = withBens.filter((name) => name !== 'Free Churros');
  await vi.waitFor(async () => expect(await seenByAna()).toEqual(left));
  // The first check passes as soon as the churros reward is off. Once everything has settled, the
  // second makes sure that no later request has taken Ana's reward or coupon too.
  await app.settled();
  expect(await seenByAna()).toEqual(left);
});

it('leaves the reward of a friend who has signed out to nobody on the same device', async () => {
  const { app, seenByAna, invitation } = await joinAsBen();
  await run(app, new RedeemReward(await rewardOf(app, 'Free Churros')));
  await run(app, new LogOut());
  await app.settled();

  // Cleo uses the same device and joins the same group. What she removes on leaving must be hers
  // alone, so Ben's dish and reward are still there.
  await run(app, invitation('Cleo #34'));
  await run(app, new CancelGroupOrder());
  expect(await seenByAna()).toEqual(withBens);
});
