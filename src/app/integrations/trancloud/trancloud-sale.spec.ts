/*
 * Checks which answers count as a payment, which are refusals with a message for the guest, and
 * which leave open what was charged.
 */
import { ProviderError } from '@app/records/provider-error';
import { TranCloudAnswer } from './trancloud-records';
import { toSaleResult } from './trancloud-sale';

const answer = { SequenceNo: '0010010020', CmdStatus: 'Approved', RefNo: '7', EntryMethod: 'CHIP' };

// The label on the card comes before the entry method, and an empty label counts as none. A
// missing status counts as approved.
it.each<[Partial<TranCloudAnswer>, string]>([
  [{ ApplicationLabel: 'VISA CREDIT' }, 'VISA CREDIT'],
  [{ ApplicationLabel: '' }, 'CHIP'],
  [{ CmdStatus: 'Success' }, 'CHIP'],
  [{ CmdStatus: undefined }, 'CHIP'],
])('is paid after %j', (change, description) => {
  expect(toSaleResult({ ...answer, ...change })).toEqual({ id: '7', description });
});

it.each<[Partial<TranCloudAnswer>, string | null]>([
  [{ CmdStatus: 'Declined', TextResponse: 'DO NOT HONOR' }, 'Your card was declined.'],
  [{ CmdStatus: 'Error', TextResponse: 'Action canceled' }, 'Action canceled'],
  [{ CmdStatus: 'Error' }, 'could not do that'],
  [{ CmdStatus: 'Canceled', RefNo: undefined, TextResponse: 'Action canceled' }, 'Action canceled'],
  // The card may have been charged, so there is no definite message.
  [{ RefNo: undefined }, null],
  [{ CmdStatus: 'Captured' }, null],
])('is not paid after %j', (change, message) => {
  const sale = () => toSaleResult({ ...answer, ...change });
  // An answer that leaves the charge open must not look like a refusal, so it fails with a plain
  // error. This check would also pass if nothing were thrown, hence the next one.
  if (message) expect(sale).toThrow(message);
  else expect(sale).not.toThrow(ProviderError);
  expect(sale).toThrow();
});
