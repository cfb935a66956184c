/*
 * Covers both styles of the messages: at tables the final full stop goes and words get capitals,
 * while "(MM/YY)" and the label passed in keep their form.
 */
import { cardErrors } from './card-errors';

it('speaks in titles at tables, and in sentences everywhere else', () => {
  expect(cardErrors('Zip Code', false)).toMatchObject({
    ccExpiration: { pattern: 'Invalid expiration date (MM/YY).' },
    ccZip: { required: 'Zip Code required.' },
  });
  expect(cardErrors('Postal Code', true)).toMatchObject({
    ccExpiration: { required: 'Expiration Date Required', pattern: 'Invalid Expiration Date (MM/YY)' },
    ccCVV: { required: 'CVV Required' },
    ccZip: { required: 'Postal Code Required' },
  });
});
