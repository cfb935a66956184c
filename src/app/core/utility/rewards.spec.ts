/*
 * Merges three rewards of two kinds: fries without a quantity count as 1 and add up with the 2
 * others to 3, and the expiry dates become null.
 */
import { Reward } from '@app/records/reward';
import { mergeRewards } from './rewards';

it('merges rewards of a kind', () => {
  const reward = (name: string, changes: Partial<Reward> = {}) =>
    ({ name, externalRef: '7', expDate: new Date(), ...changes }) as Reward;
  const rewards = [reward('Fries'), reward('Shake'), reward('Fries', { quantity: 2 })];

  expect(mergeRewards(rewards)).toEqual([
    { name: 'Fries', externalRef: '7', expDate: null, quantity: 3 },
    { name: 'Shake', externalRef: '7', expDate: null, quantity: 1 },
  ]);
});
