/*
 * Turns the balances of a Paytronix account into the app's own rewards records.
 * accountBalanceToRewardsBalances builds the whole summary and takes its list of expiring amounts
 * from accountInfoToRewardsAmounts, which works through the rewards and then the points, balance
 * by balance. A balance may be text, so isNumber and isMoney look at its written form to tell
 * whether it counts and whether it is money. Nothing is stored between calls, and the account
 * itself isn't changed.
 */
import { PointBalance, RewardAmount, RewardsBalances } from '@app/records/rewards-balances';
import { VendorID } from '@app/records/vendor-id';
import { toCents } from '../to-cents';
import { toDate } from '../to-date';
import { PaytronixAccount, PaytronixBalance } from './paytronix-records';

export function accountBalanceToRewardsBalances(
  account: PaytronixAccount,
  pointsThreshold: number,
  homeWalletCode: VendorID | null | undefined,
): RewardsBalances {
  const { storedValueBalance, tierLabel, tierCode } = account;
  const pointBalances = account.pointBalances ?? [];
  // Codes are compared as text, so 12 matches "12". Without a match `home` is undefined, and so is
  // `homeBalance`.
  const home = pointBalances.find(({ walletCode }) => String(walletCode) === String(homeWalletCode));
  const points = pointBalances.filter(({ name }) => name === 'Points');
  // Some brands call their points "Stars" or the like.
  const stars = points.length ? null : home;
  const stored = storedValueBalance?.balance;
  // Rewards of "5.00" and "2" bank 5, as the second is a count. An empty stored value becomes
  // null, because Number('') would make it 0, while "0" is kept as a real value.
  return {
    points: sum(stars ? [stars] : points),
    pointsUnit: stars?.name || 'points',
    pointsThreshold,
    bankedRewards: sum(account.rewardBalances?.filter(isMoney) ?? []),
    rewardAmounts: accountInfoToRewardsAmounts(account),
    storedValueCents: stored == null || stored === '' ? null : toCents(Number(stored)),
    pointBalances: pointBalances.map(toPointBalance),
    homeBalance: home && toPointBalance(home),
    tier: { name: tierLabel, code: tierCode },
  };
}

export function accountInfoToRewardsAmounts(account: PaytronixAccount): RewardAmount[] | null {
  // A balance yields one entry for each of its expirations, hence flatMap. One without expirations
  // adds nothing.
  const toAmounts = (balances: PaytronixAccount['pointBalances'], kind: 'Dollars' | 'Points') =>
    balances?.flatMap((balance) => balanceInformationToRewardsAmounts(balance, kind)) ?? [];
  const amounts = [
    ...toAmounts(account.rewardBalances, 'Dollars'),
    ...toAmounts(account.pointBalances, 'Points'),
  ];
  return amounts.length ? amounts : null;
}

/** One entry for each day on which a part of the balance expires. */
export function balanceInformationToRewardsAmounts(
  balance: PaytronixBalance,
  kind: 'Dollars' | 'Points',
): RewardAmount[] {
  const type = typeOf(balance, kind);
  return (balance.expirations ?? []).map(({ expirationDate, amount }) => ({
    type,
    description: type === 'Reward' ? balance.name : type,
    amount,
    expDate: expirationDate ? toDate(expirationDate) : null,
  }));
}

function typeOf(balance: PaytronixBalance, kind: 'Dollars' | 'Points'): string {
  // This test comes first, since text like "abc" has no point in it and would otherwise pass for a
  // 'Reward'.
  if (!isNumber(balance)) return 'Error';
  return kind === 'Dollars' && !isMoney(balance) ? 'Reward' : kind;
}

function toPointBalance(balance: PaytronixBalance): PointBalance {
  const { name, longName, shortName, description } = balance;
  return {
    name,
    longName,
    shortName,
    value: Number(balance.balance),
    code: balance.walletCode,
    imageURL: balance.imageCode,
    description,
    expirations: balance.expirations?.map(({ expirationDate, amount }) => ({
      expirationDate: toDate(expirationDate),
      amount,
    })),
  };
}

/** "5.00" are dollars, "2" is a number of rewards. */
function isMoney({ balance }: PaytronixBalance): boolean {
  return String(balance).includes('.');
}

function isNumber({ balance }: PaytronixBalance): boolean {
  // Number(null) and Number('') are 0, so blanks are sorted out before the test for NaN, which
  // would spoil a whole sum.
  return String(balance ?? '').trim() !== '' && !isNaN(Number(balance));
}

function sum(balances: PaytronixBalance[]): number {
  return balances.filter(isNumber).reduce((total, { balance }) => total + Number(balance), 0);
}
