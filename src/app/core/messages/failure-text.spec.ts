/*
 * Checks in one table what failureText() lets a guest read: the vendor's words, a sentence of our
 * own, or else the default.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ProviderError } from '@app/records/provider-error';
import { markRefusal } from '@app/records/refusal';
import { failureText } from './failure-text';

/**
 * Angular writes a request's address into the message of its HttpErrorResponse, so this one would
 * show up if that message were used.
 */
const url = 'https://api.example.com/olo/users/secret-token/contactoptions';
/**
 * Must match the default of failureText() word for word.
 */
const ownSentence = 'Something went wrong. Please try again momentarily.';

// 'Gateway Timeout' comes without a num, so it isn't taken for Olo's message, while 'Sold out.'
// shows only because of its refusal mark.
it.each<[string, unknown, string]>([
  [
    'says what the vendor says',
    new HttpErrorResponse({ url, status: 403, error: { num: 9, message: 'That coupon has expired.' } }),
    'That coupon has expired.',
  ],
  [
    'says it where the vendor’s answer has another shape',
    markRefusal(new HttpErrorResponse({ status: 400, error: { detail: 'Sold out.' } }), {
      kind: 'other',
      text: 'Sold out.',
    }),
    'Sold out.',
  ],
  ['says nothing of the address when the vendor is silent', new HttpErrorResponse({ url }), ownSentence],
  [
    'nor when the answer is a page',
    new HttpErrorResponse({ url, status: 502, error: '<html>Bad gateway</html>' }),
    ownSentence,
  ],
  [
    'nor what a server on the way says',
    new HttpErrorResponse({ url, status: 504, error: { message: 'Gateway Timeout' } }),
    ownSentence,
  ],
  [
    'nor when the line is dead',
    new HttpErrorResponse({ url, status: 0, error: new TypeError('Failed to fetch') }),
    ownSentence,
  ],
  ['keeps a sentence of our own', new ProviderError('Unknown SSO Provider'), 'Unknown SSO Provider'],
  ['keeps what developers read to itself', new Error('Method not implemented.'), ownSentence],
])('%s', (_case, failure, text) => {
  expect(failureText(failure)).toBe(text);
});
