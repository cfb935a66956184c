/*
 * Checks that `isDeclined` goes by the payment's state if there is one, and by the error's code
 * only without it.
 */
import { isDeclined } from './stripe-terminal-errors';

it.each([
  ['card_declined', undefined, true],
  ['expired_card', 'requires_payment_method', true],
  // The money is reserved, or may be.
  ['card_declined', 'requires_capture', false],
  ['processing_error', undefined, false],
])('knows from %s and the state %s whether the card was declined', (code, status, expected) => {
  const payment_intent = status && { id: 'pi_1', description: '', status };
  expect(isDeclined({ code, ...(payment_intent && { payment_intent }) })).toBe(expected);
});
