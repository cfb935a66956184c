/*
 * Turns the transactions of a Paytronix account into the app's history events. Inquiries are
 * dropped first; each remaining transaction then gets its point totals and two lists of wallet
 * changes, one for what was accrued and one for what was redeemed. Both lists come from the same
 * helper, which finds a wallet's name in the wallet info that came with the history. Missing lists
 * count as empty.
 */
import { HistoryEvent, WalletChange } from '@app/records/history-event';
import { toDate } from '../to-date';
import { PaytronixHistory, PaytronixTransaction, PaytronixWalletInfo } from './paytronix-records';

/** Entries of these kinds neither earned nor spent anything. */
const inquiries = ['Balance Inquiry', 'Identify Customer'];

export function accountHistoryToHistoryEvents({
  transactions,
  walletInfo,
}: PaytronixHistory): HistoryEvent[] {
  return (transactions ?? [])
    .filter(({ transactionType }) => !inquiries.includes(transactionType))
    .map((transaction) => ({
      type: transaction.transactionType,
      title: '',
      description: '',
      pointsEarned: sum(transaction, 'accrued'),
      pointsOff: sum(transaction, 'redeemed'),
      dollarsEarned: 0,
      dollarsOff: 0,
      timeStamp: toDate(transaction.datetime),
      rewardsEarned: transactionDetailsToRewardsEarned(transaction, walletInfo),
      rewardsUsed: transactionDetailsToRewardsUsed(transaction, walletInfo),
    }));
}

export const transactionDetailsToRewardsEarned = (
  transaction: PaytronixTransaction,
  walletInfo?: PaytronixWalletInfo[] | null,
) => toChanges(transaction, walletInfo, 'accrued');

export const transactionDetailsToRewardsUsed = (
  transaction: PaytronixTransaction,
  walletInfo?: PaytronixWalletInfo[] | null,
) => toChanges(transaction, walletInfo, 'redeemed');

function toChanges(
  { details, transactionType }: PaytronixTransaction,
  walletInfo: PaytronixWalletInfo[] | null | undefined,
  change: 'accrued' | 'redeemed',
): WalletChange[] {
  // A detail whose amount is zero, absent or not a number is dropped, and so is one whose wallet
  // code isn't in walletInfo. The quantity keeps the form it came in, so '1' stays text.
  return (details ?? [])
    .filter((detail) => Number(detail[change]))
    .flatMap((detail) =>
      (walletInfo ?? [])
        .filter(({ walletCode }) => walletCode === detail.walletCode)
        .map(({ name }) => ({
          label: name,
          quantity: detail[change],
          isExpiration: transactionType === 'Campaign Expiration',
        })),
    );
}

function sum({ details }: PaytronixTransaction, change: 'accrued' | 'redeemed'): number {
  // Each amount is cut to a whole number before adding: '1.9' and '1.9' give 2, not 3.
  return (details ?? []).reduce((total, detail) => total + (Math.trunc(Number(detail[change])) || 0), 0);
}
