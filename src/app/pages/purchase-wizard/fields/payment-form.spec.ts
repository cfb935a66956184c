import { createPaymentForm, toPaymentInfo } from './payment-form';

function readExpiration(expiration: string) {
  const form = createPaymentForm();
  form.patchValue({ expiration });
  return { errors: form.controls.expiration.errors, date: toPaymentInfo(form).expirationDate };
}

it.each(['2035-12', '12/35', '12/2035', '12 / 35', '1235', '122035'])('a card expires at %j', (text) => {
  expect(readExpiration(text)).toEqual({ errors: null, date: { month: '12', year: '2035' } });
});

it.each([
  ['1/35', null],
  ['', { required: true }],
  ['13/35', { pattern: true }],
  ['00/35', { pattern: true }],
  ['2035-13', { pattern: true }],
  ['12/3', { pattern: true }],
  ['2035', { pattern: true }],
  ['12/20', { min: true }],
])('the expiration %j has the errors %j', (text, errors) => {
  expect(readExpiration(text).errors).toEqual(errors);
});
