/*
 * Builds the balance records of the wallets, with balances and amounts as strings. Points have a
 * single balance, while a reward's balance is also split by the day on which its pieces expire.
 */
import type { PaytronixBalance } from '@app/integrations/paytronix/paytronix-records';
import type { RewardFacts } from '../../brand';
import { day } from '../../shop/opening-hours';

/**
 * Rewards have wallets, too. Their codes are the rewards' ids, which connects them with the basket's rewards.
 */
export const pointsWallet = 1;
/**
 * Reward ids share these numbers: a reward with the id 1 or 2 would have the wallet code of a
 * points balance.
 */
export const lifetimeWallet = 2;

export function toPointBalance(walletCode: number, name: string, balance: number): PaytronixBalance {
  const names = { name, longName: name, shortName: name };
  return { walletCode, ...names, description: name, imageCode: '', balance: String(balance) };
}

export function toRewardBalance(
  { id, name, description }: RewardFacts,
  count: number,
  expiringTomorrow: number,
): PaytronixBalance {
  const names = { name, longName: name, shortName: name };
  const part = (days: number, amount: number) => ({
    expirationDate: new Date(Date.now() + days * day).toISOString().slice(0, 10),
    amount: String(amount),
  });
  // With count 3 and expiringTomorrow 1, the parts are '1' in one day and '2' in 30 days. Parts of
  // '0' are left out, and expiringTomorrow must not exceed count.
  return {
    walletCode: id,
    ...names,
    description,
    imageCode: '',
    balance: String(count),
    expirations: [part(1, expiringTomorrow), part(30, count - expiringTomorrow)].filter(
      ({ amount }) => amount !== '0',
    ),
  };
}
