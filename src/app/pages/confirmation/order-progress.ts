/*
 * Derives the order's state and the sentence before its ready time from the plain order record.
 */
import { HandoffType, isSent } from '@app/records/handoff-type';
import { Order } from '@app/records/order';

/** Ignores upper and lower case, since vendors write the status differently. */
export function isCompleted({ orderStatus }: Order): boolean {
  // A missing status gives undefined here, which isn't equal, so the order counts as not
  // completed.
  return orderStatus?.toLowerCase() === 'completed';
}

export function isCanceled({ orderStatus }: Order): boolean {
  // The optional second l accepts both spellings, and the anchors reject longer texts.
  return /^cancell?ed$/i.test(orderStatus ?? '');
}

/**
 * A type that isSent rejects needs an entry here, or the sentence would contain "undefined".
 */
const handoffWords: Partial<Record<HandoffType, string>> = {
  [HandoffType.pickup]: 'pickup',
  [HandoffType.curbside]: 'curbside',
  [HandoffType.driveThru]: 'drive thru',
  [HandoffType.dineIn]: 'dine-in',
};

/** The words before the time. */
export function readyTimeLeadIn({ handoffType }: Order): string {
  return isSent(handoffType)
    ? 'Your delivery will arrive at approximately'
    : `Your ${handoffWords[handoffType]} order will be ready at approximately`;
}
