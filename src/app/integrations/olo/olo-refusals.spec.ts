/*
 * Feeds vendor messages to readRefusal inside a 400 response whose code is 200, so each row is
 * decided by its text alone. A text that matches nothing must give null.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { readRefusal } from './olo-refusals';

it.each([
  ['Invalid Authentication Token.', { kind: 'signed-out' }],
  ['No delivery services are available.', { kind: 'no-drivers' }],
  ['Soup, Salad are not available for DriveThru', { kind: 'unavailable', products: ['Soup', 'Salad'] }],
  ['Delivery is not available at this address.', { kind: 'undeliverable' }],
  ['This Reward needs a burger.', { kind: 'unmet-reward' }],
  ['That coupon has expired.', null],
])('%s', (message, refusal) => {
  expect(readRefusal(new HttpErrorResponse({ status: 400, error: { num: 200, message } }))).toEqual(refusal);
});
