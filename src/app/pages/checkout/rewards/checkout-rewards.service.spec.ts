/*
 * Runs the rewards service inside a started app, from sign-in and a filled basket to the toasts
 * and the basket that result. The tests redeem or remove a reward as a card would, then wait until
 * the app has settled before they look at the store. Where a state in between matters, the request
 * is held up and released later. Answers that replace the usual ones are prepared right before the
 * request they are meant for.
 */
import { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { OrderService } from '@app/core/providers/order.service';
import { remembered } from '@app/core/storage/remembered';
import { AddPromoCode } from '@app/actions/order.actions';
import { SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { holdUp, untilAsked } from '@testing/hold-up';
import { addProduct, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { toasts } from '@testing/toasts';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { checkoutProviders } from '../checkout.providers';
import { CheckoutRewardsService } from './checkout-rewards.service';
import { RewardsSectionComponent } from './rewards-section.component';

/** Olo stands in for the loyalty vendor, because rewards are redeemed on Olo's basket. */
async function openCheckout() {
  const domains = ['order', 'menu', 'location', 'user'];
  // Gives order_provider, menu_provider, location_provider and user_provider, each set to olo. The
  // answer must be ready before the app starts.
  const setup = Object.fromEntries(domains.map((domain) => [`${domain}_provider`, 'olo']));
  await answerNext({ call: 'vendor_setup', status: 200, body: { data: setup } });
  // With useExisting, both tokens give the same OrderService instance, so rewards and basket don't
  // drift apart.
  return openCheckoutOf('solmasa', { provide: LoyaltyService, useExisting: OrderService });
}

async function openCheckoutOf(brand: string, ...more: Provider[]) {
  const app = await startApp({ brand, providers: [menuPageProviders, checkoutProviders, ...more] });
  await run(app, new SignIn('ana+rewards@example.com', 'sample-password'));
  await startOrder(app, { locationID: '301' });
  for (const _taco of [1, 2, 3, 4]) await addProduct(app, 'Al Pastor');
  const rewards = app.inject(CheckoutRewardsService);
  // The rewards are read only once there is both an order and a signed-in user, so the list needs
  // time to arrive.
  await app.settled();
  return {
    app,
    rewards,
    // Looks the reward up anew at each call, since the list is replaced when the basket changes
    // and an older object would keep its old isApplied.
    reward: (name: string) => rewards.displayRewards().find((each) => each.name === name)!,
    basket: () => app.store.snapshot.order.order!,
  };
}

it('applies a reward, with the coupon back beside it, and takes it off', async () => {
  const { app, rewards, reward, basket } = await openCheckout();
  await run(app, new AddPromoCode('HOLA5'));

  // Holding the answer keeps the service between removing the coupon and having the reward, so
  // that this state can be examined.
  const answer = holdUp(/loyaltyrewards/);
  rewards.redeemedReward(reward('$5 Off'));
  // The id is set before the action is dispatched, so it can be read without waiting.
  expect(rewards.loadingReward()).toBe(reward('$5 Off').rewardID);
  await untilAsked(/loyaltyrewards/);
  // If the page is loaded again now, the checkout applies it.
  expect([basket().appliedCouponCode, remembered.linkedCoupon.get()]).toEqual([null, 'HOLA5']);
  answer();
  await app.settled();
  expect(remembered.linkedCoupon.get()).toBeNull();
  expect(toasts()).toEqual(['$5 Off applied to basket']);
  expect(basket()).toMatchObject({ appliedCouponCode: 'HOLA5', appliedRewards: [{ name: '$5 Off' }] });
  expect([rewards.loadingReward(), reward('$5 Off').isApplied]).toEqual([null, true]);

  // Unlike redeemedReward, this returns a promise that ends with the removal. It does nothing
  // while another reward is at work, which is why loadingReward had to be null first.
  await rewards.removedReward(reward('$5 Off'));
  expect(basket().appliedRewards).toEqual([]);
});

it('says so if the restaurant doesn’t take the coupon again beside a reward', async () => {
  const { app, rewards, reward, basket } = await openCheckout();
  await run(app, new AddPromoCode('HOLA5'));
  const message = 'This coupon can’t be combined.';
  // Prepared after the coupon was first added, so that the refusal meets the second attempt, which
  // follows the reward.
  await answerNext({ call: 'PUT .*/coupon', status: 400, body: { num: 200, message } });
  rewards.redeemedReward(reward('$5 Off'));
  await app.settled();
  // The order of the toasts is left open, because the service doesn't wait for the coupon before
  // it reports the reward.
  expect(toasts()).toEqual(expect.arrayContaining(['$5 Off applied to basket', message]));
  expect(basket()).toMatchObject({ appliedCouponCode: null, appliedRewards: [{ name: '$5 Off' }] });
});

it('applies a reward that is a coupon', async () => {
  // Here the reward ends up as the basket's coupon. The service recognizes it by its redemption
  // code, as appliedRewards has no entry for it.
  const { app, rewards, reward, basket } = await openCheckoutOf('solmasa-personica');
  rewards.redeemedReward(reward('$5 Off'));
  await app.settled();
  expect(toasts()).toEqual(['$5 Off applied to basket']);
  // The mark comes from the rewards in the store, which are updated separately from the toast, so
  // it is waited for.
  await vi.waitFor(() => expect(reward('$5 Off').isApplied).toBe(true));

  await rewards.removedReward(reward('$5 Off'));
  expect(basket().appliedCouponCode).toBeNull();
});

it('says so when the basket is not good enough for a reward, whatever else is applied', async () => {
  const { app, rewards, reward } = await openCheckout();
  rewards.redeemedReward(reward('$5 Off'));
  await app.settled();
  // Only the second reward is refused; the first one has been applied by now and stays on the
  // basket.
  await answerNext({
    call: 'PUT .*loyaltyrewards/byref',
    status: 400,
    body: { code: 1, num: 1, message: 'No such reward.' },
  });

  rewards.redeemedReward(reward('Taco on Us'));
  await app.settled();

  const unmet = "Your cart doesn't meet the requirements for this reward.";
  // The mode decides where the text appears: in the checkout message on desktop, otherwise in a
  // toast. Either will do here.
  expect([...toasts(), app.inject(CheckoutMessagesService).checkoutMessage()]).toContain(unmet);
  // After a failure the service looks for the refused reward itself, not for the last one applied.
  // Otherwise “$5 Off” would be reported as a success again.
  expect(toasts()).not.toContain('Taco on Us applied to basket');
  expect(rewards.loadingReward()).toBeNull();
});

it('redeems a second reward once, and shows that it is at work', async () => {
  const { app, rewards, reward, basket } = await openCheckout();
  rewards.redeemedReward(reward('$5 Off'));
  await app.settled();
  const section: HTMLElement = TestBed.createComponent(RewardsSectionComponent).nativeElement;
  // Finds the button afresh each time, because a card is built anew when its reward's id or
  // isApplied changes.
  const button = () =>
    [...section.querySelectorAll('app-reward-card')]
      .find((card) => card.querySelector('h3')!.textContent === 'Taco on Us')!
      .querySelector('button')!;
  const answer = holdUp(/loyaltyrewards/);
  (await vi.waitUntil(button)).click();
  await vi.waitFor(() => expect(button().textContent).toContain('Loading'));
  // This second call returns at once, since loadingReward is still set. The guard needs an id that
  // isn't null, so externalRef takes the place of a lost rewardID.
  rewards.redeemedReward(reward('Taco on Us'));
  answer();
  await app.settled();
  expect(basket().appliedRewards).toHaveLength(2);
  expect(toasts()).toEqual(['$5 Off applied to basket', 'Taco on Us applied to basket']);
  await vi.waitFor(() => expect(button().textContent).toContain('Remove'));
});

it('reports a list of rewards once, whatever is applied', async () => {
  // The spy has to be in place before the checkout opens, because the service begins to report in
  // its constructor.
  const report = vi.spyOn(AnalyticsService.prototype, 'analyticsOnRewardListView');
  const { app, rewards, reward } = await openCheckout();
  rewards.redeemedReward(reward('$5 Off'));
  await app.settled();
  await rewards.removedReward(reward('$5 Off'));
  await app.settled();
  // Applying and removing changes the marks but neither the names nor the external references, and
  // only those count as a new list.
  expect(report.mock.calls.map(([list]) => list.map(({ name }) => name))).toEqual([
    ['Free Churros', 'Taco on Us', '$5 Off'],
  ]);
});
