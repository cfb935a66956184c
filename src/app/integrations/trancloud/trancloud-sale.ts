import { PinPadSaleResult } from '@app/records/pin-pad-sale-result';
import { ProviderError } from '@app/records/provider-error';
import { markRefusal } from '@app/records/refusal';
import { TranCloudAnswer } from './trancloud-records';

/** The card may have been charged. Callers see that from the `cause`. */
export function lostAnswer(cause: unknown): ProviderError {
  return new ProviderError(
    'We lost the connection before the card reader could confirm your payment. Please ask our crew whether your card was charged before you pay again.',
    { cause },
  );
}

/** A message of the pad itself stays. */
export function notCharged(failure: unknown): ProviderError {
  if (failure instanceof ProviderError) return failure;
  return new ProviderError(
    'We could not reach the card reader. Your card was not charged. Please try again, or ask our crew for help.',
  );
}

/** A declined card comes as an ordinary answer. */
export function toSaleResult(answer: TranCloudAnswer): PinPadSaleResult {
  const { RefNo, ApplicationLabel, EntryMethod } = confirmed(answer);
  // Without this number it isn't known what was charged.
  if (!RefNo) throw new Error('TranCloud names no payment.');
  return { id: RefNo, description: ApplicationLabel || EntryMethod || '' };
}

/** Fails with the pad's message unless the pad did what it was asked for. */
export function confirmed(answer: TranCloudAnswer): TranCloudAnswer {
  const { CmdStatus, TextResponse } = answer;
  if (!CmdStatus || CmdStatus === 'Approved' || CmdStatus === 'Success') return answer;
  if (CmdStatus === 'Declined') {
    const declined = 'Your card was declined. Please try another one, or pay in another way.';
    throw markRefusal(new ProviderError(declined), { kind: 'no-payment' });
  }
  throw new ProviderError(TextResponse || 'The card reader could not do that. Please try again.');
}
