/*
 * Buys rewards through the rendered shop against a simulated backend and compares the points in
 * the store. The cases cover double taps, slow answers, refused and lost calls, a change of member
 * and a reload in the middle of a purchase. A purchase counts as finished only when the points
 * have changed and no button is busy, so most cases wait for both. Where the outcome of a sale is
 * unclear, the next press must warn before another one buys.
 */
import { TestBed } from '@angular/core/testing';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { LogOut, SetPurchaseableRewards, SetRewardsBalances, SignIn } from '@app/actions/user.actions';
import { Store } from '@ngxs/store';
import { answerNext } from '@testing/answer-next';
import { dialogText, press } from '@testing/dialogs';
import { holdUp, untilAsked } from '@testing/hold-up';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { PurchaseableRewardsComponent } from './purchaseable-rewards.component';

// Undoes the stubbed window width of the phone case, so that it does not reach other cases.
afterEach(() => vi.unstubAllGlobals());

/**
 * Signs in a member of its own for each name, loads rewards and balances, and only then renders
 * the shop. The helpers read the store and the page on each call, so they stay right after a
 * change.
 */
async function openShop(name: string) {
  const app = await startApp({ brand: 'solmasa', providers: [troubledBackend] });
  await run(app, new SignIn(`ana+${name}@example.com`, 'sample-password'));
  await run(app, [new SetPurchaseableRewards(), new SetRewardsBalances(null)]);
  const element: HTMLElement = TestBed.createComponent(PurchaseableRewardsComponent).nativeElement;
  document.body.append(element);
  await app.settled();
  const points = () => app.store.snapshot.user.rewardPoints!.points!;
  const buttons = () => [...element.querySelectorAll<HTMLButtonElement>('.ov-primary-btn-sm')];
  const isBusy = () => buttons().some((button) => button.ariaBusy === 'true');
  return { app, element, points, buttons, isBusy };
}

it('sells a reward once for a double tap, and two for a tap on each', async () => {
  const { points, buttons, isBusy } = await openShop('shop');
  const before = points();
  // The cheapest reward comes first: churros for 60 points, then the taco for 100.
  const [churros, taco] = buttons();
  churros.click();
  churros.click();
  taco.click();
  // By now the churros have been pressed three times and the taco once. Only one sale of each may
  // follow, 160 points in all.
  churros.click();
  await vi.waitFor(() => expect(points()).toBe(before - 60 - 100));
  await vi.waitFor(() => expect(isBusy()).toBe(false));
  // Checked again once nothing is busy, since an extra sale could still arrive after the points
  // first matched.
  expect(points()).toBe(before - 160);
});

it('sells the next reward while the activity is still on its way', async () => {
  const { points, buttons, isBusy } = await openShop('hurried');
  const before = points();
  // Holds back the activity until the end of the case. Both purchases must finish without it.
  const answer = holdUp(/transactionHistoryByAccount/);
  // The amounts are running totals: two purchases of 60 points each.
  for (const spent of [60, 120]) {
    buttons()[0].click();
    await vi.waitFor(() => expect(points()).toBe(before - spent));
    await vi.waitFor(() => expect(isBusy()).toBe(false));
  }
  answer();
});

// The reward without a price sits between the others in the answer, so its last place on the page
// must come from sorting.
it.each([undefined, null])('sells no reward that costs %s points, and lists it last', async (price) => {
  const item = (label: string, cost?: number | null) => ({ code: label, label, price: cost });
  const itemConfigs = [item('Taco', 100), item('Riddle', price), item('Churros', 60)];
  await answerNext({
    call: 'saleConfigForAccount',
    status: 200,
    body: { program: { itemConfigs } },
    count: 9,
  });
  const { element, buttons } = await openShop(`riddle-${price}`);
  const cards = [...element.querySelectorAll('app-purchaseable-reward-card')];
  expect(cards.map((card) => card.querySelector('.text')!.textContent.trim())).toEqual([
    'Churros60 points',
    'Taco100 points',
    'Riddle',
  ]);
  // Three cards but two buttons: the one without a price has nothing to press.
  expect(buttons()).toHaveLength(2);
});

it('reads the points again after a failure, before the next reward can be bought', async () => {
  const { app, points, buttons, isBusy } = await openShop('unlucky');
  const before = points();
  const { snapshot } = app.store;
  // A false balance in the store. Only a new reading from the backend can bring the real number
  // back after the failed price call.
  const rewardPoints = { ...snapshot.user.rewardPoints, points: 999 };
  app.inject(Store).reset({ ...snapshot, user: { ...snapshot.user, rewardPoints } });
  await answerNext({ call: 'POST .*calculatePriceForAccount' });
  buttons()[0].click();
  await vi.waitFor(() => expect(points()).toBe(before));
  await vi.waitFor(() => expect(isBusy()).toBe(false));
});

const lost = { status: 404, body: { message: 'Not found' } };
/**
 * A refusal comes with status 200 and says so only in its body, unlike the lost call above with
 * its 404.
 */
const refused = { status: 200, body: { result: 'failure', errorMessage: 'Sold out.' } };

// Only a lost sale leaves open whether points were spent, so its message differs from that of a
// lost price call. In all four cases the points stay the same and the next press sells.
it.each([
  ['price', 'refused', refused, 'Sold out.'],
  ['price', 'lost', lost, 'Something went wrong. Please try again momentarily.'],
  ['sale', 'refused', refused, 'Sold out.'],
  ['sale', 'lost', lost, expect.stringContaining('We didn’t hear')],
])('sells with the next press if the %s was %s', async (step, outcome, answer, expected) => {
  const { app, points, buttons, isBusy } = await openShop(`${step}-${outcome}`);
  hurryTimers();
  const before = points();
  const tell = vi.spyOn(app.inject(ToastService), 'showDismissableOverlayToast');
  const call = step === 'price' ? 'calculatePriceForAccount' : 'executeSaleForAccount';
  await answerNext({ call, ...answer });
  buttons()[0].click();
  await vi.waitFor(() => expect(tell.mock.lastCall?.[0]).toEqual(expected));
  await vi.waitFor(() => expect(isBusy()).toBe(false));
  expect(points()).toBe(before);
  buttons()[0].click();
  await vi.waitFor(() => expect(points()).toBe(before - 60));
});

it('buys no second time before the member could see whether the points are spent', async () => {
  const { app, points, buttons, isBusy } = await openShop('outage');
  hurryTimers();
  const before = points();
  const warn = vi.spyOn(app.inject(ToastService), 'showDismissableOverlayToast');
  // Expects the total number of warnings so far, so each press must add exactly one, and then
  // waits until the shop is idle.
  const pressAndRead = async (warnings: number) => {
    buttons()[0].click();
    await vi.waitFor(() => expect(warn).toHaveBeenCalledTimes(warnings));
    expect(warn.mock.lastCall?.[0]).toContain('check your points');
    await vi.waitFor(() => expect(isBusy()).toBe(false));
  };

  const backend = app.inject(TroubledBackend);
  const outage = { ...troubles['does as asked, but is lost by the platform'], silence: 99 };
  // The price and the points are read first.
  backend.expect(2, outage);
  await pressAndRead(1);
  expect(backend.troubled).toContain('executeSaleForAccount');
  // The outage still lasts, so the points cannot be read and the second press must not sell
  // either.
  await pressAndRead(2);
  expect(points()).toBe(before);

  backend.expect(Infinity, outage);
  // With the backend back, this press only warns and reads the points. The 60 now missing are from
  // the first sale, which went through although its answer was lost.
  await pressAndRead(3);
  expect(points()).toBe(before - 60);
  // The member could see the new balance by now, so this press buys again: 60 + 60 makes 120.
  buttons()[0].click();
  await vi.waitFor(() => expect(points()).toBe(before - 120));
});

it('never spends the points of the next member on the screen', async () => {
  const { app, points, buttons, isBusy } = await openShop('leaving');
  const before = points();
  const answer = holdUp(/executeSaleForAccount/);
  // Presses two rewards while the sale is held up, so that one purchase is under way and another
  // is waiting when the member logs out.
  for (const button of buttons().slice(0, 2)) button.click();
  await run(app, new LogOut());
  answer();
  await run(app, new SignIn('ana+next@example.com', 'sample-password'));
  await vi.waitFor(() => expect(isBusy()).toBe(false));
  await run(app, new SetRewardsBalances(null));
  // The next member starts with the same number of points, so a purchase carried over from the
  // first would show as a difference.
  expect(points()).toBe(before);
});

it('warns a member who has reloaded the page during a purchase before buying again', async () => {
  const { app, points, buttons, isBusy } = await openShop('reloading');
  const before = points();
  const answer = holdUp(/executeSaleForAccount/);
  buttons()[0].click();
  await untilAsked(/executeSaleForAccount/);
  // The mark is set while the sale is still unanswered, which is what a reload at this moment
  // would leave behind.
  expect(remembered.openRewardPurchase.get()).toBe(true);
  answer();
  await vi.waitFor(() => expect(points()).toBe(before - 60));
  await vi.waitFor(() => expect(isBusy()).toBe(false));

  // Stands in for the reload: the mark is there, but no purchase is running. The first press must
  // warn and leave the points alone, and the second may buy.
  remembered.openRewardPurchase.set(true);
  const warn = vi.spyOn(app.inject(ToastService), 'showDismissableOverlayToast');
  buttons()[0].click();
  await vi.waitFor(() => expect(warn.mock.lastCall?.[0]).toContain('check your points'));
  await vi.waitFor(() => expect(isBusy()).toBe(false));
  expect(points()).toBe(before - 60);
  buttons()[0].click();
  await vi.waitFor(() => expect(points()).toBe(before - 120));
});

it('names the points also while nobody knows how many the member has', async () => {
  const { app, element } = await openShop('unknown');
  const { snapshot } = app.store;
  // Without balances the card gets no points and the unit falls back to points, so the price still
  // shows but the reward counts as too expensive.
  app.inject(Store).reset({ ...snapshot, user: { ...snapshot.user, rewardPoints: null } });
  await vi.waitFor(() => expect(element.textContent).toMatch(/60 points.*Not enough points/));
});

it('tells on a phone what a reward is', async () => {
  // Set before the shop is rendered, so that it starts at phone width.
  vi.stubGlobal('innerWidth', 390);
  const { element } = await openShop('curious');
  element.querySelector<HTMLElement>('[aria-label="About Free Churros"]')!.click();
  await vi.waitFor(() => expect(dialogText()).toContain('Free Churros'));
  await press('Close');
  await vi.waitFor(() => expect(dialogText()).toBe(''));
});
