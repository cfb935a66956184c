/*
 * Runs the loyalty sections of the account against a made-up program that takes the place of the
 * paytronix vendor. `openSection` puts it in place, starts the app, renders one section and
 * returns helpers to read and fill it. Tests then change the program's fields or the store and
 * wait for the page to follow. The vendor and its setup answer must be ready before the app
 * starts.
 */
import { Injectable, Type, inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { vendors } from '@app/integrations/vendors';
import { HistoryEvent } from '@app/records/history-event';
import { ProviderError } from '@app/records/provider-error';
import { Provider } from '@app/records/providers/provider-keys';
import { Reward } from '@app/records/reward';
import { VendorProvider } from '@app/integrations/vendor-provider';
import { SetLoyaltyActivity, SetRewards, SetRewardsBalances } from '@app/actions/user.actions';
import { BankedDollars } from '@app/pages/loyalty/banked-dollars/banked-dollars.service';
import { MemberRewards } from '@app/pages/loyalty/member-rewards.service';
import { Store } from '@ngxs/store';
import { solmasa } from '@sample-backend/brands/solmasa/solmasa';
import { answerNext } from '@testing/answer-next';
import { press } from '@testing/dialogs';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { toasts } from '@testing/toasts';
import { Observable, delay, of, throwError } from 'rxjs';
import { ActivitySectionComponent } from './activity-section.component';
import { BankedRewardsSectionComponent } from './banked-rewards-section.component';
import { GiftBalanceTransferSectionComponent } from './gift-balance-transfer-section.component';
import { LoadPointsSectionComponent } from './load-points-section.component';
import { RewardsSectionComponent } from './rewards-section.component';

/**
 * By default a reward has neither an id nor a reference, the hardest case for telling two apart.
 * `more` comes last and so overrides the defaults.
 */
const reward = (name: string, more: Partial<Reward> = {}) =>
  ({ rewardID: null, externalRef: null, isApplied: false, redeemOnline: true, name, ...more }) as Reward;
const purchase = { type: 'Purchase', timeStamp: new Date() } as HistoryEvent;
const onlyShown = reward('Soup', { redeemOnline: false });
/**
 * Four cards but three that can be redeemed: two Tacos with nothing to tell them apart, Fries with
 * a reference, and Soup, which is only shown.
 */
const rewards = [reward('Taco'), reward('Taco'), reward('Fries', { externalRef: '7' }), onlyShown];

/** Has one member with twenty banked dollars. */
@Injectable({ providedIn: 'root' })
class LoyaltyProgram extends VendorProvider implements Provider {
  readonly key = 'paytronix';
  /**
   * Dollars turned into rewards, one entry for each request that was accepted. Tests read it to
   * count requests and set it to start from another balance.
   */
  converted: number[] = [];
  /**
   * Fails until a test puts another observable here. The method reads the field at each call, so
   * the next read already gets the new answer.
   */
  activity: Observable<HistoryEvent[]> = throwError(() => new ProviderError('Out of order'));

  registerApp = () => of(true);
  getLoggedInUserInfo = () => of({ userID: 'mia', isGuest: false });
  /**
   * Worked out from `converted` at each call: [5, 5] leaves 10, and [5] leaves 15.
   */
  getPointsBalance = () => of({ bankedRewards: 20 - this.converted.reduce((sum, each) => sum + each, 0) });
  getLoyaltyActivity = () => this.activity;
  rewards: Observable<Reward[]> = of(rewards);
  getRewards = () => this.rewards;
  /**
   * The amount is recorded before the delayed answer, so a second request would show in
   * `converted` even while the first is still open. A refused amount leaves no entry.
   */
  redeemBankedPoints = (dollars: number) => {
    if (dollars > 20) return throwError(() => new ProviderError('You don’t have that many dollars.'));
    this.converted.push(dollars);
    return of({}).pipe(delay(50));
  };
  /**
   * Takes back the latest conversion only, so returning one reward twice would cost two entries.
   */
  voidBankedPoints = () => {
    this.converted.pop();
    return of({});
  };
  canTransferGiftCardToAccount = () => of(true);
  /**
   * Card '1' is refused and every other number accepted, which lets a test choose the outcome by
   * what it fills in.
   */
  transferGiftCardBalanceToAccount = ({ cardNumber }: { cardNumber: string }) =>
    cardNumber === '1' ? throwError(() => new ProviderError('This card is empty.')) : of({ success: true });
}

/**
 * `bindings` are pairs of an input's name and its getter or signal. The outputs are bound for the
 * rewards section alone, as the other sections aren't known to have them.
 */
async function openSection(section: Type<unknown>, bindings: Parameters<typeof inputBinding>[] = []) {
  const vendor = vendors.find('paytronix')!;
  vi.spyOn(vendor, 'load').mockResolvedValue(LoyaltyProgram);
  vendor.facts.banksDollars = true;
  const setup = { user_provider: 'paytronix', loyalty_provider: 'paytronix', order_history_provider: 'none' };
  await answerNext({ call: 'vendor_setup', status: 200, body: { data: setup } });
  const app = await startApp({ brand: 'solmasa' });
  await run(app, new SetRewards('mia', '301'));
  const heard: string[] = [];
  // Writes each emitted reward down as output and name, such as 'redeemReward Taco', so the order
  // of events can be compared too.
  const note = (name: string) => outputBinding<Reward>(name, (each) => heard.push(`${name} ${each.name}`));
  const element: HTMLElement = TestBed.createComponent(section, {
    bindings: [
      ...bindings.map((binding) => inputBinding(...binding)),
      ...(section === RewardsSectionComponent ? [note('redeemReward'), note('removeReward')] : []),
    ],
  }).nativeElement;
  await app.settled();
  return {
    app,
    program: app.inject(LoyaltyProgram),
    element,
    heard,
    // Runs of white space become one space, so an expected text may stretch over line breaks in
    // the markup.
    text: () => element.textContent!.replace(/\s+/g, ' '),
    // Values go to the inputs by position, so there must be one for each input. The event is
    // needed because Angular's form controls don't notice a value set from code.
    fill: (...values: string[]) =>
      element.querySelectorAll('input').forEach((input, index) => {
        input.value = values[index];
        input.dispatchEvent(new Event('input'));
      }),
    send: () => element.querySelector('form')!.dispatchEvent(new Event('submit', { cancelable: true })),
  };
}

it('turns dollars into a reward once, however often the member asks', async () => {
  const { program, text, fill, send } = await openSection(BankedRewardsSectionComponent);
  send();
  await vi.waitFor(() => expect(text()).toContain('Amount Required'));
  fill('0.00');
  send();
  await vi.waitFor(() => expect(text()).toContain('Please enter more than $0'));
  fill('5.00');
  send();
  // Sent before the first request is answered. If it got through, `converted` would be [5, 5] and
  // the balance $10.00 instead of $15.00.
  send();
  await vi.waitFor(() => expect(text()).toContain('Current Dollars: $15.00'));
  expect(program.converted).toEqual([5]);
});

it('takes back what it said about too many dollars when the member asks for fewer', async () => {
  const { text, fill, send } = await openSection(BankedRewardsSectionComponent);
  // Above the program's limit of 20, so it is refused and the balance stays. The 5 that follows
  // leaves 20 - 5 = 15, and the toast has to be gone by then.
  fill('50');
  send();
  await vi.waitFor(() => expect(toasts()).toEqual(['You don’t have that many dollars.']));
  fill('5');
  send();
  await vi.waitFor(() => expect(text()).toContain('Current Dollars: $15.00'));
  expect(toasts()).toEqual([]);
});

it('turns a reward back into dollars once', async () => {
  const { app, program, text } = await openSection(BankedRewardsSectionComponent);
  // The store must learn of the new balance, 20 - 10 = 10, before the reward is shown. One return
  // then gives 15, and two would give 20.
  program.converted = [5, 5];
  await run(app, new SetRewardsBalances('mia'));
  app.inject(BankedDollars).show(reward('$5 off', { isDollarReward: true }));
  await press('Return Dollars to Banked Total');
  // The button may no longer be there to press, so a rejection is fine. What counts is that
  // `converted` has lost a single entry.
  await press('Return Dollars to Banked Total').catch(() => null);
  await vi.waitFor(() => expect(text()).toContain('Current Dollars: $15.00'));
  expect(program.converted).toEqual([5]);
});

// Goes from a refusal to a success and back to a refusal, since each outcome has to clear the
// message of the one before, in both directions.
it('forgets what became of the last gift card', async () => {
  const { text, fill, send } = await openSection(GiftBalanceTransferSectionComponent);
  send();
  await vi.waitFor(() => expect(text()).toContain('Please enter a valid card number and pin'));
  fill('1', '1234');
  send();
  await vi.waitFor(() => expect(text()).toContain('This card is empty.'));
  fill('2', '1234');
  send();
  await vi.waitFor(() => expect(text()).toContain('Balance Transfer Successful'));
  expect(text()).not.toContain('This card is empty.');
  fill('1', '1234');
  send();
  await vi.waitFor(() => expect(text()).toContain('This card is empty.'));
  expect(text()).not.toContain('Balance Transfer Successful');
});

it('tells rewards without ids or references apart, and offers only those that can be redeemed', async () => {
  // Without a reference it can't be matched to a held reward, so no card may count as staged and
  // all three keep their button to redeem.
  const staged = reward('Cookie');
  const { element, heard } = await openSection(RewardsSectionComponent, [['stagedReward', () => staged]]);
  const buttons = () => [...element.querySelectorAll<HTMLElement>('app-reward-card button')];
  await vi.waitFor(() => expect(buttons()).toHaveLength(3));
  buttons().forEach((button) => button.click());
  expect(heard).toEqual(['redeemReward Taco', 'redeemReward Taco', 'redeemReward Fries']);
});

it('offers to remove only the one of a kind that waits for the checkout', async () => {
  // Every Taco shares the reference '7', so only the expiry date or the object itself can tell
  // them apart.
  const taco = (expDate?: Date) => reward('Taco', { externalRef: '7', expDate });
  const [soon, later] = [new Date(2027, 0, 1), new Date(2027, 1, 1)];
  const staged = signal<Reward | null>(null);
  const { app, element } = await openSection(RewardsSectionComponent, [['stagedReward', staged]]);
  const { snapshot } = app.store;
  // Positions of the cards that offer to remove their reward; [1] stands for the second card.
  const marked = () =>
    [...element.querySelectorAll('app-reward-card')].flatMap((card, position) =>
      card.textContent!.includes('Remove') ? position : [],
    );
  // Puts the list straight into the store, starting from the same snapshot each time, so nothing
  // is left of the list shown before.
  const show = (held: Reward[], waiting: Reward) => {
    app.inject(Store).reset({ ...snapshot, user: { ...snapshot.user, rewards: held } });
    staged.set(waiting);
  };

  // The staged Taco is a fresh object, as after another read of the list. Reference and date have
  // to find it, and the later date is at position 1.
  show([taco(soon), taco(later)], taco(later));
  await vi.waitFor(() => expect(marked()).toEqual([1]));
  // Some vendors don't say when a reward expires.
  const alike = [taco(), taco(), taco()];
  // A fresh object without a date fits all three, and the first of them is marked, not all.
  show(alike, taco());
  await vi.waitFor(() => expect(marked()).toEqual([0]));
  // This is the very object in the list, so identity goes before likeness and the third card is
  // marked.
  show(alike, alike[2]);
  await vi.waitFor(() => expect(marked()).toEqual([2]));
});

it('leaves out the activity that the brand hides, before it counts the latest', async () => {
  const data = { ...solmasa.collections.main_settings, transaction_type_tags: ['refund'] };
  await answerNext({ call: 'main_settings', status: 200, body: { data } });
  // The refund comes first on purpose: with room for one event, cutting the list before hiding
  // refunds would leave no purchase to show. The tag is in lower case and the type isn't, so case
  // must not matter either.
  const events = [{ ...purchase, type: 'Refund' }, purchase];
  const { app, program, text } = await openSection(ActivitySectionComponent, [
    ['activity', () => events],
    ['maxEvents', () => 1],
  ]);
  program.activity = of(events);
  await run(app, new SetLoyaltyActivity());
  await vi.waitFor(() => expect(text()).toContain('Purchase'));
  expect(text()).not.toContain('Refund');
});

it('offers another try when the activity can’t be read', async () => {
  const { program, element, text } = await openSection(ActivitySectionComponent, [
    ['activity', () => [purchase]],
  ]);
  await vi.waitFor(() => expect(text()).toContain('We could not load this'));
  // The first read met the program's failing default. Swapping the observable before the click
  // lets the second read succeed.
  program.activity = of([purchase]);
  element.querySelector('button')!.click();
  await vi.waitFor(() => expect(text()).toContain('Purchase'));
});

it('offers another try when the rewards can’t be read', async () => {
  const { app, program, element, text } = await openSection(RewardsSectionComponent);
  const { snapshot } = app.store;
  // Opening the section has already filled the rewards, so they are set to null for the failed
  // read to leave nothing to show.
  app.inject(Store).reset({ ...snapshot, user: { ...snapshot.user, rewards: null } });
  program.rewards = throwError(() => new ProviderError('Out of order'));
  await app.inject(MemberRewards).load();
  await vi.waitFor(() => expect(text()).toContain('We could not load this'));
  program.rewards = of(rewards);
  // Changed only before the retry, so a balance of 15 proves that the button reads the points
  // again along with the rewards.
  program.converted = [5];
  element.querySelector('button')!.click();
  await vi.waitFor(() => expect(text()).toContain('Fries'));
  expect(app.store.snapshot.user.rewardPoints?.bankedRewards).toBe(15);
});

it.each([
  ['solmasa', 1],
  ['brinworth-plain', 0],
])('%s asks for the codes on receipts only if a loyalty program takes them', async (brand, count) => {
  const { store } = await startApp({ brand });
  // Both brands have the scanner switched on, so a difference in the number of inputs can't come
  // from that setting.
  expect(store.snapshot.app.mainSettings!.enable_qr_scanner).toBe(true);
  const section: HTMLElement = TestBed.createComponent(LoadPointsSectionComponent).nativeElement;
  await vi.waitFor(() => expect(section.querySelectorAll('input')).toHaveLength(count));
});
