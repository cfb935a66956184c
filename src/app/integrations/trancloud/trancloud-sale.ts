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
  const { RefNo, ApplicationLabel, EntryMethod } = answer;
  // Beside a payment's number, only a clear refusal means that nothing was charged.
  if (RefNo) unlessRefused(answer);
  else confirmed(answer);
  if (!RefNo || !isConfirmed(answer)) throw new Error('TranCloud leaves open what was charged.');
  return { id: RefNo, description: ApplicationLabel || EntryMethod || '' };
}

/** For payments. Fails with the pad's message unless the pad did what it was asked for. */
export function confirmed(answer: TranCloudAnswer): TranCloudAnswer {
  unlessRefused(answer);
  if (!isConfirmed(answer)) throw refusal(answer);
  return answer;
}

/** For a reset and the like, where any word but a refusal will do. */
export function unlessRefused(answer: TranCloudAnswer): TranCloudAnswer {
  const { CmdStatus } = answer;
  if (CmdStatus === 'Declined') {
    const declined = 'Your card was declined. Please try another one, or pay in another way.';
    throw markRefusal(new ProviderError(declined), { kind: 'no-payment' });
  }
  if (CmdStatus === 'Error') throw refusal(answer);
  return answer;
}

function isConfirmed({ CmdStatus }: TranCloudAnswer): boolean {
  return !CmdStatus || CmdStatus === 'Approved' || CmdStatus === 'Success';
}

function refusal({ TextResponse }: TranCloudAnswer): ProviderError {
  return new ProviderError(TextResponse || 'The card reader could not do that. Please try again.');
}
