/*
 * Covers the sentence before the ready time and the reading of the status text.
 */
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { isCanceled, isCompleted, readyTimeLeadIn } from './order-progress';

// Delivery and dispatch share one sentence, as both are brought to the guest.
it.each([
  ['pickup', 'Your pickup order will be ready at approximately'],
  ['curbside', 'Your curbside order will be ready at approximately'],
  ['driveThru', 'Your drive thru order will be ready at approximately'],
  ['dineIn', 'Your dine-in order will be ready at approximately'],
  ['delivery', 'Your delivery will arrive at approximately'],
  ['dispatch', 'Your delivery will arrive at approximately'],
] as const)('tells when a %s order is ready', (handoff, expected) => {
  expect(readyTimeLeadIn({ handoffType: HandoffType[handoff] } as Order)).toBe(expected);
});

// Both spellings of canceled count. A status that is neither, or null, gives false twice, so an
// order in progress is simply one that is not finished.
it.each([
  ['Completed', true, false],
  ['COMPLETED', true, false],
  ['Canceled', false, true],
  ['cancelled', false, true],
  ['In Progress', false, false],
  [null, false, false],
])('reads the status %s', (orderStatus, completed, canceled) => {
  const order = { orderStatus } as Order;
  expect([isCompleted(order), isCanceled(order)]).toEqual([completed, canceled]);
});
