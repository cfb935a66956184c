/*
 * Tests the reward card through its inputs and outputs alone. The table renders the card in each
 * state, compares its text and presses its first button to see which output fires. The last test
 * wires the outputs back to an input, as a parent would.
 */
import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Reward } from '@app/records/reward';
import { startApp } from '@testing/start-app';
import { RewardCardComponent } from './reward-card.component';

/**
 * Months count from 0, so 4 is May and the card shows 5/1/24.
 */
const taco = { rewardID: 7, name: 'Free Taco', quantity: 1, expDate: new Date(2024, 4, 1) } as Reward;
const applied = { ...taco, isApplied: true };

interface Inputs {
  reward?: Reward;
  isCart?: boolean;
  isStaged?: boolean;
  loadingReward?: number | null;
  disabled?: boolean;
}

// Each row has a name, the inputs, the text and what a press emits; an empty last column means
// nothing is heard. The row without an id guards a special case: `rewardID` and the default
// `loadingReward` are both null, yet the card must not look busy. A pill that is both applied and
// staged counts as staged, so it shows no amount and emits `unstage`.
it.each<[string, Inputs, string, string]>([
  ['an invitation', {}, 'Place orders to earn points and rewards.', ''],
  ['a tile', { reward: taco }, 'x1Free TacoExpires: 5/1/24 Redeem Free Taco', 'redeem 7'],
  [
    'a tile of an applied one',
    { reward: applied },
    'x1Free TacoExpires: 5/1/24 Remove Free Taco',
    'remove 7',
  ],
  [
    'a staged tile',
    { reward: taco, isStaged: true },
    'x1Free TacoExpires: 5/1/24 Remove Free Taco',
    'remove 7',
  ],
  ['a busy tile', { reward: taco, loadingReward: 7 }, 'x1Free TacoExpires: 5/1/24 Loading ', ''],
  ['a tile to look at', { reward: taco, loadingReward: 7, disabled: true }, 'x1Free TacoExpires: 5/1/24', ''],
  [
    'nothing busy without an id',
    { reward: { ...taco, rewardID: null } },
    'x1Free TacoExpires: 5/1/24 Redeem Free Taco',
    'redeem null',
  ],
  [
    'an applied pill',
    { reward: { ...applied, discountCents: 200 }, isCart: true },
    'Free Taco - $2.00',
    'remove 7',
  ],
  [
    'an applied pill that takes nothing off',
    { reward: applied, isCart: true },
    'Free Taco - $0.00',
    'remove 7',
  ],
  ['a staged pill', { reward: applied, isCart: true, isStaged: true }, 'Free Taco', 'unstage'],
  ['a busy pill', { reward: applied, isCart: true, loadingReward: 7 }, 'Free Taco - $0.00', ''],
  ['a pill of neither kind', { reward: taco, isCart: true }, 'Free Taco', ''],
])('is %s', async (_, inputs, text, pressed) => {
  await startApp({ brand: 'solmasa' });
  const heard: string[] = [];
  // Only the inputs named in the row are bound, so the others keep their defaults.
  const { nativeElement: card } = TestBed.createComponent(RewardCardComponent, {
    bindings: [
      ...Object.entries(inputs).map(([name, value]) => inputBinding(name, () => value)),
      outputBinding('clickedRedeem', (id) => heard.push(`redeem ${id}`)),
      outputBinding('clickedRemove', (id) => heard.push(`remove ${id}`)),
      outputBinding('clickedUnstage', () => heard.push('unstage')),
    ],
  });
  TestBed.tick();

  // Runs of whitespace become one space, so the layout of the template doesn't matter. A discount
  // of 200 cents reads as $2.00.
  expect(card.textContent.replace(/\s+/g, ' ')).toBe(text);
  // Some cards have no button at all, and a busy one has a button that emits nothing.
  card.querySelector('button')?.click();
  expect(heard.join()).toBe(pressed);
});

it('redeems a reward that is tapped twice', async () => {
  await startApp({ brand: 'solmasa' });
  const isStaged = signal(false);
  const card = TestBed.createComponent(RewardCardComponent, {
    bindings: [
      inputBinding('reward', () => taco),
      inputBinding('isStaged', isStaged),
      outputBinding('clickedRedeem', () => isStaged.set(true)),
      outputBinding('clickedRemove', () => isStaged.set(false)),
    ],
  });
  // The card is rendered before each tap, so the second one meets the card as already staged. The
  // reward must stay staged even so, and not be removed by a hasty double tap.
  for (let taps = 0; taps < 2; taps++) {
    card.detectChanges();
    card.nativeElement.querySelector('button').click();
  }
  expect(isStaged()).toBe(true);
});
