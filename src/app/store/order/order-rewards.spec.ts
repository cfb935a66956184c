/*
 * Runs the reward and coupon actions through a started app and checks what the basket holds
 * afterwards. Except where rewards are coupons, the tests begin with startMember, which leaves a
 * signed-in member with one product in the basket. Refusals are prepared as answers of the
 * backend, and have to be in place before the action that meets them. The outcome is read from the
 * store's snapshot, the toasts, the router or the rejected action.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { ToastService } from '@app/core/messages/toast.service';
import {
  AddPromoCode,
  RedeemReward,
  RemoveReward,
  StageReward,
  UpdateToMostCurrentBasket,
} from '@app/actions/order.actions';
import { InitializeUser, SetRewards, SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { holdUp, untilAsked } from '@testing/hold-up';
import { addProduct, run, startOrder } from '@testing/orders';
import { chooseOloRewards, mercado, withOloRewards } from '@testing/rewards';
import { startApp } from '@testing/start-app';
import { meanwhile } from '@testing/tell-backend';
import { toasts } from '@testing/toasts';
import { firstValueFrom, map } from 'rxjs';

/**
 * The order of the steps matters: the rewards are chosen before the app starts, and the list is
 * read last, for the same restaurant as the order.
 */
async function startMember() {
  // Several tests provoke refusals, whose errors would otherwise fill the output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await chooseOloRewards();
  const app = await startApp(withOloRewards);
  await run(app, new SignIn('ana+rewards@example.com', 'sample-password'));
  await startOrder(app, { locationID: mercado });
  await addProduct(app, 'Carnitas');

  const { user } = await run(app, new SetRewards(null, mercado));
  // Searches the list as it was read above, whereas applied looks at the current snapshot with
  // each call. A misspelt name gives undefined despite the exclamation mark.
  const reward = (name: string) => user.rewards!.find((each) => each.name === name)!;
  const applied = () => app.store.snapshot.order.order!.appliedRewards.map(({ name }) => name);
  return { app, reward, applied };
}

it('takes off exactly the reward that is asked for', async () => {
  const { app, reward, applied } = await startMember();
  await run(app, new RedeemReward(reward('$5 Off')));
  await run(app, new RedeemReward(reward('Taco on Us')));
  expect(applied()).toEqual(['$5 Off', 'Taco on Us']);

  // While the vendor is slow, the guest presses again.
  const remove = () => run(app, new RemoveReward(reward('Taco on Us')));
  // Both presses name the same reward. When the second is carried out, "Taco on Us" can be gone
  // while "$5 Off" is still there, and a match by membership alone would then take off the wrong
  // one.
  await Promise.all([remove(), remove()]);
  expect(applied()).toEqual(['$5 Off']);
});

it('keeps earlier rewards when a further one is refused', async () => {
  const { app, reward, applied } = await startMember();
  await run(app, new RedeemReward(reward('$5 Off')));

  // Several rewards fit on this basket, so none has to make room. The failed redemption only has
  // itself to undo.
  await expect(run(app, new RedeemReward(reward('Free Churros')))).rejects.toMatchObject({
    error: { message: expect.stringContaining('Free Churros') },
  });

  expect(applied()).toEqual(['$5 Off']);
});

it('keeps a reward that takes something off also while the restaurant is closed', async () => {
  const { app, reward, applied } = await startMember();
  const refusal = { num: 218, message: 'We are closed.' };
  // The refusal is prepared twice, and the test redeems twice. The first redemption resolves in
  // spite of it and stays, the second rejects with this very body.
  await answerNext({ call: 'POST .*/validate', status: 400, body: refusal, count: 2 });
  await run(app, new RedeemReward(reward('Taco on Us')));
  await expect(run(app, new RedeemReward(reward('Free Churros')))).rejects.toMatchObject({ error: refusal });
  expect(applied()).toEqual(['Taco on Us']);
});

it('still takes several rewards after a reload', async () => {
  await startMember();
  // The second app neither signs in nor starts an order here, so the flag has to be right from the
  // start of the app alone.
  TestBed.resetTestingModule();
  await chooseOloRewards();
  const app = await startApp(withOloRewards);
  expect(app.store.snapshot.order.canSupportMultipleRewards).toBe(true);
});

it('replaces the reward where only one is allowed, unless the new one is refused', async () => {
  // Comes before startMember, so that signing in and ordering already meet the empty list. The
  // high count lets the answer last through the whole test.
  await answerNext({ call: 'loyaltyschemes', status: 200, body: { schemes: [] }, count: 99 });
  const { app, reward, applied } = await startMember();
  await run(app, new RedeemReward(reward('$5 Off')));
  await run(app, new RedeemReward(reward('Taco on Us')));
  expect(applied()).toEqual(['Taco on Us']);

  // Each call goes the whole way: "Taco on Us" is removed to make room, "Free Churros" is refused
  // and undone, and "Taco on Us" is redeemed again. The list therefore ends as it began, though it
  // was empty in between.
  const refuseChurros = async () => {
    await expect(run(app, new RedeemReward(reward('Free Churros')))).rejects.toHaveProperty('error.message');
    expect(applied()).toEqual(['Taco on Us']);
  };
  await refuseChurros();
  // The order has another fault, too.
  await answerNext({
    call: 'POST .*/validate',
    status: 400,
    body: { num: 200, message: 'Too far.' },
    count: 2,
  });
  await refuseChurros();
  // The new one can't be taken off again.
  await answerNext({ call: 'DELETE .*loyaltyrewards/61', status: 503, count: 2 });
  // The undo fails as well, but the former reward is still brought back after it. The basket then
  // holds both, and the state has to show both, since that is what the guest would order with.
  await expect(run(app, new RedeemReward(reward('Free Churros')))).rejects.toHaveProperty('error.message');
  expect(applied()).toEqual(['Free Churros', 'Taco on Us']);
});

it('brings the former coupon back where rewards are coupons', async () => {
  await answerNext({ call: 'loyaltyschemes', status: 200, body: { schemes: [] }, count: 99 });
  // startMember starts the app with other settings, so its steps are repeated here for a brand
  // that redeems rewards as coupons.
  const app = await startApp({ brand: 'solmasa-personica' });
  await run(app, new SignIn('ana+coupons@example.com', 'sample-password'));
  await startOrder(app, { locationID: mercado });
  await addProduct(app, 'Carnitas');
  const { user } = await run(app, new SetRewards(null, mercado));
  await run(app, new AddPromoCode('TACOTUESDAY'));
  const churros = user.rewards!.find(({ name }) => name === 'Free Churros')!;
  // The coupon counts as the reward that has to make room. Only its code is known, and redeeming
  // that code again after the refusal restores it.
  await expect(run(app, new RedeemReward(churros))).rejects.toHaveProperty('error.message');
  expect(app.store.snapshot.order.order!.appliedCouponCode).toBe('TACOTUESDAY');
});

it('gives no reward to the next person when the member is signed out elsewhere, and keeps the basket', async () => {
  const { app, reward, applied } = await startMember();
  await run(app, new RedeemReward(reward('$5 Off')));
  await run(app, new StageReward({ ...reward('Taco on Us'), applicablePOSIDs: undefined }));

  // This one is still on its way.
  const answer = holdUp(/loyaltyrewards/);
  const redemption = run(app, new RedeemReward(reward('Taco on Us')));
  // The request must be under way before the member disappears. Otherwise the redemption might not
  // start at all, and there would be no late reward to give back.
  await untilAsked(/loyaltyrewards/);

  localStorage.clear();
  await run(app, new InitializeUser());
  answer();
  await redemption;

  // Polled, because returnOwn starts the removals and completes without waiting for them.
  await vi.waitFor(() => expect(applied()).toEqual([]));
  expect(app.store.snapshot.order.stagedReward).toBeNull();
  expect(app.store.snapshot.order.order!.items).toHaveLength(1);
});

it('leads to the product of a reward, and redeems it with the product', async () => {
  const { app, reward, applied } = await startMember();

  await run(app, new StageReward(reward('Free Churros')));
  await vi.waitFor(() => expect(app.inject(Router).url).toBe('/menu/301/34/3401'));
  const [toast] = app.inject(ToastService).toasts();
  expect(toast.textOrTpl).toBe('To use your reward, please add Churros to your order.');

  await addProduct(app, 'Churros');
  // The redemption follows from the added product and isn't part of what addProduct waits for, so
  // the app has to come to rest first.
  await app.settled();
  expect(applied()).toEqual(['Free Churros']);
  expect(app.store.snapshot.order.stagedReward).toBeNull();
});

it('leads to a product that isn’t sold out', async () => {
  const { app, reward } = await startMember();
  const [cola, margarita] = ['3503', '3504'];
  // The cola stands first in the list, yet the toast names the margarita: the order of the ids
  // alone doesn't decide.
  await run(app, new StageReward({ ...reward('Free Churros'), applicableGlobalIDs: [cola, margarita] }));
  expect(toasts()).toEqual(['To use your reward, please add House Margarita to your order.']);
});

it('leads nowhere if one of the products is in the basket, also after the menu was published anew', async () => {
  const { app, reward } = await startMember();
  await meanwhile('publish-menu', { brand: 'solmasa' });
  await run(app, new UpdateToMostCurrentBasket(null));
  await run(app, new StageReward(reward('Taco on Us')));
  // A toast that came late would be missed if the list were checked at once.
  await app.settled();
  expect(toasts()).toEqual([]);
});

it('says so if the reward for an added product is refused', async () => {
  const { app, reward, applied } = await startMember();
  await run(app, new StageReward(reward('Free Churros')));
  // Prepared only after staging, so that the redemption that follows the product is what meets it.
  await answerNext({ call: 'loyaltyrewards', status: 400, body: { num: 200, message: 'Used up.' } });
  await addProduct(app, 'Churros');
  // Staging has already shown a toast that asks for the product, so the refusal is the last one.
  expect(app.inject(ToastService).toasts().at(-1)?.textOrTpl).toBe('Used up.');
  expect(applied()).toEqual([]);
});

it('takes a coupon, unless the code is that of a reward of the member’s own', async () => {
  const { app, applied } = await startMember();
  // No reward has this code yet, so it goes to the vendor as a coupon. The basket gives it back in
  // capitals.
  await run(app, new AddPromoCode('tacotuesday'));
  expect(app.store.snapshot.order.order!.appliedCouponCode).toBe('TACOTUESDAY');

  const loyalty = (await firstValueFrom(app.inject(LoyaltyService).getService()))!;
  // Bound before the spy takes its place. Called through the provider later, it would be the mock
  // calling itself without end.
  const getRewards = loyalty.getRewards.bind(loyalty);
  vi.spyOn(loyalty, 'getRewards').mockImplementation((...args) =>
    getRewards(...args).pipe(
      map((rewards) => rewards!.map((each) => ({ ...each, isCoupon: true, couponCode: each.name }))),
    ),
  );
  // The mock makes each reward's name its coupon code, and the comparison ignores case, so this
  // finds "Taco on Us" and redeems it as a reward.
  await run(app, new AddPromoCode('taco on us'));
  expect(applied()).toEqual(['Taco on Us']);
});
