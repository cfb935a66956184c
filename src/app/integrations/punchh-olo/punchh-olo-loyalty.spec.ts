/*
 * Runs the loyalty features against a test backend, partly through store actions and partly on the
 * provider itself. Each test starts its own app through `startMember` and compares balances,
 * rewards or codes before and after a change. Where an answer is cut off after the backend has
 * done its work, the exact difference shows that the change happened once and was still recognised
 * as a success.
 */
import { RedeemReward } from '@app/actions/order.actions';
import {
  DeleteMessage,
  LogOut,
  MarkMessageAsRead,
  RedeemInStoreReward,
  RedeemPointsFromScanner,
  SetRewards,
  SetRewardsBalances,
  SignIn,
} from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { addProduct, placeOrder, run, savedCard, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { firstValueFrom as answerOf } from 'rxjs';
import { PunchhOloProviderService } from './punchh-olo-provider.service';

const mercado = '301';
/**
 * The first test signs in with this again after logging out, which is what makes its second
 * session the same member's.
 */
const signIn = new SignIn('ana+loyal@example.com', 'sample-password');

/** A member for this test alone, with points and one of each reward. */
async function startMember() {
  const app = await startApp({ brand: 'solmasa-punchh', providers: [troubledBackend] });
  await run(app, signIn);
  await app.settled();
  const user = () => app.store.snapshot.user;
  // The action fetches the balance anew before the store is read, so each call gives the present
  // number and not the one left from signing in.
  const countPoints = async () => {
    await run(app, new SetRewardsBalances(null));
    return user().rewardPoints!.points!;
  };
  // `user` is a function because a snapshot taken earlier would not show later changes in the
  // store.
  return { app, user, countPoints, punchh: app.inject(PunchhOloProviderService) };
}

it('spends a reward in the basket, earns points for the order, and finds both on another device', async () => {
  const { app, user, countPoints } = await startMember();
  const points = await countPoints();
  const names = () => user().rewards!.map(({ name }) => name);

  await startOrder(app, { locationID: mercado });
  for (const taco of ['Al Pastor', 'Carnitas', 'Hongos']) await addProduct(app, taco);
  await run(app, new SetRewards(null, mercado));
  expect(names()).toEqual(['Free Churros', 'Taco on Us', '$5 Off']);
  // Index 2 is '$5 Off', as the order of names checked above guarantees.
  await run(app, new RedeemReward(user().rewards![2]));
  const { subTotalCents } = await placeOrder(app, savedCard);

  await run(app, new LogOut());
  await app.settled();
  await run(app, signIn);
  await app.settled();
  // One point is earned for each whole dollar of the subtotal: 1,299 cents would add 12. Reading
  // it after a new sign-in shows that the points are kept with the account and not just in the
  // app.
  expect(await countPoints()).toBe(points + Math.floor(subTotalCents / 100));
  // A single order is placed here, so the other two belong to the account from the start.
  expect(user().pastOrders).toHaveLength(3);
  await run(app, new SetRewards(null, mercado));
  expect(names()).toEqual(['Free Churros', 'Taco on Us']);
});

it('credits a receipt once, though the answer gets lost', async () => {
  const { app, countPoints } = await startMember();
  const points = await countPoints();
  hurryTimers();
  app.inject(TroubledBackend).expect(0, troubles['does as asked, but is cut off']);
  // This has to resolve despite the lost answer, because the balance read afterwards is higher
  // than the one read before the scan.
  await run(app, new RedeemPointsFromScanner('12345678'));
  // A receipt sent twice and credited twice would show here as 50 points.
  expect(await countPoints()).toBe(points + 25);
  // A plain refusal has to stay an error. The service turns it into one the app can show with
  // `barCodeErr`.
  await expect(run(app, new RedeemPointsFromScanner('12345678'))).rejects.toThrow('used already');
  await expect(run(app, new RedeemPointsFromScanner('1'))).rejects.toMatchObject({
    refusal: { kind: 'unknown-receipt' },
  });
});

it('makes one code for the till, though the answer gets lost, and gives banked dollars back', async () => {
  const { app, punchh } = await startMember();
  const countDollars = async () => (await answerOf(punchh.getPointsBalance())).bankedRewards!;
  hurryTimers();
  const before = await countDollars();
  app.inject(TroubledBackend).expect(0, troubles['does as asked, but is cut off']);
  const voucher = await answerOf(punchh.redeemBankedPoints(2));
  expect(voucher.redemptionInfo!.redemptionCode).toMatch(/^\d+$/);
  // A second code made by repeating the lost request would have taken 4 dollars instead of 2.
  expect(await countDollars()).toBe(before - 2);
  app.inject(TroubledBackend).expect(0, troubles['does as asked, but is cut off']);
  // The voucher is only a part of a `Reward`, so the cast gets it past the type.
  // `voidBankedPoints` reads nothing but its `redemptionInfo`.
  await answerOf(punchh.voidBankedPoints(voucher as never));
  expect(await countDollars()).toBe(before);

  const [churros] = (await answerOf(punchh.getRewards(null, mercado)))!;
  await run(app, new RedeemInStoreReward(churros));
  const { redemptionInfo } = app.store.snapshot.user.inStoreReward!;
  // The reward itself is valid for longer.
  expect(churros.expDate).toBeInstanceOf(Date);
  // `toEqual` allows no further defined fields, so this also proves that the reward's own, longer
  // validity was not mixed into the code's details.
  expect(redemptionInfo).toEqual({ redemptionCode: expect.stringMatching(/^\d+$/), expiryHours: 1 });
  // Asking again for the same reward has to show the code that is already there, not make another.
  await run(app, new RedeemInStoreReward(churros));
  expect(app.store.snapshot.user.inStoreReward!.redemptionInfo!.redemptionCode).toBe(
    redemptionInfo!.redemptionCode,
  );
});

it('shows the code for the till again while another reward is on the basket', async () => {
  const { app, user } = await startMember();
  await startOrder(app, { locationID: mercado });
  for (const taco of ['Al Pastor', 'Carnitas', 'Hongos']) await addProduct(app, taco);
  await run(app, new SetRewards(null, mercado));
  const redeemChurros = async () => {
    // The list is read at each call, so the second call takes the churros from the store as it is
    // after the other reward went on the basket.
    await run(app, new RedeemInStoreReward(user().rewards![0]));
    return user().inStoreReward!.redemptionInfo!.redemptionCode;
  };
  const code = await redeemChurros();
  await run(app, new RedeemReward(user().rewards![2]));
  expect(await redeemChurros()).toBe(code);
});

it('asks for a new code when the one for the till has expired', async () => {
  const { app, punchh } = await startMember();
  const [churros] = (await answerOf(punchh.getRewards(null, mercado)))!;
  // The date lies far in the past, so this code can't be shown at the till again.
  const expired = { internal_tracking_code: '1', expiring_on: '2020-01-31 18:05:00' };
  const redemption = { event_name: 'Redemption', date: '2020-01-31', title: churros.name };
  // The entry carries the ID of the churros, which ties the expired code to the very reward that
  // is redeemed next.
  const history = [{ ...redemption, event_details: { ...expired, redeemable_id: churros.rewardID } }];
  await answerNext({ call: 'GET .*/accounts', status: 200, body: history });
  const { user } = await run(app, new RedeemInStoreReward(churros));
  // An hour of validity is what a newly made code has, as in the till test above.
  expect(user.inStoreReward!.redemptionInfo).toMatchObject({ expiryHours: 1 });
});

it('answers the whole inbox after each change', async () => {
  const { app, user } = await startMember();
  const [first, second] = user().inboxMessages!;
  await run(app, new MarkMessageAsRead(first.messageID));
  await run(app, new DeleteMessage(second.messageID));
  // The inbox starts with two messages: the deleted one has to be gone, and the other may differ
  // in nothing but `read`.
  expect(user().inboxMessages).toEqual([{ ...first, read: true }]);
});
