import type { PaytronixBalance } from '@app/integrations/paytronix/paytronix-records';
import type { RewardFacts } from '../../brand';
import { day } from '../../shop/opening-hours';

/**
 * Rewards have wallets, too. Their codes are the rewards' ids, which connects them with the basket's rewards.
 */
export const pointsWallet = 1;
export const lifetimeWallet = 2;

export function toPointBalance(walletCode: number, name: string, balance: number): PaytronixBalance {
  const names = { name, longName: name, shortName: name };
  return { walletCode, ...names, description: name, imageCode: '', balance: String(balance) };
}

/** If the member has several, one of them expires tomorrow. */
export function toRewardBalance({ id, name, description }: RewardFacts, count: number): PaytronixBalance {
  const names = { name, longName: name, shortName: name };
  const part = (days: number, amount: number) => ({
    expirationDate: new Date(Date.now() + days * day).toISOString().slice(0, 10),
    amount: String(amount),
  });
  return {
    walletCode: id,
    ...names,
    description,
    imageCode: '',
    balance: String(count),
    expirations: count > 1 ? [part(1, 1), part(30, count - 1)] : [part(30, count)],
  };
}
