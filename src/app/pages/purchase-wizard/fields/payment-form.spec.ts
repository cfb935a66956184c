/*
 * Checks how the typed expiry of a card is read, and which error a wrong one gets.
 */
import { createPaymentForm, toPaymentInfo } from './payment-form';

function readExpiration(expiration: string) {
  const form = createPaymentForm();
  form.patchValue({ expiration });
  // `toPaymentInfo` doesn't ask whether the form is valid, so both can be read from the same form.
  return { errors: form.controls.expiration.errors, date: toPaymentInfo(form).expirationDate };
}

it.each(['2040-12', '12/40', '12/2040', '12 / 40', '1240', '122040'])('a card expires at %j', (text) => {
  expect(readExpiration(text)).toEqual({ errors: null, date: { month: '12', year: '2040' } });
});

// Two digits for the year always mean 20xx: "12/20" is December 2020 and has passed.
it.each([
  ['1/40', null],
  ['', { required: true }],
  ['13/40', { pattern: true }],
  ['00/40', { pattern: true }],
  ['2040-13', { pattern: true }],
  ['12/3', { pattern: true }],
  ['2040', { pattern: true }],
  ['12/20', { min: true }],
])('the expiration %j has the errors %j', (text, errors) => {
  expect(readExpiration(text).errors).toEqual(errors);
});
