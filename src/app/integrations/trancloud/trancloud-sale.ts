import { PinPadSaleResult } from '@app/integrations/records/pin-pad-sale-result';
import { ProviderError } from '@app/integrations/records/provider-error';
import { TranCloudAnswer } from './trancloud-records';

/** Declined cards are answers like any other. */
export function toSaleResult(answer: TranCloudAnswer): PinPadSaleResult {
  const { CmdStatus, TextResponse, RefNo, ApplicationLabel, EntryMethod } = answer;
  if (!isDone(answer) || !RefNo) {
    throw new ProviderError(
      CmdStatus === 'Declined'
        ? 'Your card was declined. Please try another one, or pay in another way.'
        : TextResponse || 'The card reader could not take your card. Please try again.',
    );
  }
  return { id: RefNo, description: ApplicationLabel || EntryMethod || '' };
}

export function isDone({ CmdStatus }: TranCloudAnswer): boolean {
  return !CmdStatus || CmdStatus === 'Approved' || CmdStatus === 'Success';
}
