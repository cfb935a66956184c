/*
 * Checks how a card from the card field or from a wallet becomes the app's payment, and which
 * message is thrown for an answer that lacks something. The shared fixtures are one full card and
 * the payment expected from it.
 */
import { OloPayResult } from './olo-pay-library';
import { mapPaymentMethod, mapWalletPayment } from './olo-pay-card';

const card = { brand: 'visa', last4: '4242', exp_month: 7, exp_year: 2029 };
const billing_details = { address: { postal_code: '43215' } };
const id = 'pm_1';
const mapped = {
  token: 'pm_1',
  cardType: 'visa',
  cardLastFour: '4242',
  zipCode: '43215',
  expirationMonth: 7,
  expirationYear: 2029,
};

// Apart from the vendor's own error, each case gets one check further than the one before, so the
// messages also pin the order of the checks.
it.each<[string, OloPayResult | undefined]>([
  ['PaymentMethodResult is undefined', undefined],
  ['Your card number is incomplete.', { error: { message: 'Your card number is incomplete.' } }],
  ['No Payment Method Submitted', {}],
  ['Payment Method card value is undefined', { paymentMethod: { id } }],
  ['Payment Method billing details value is undefined', { paymentMethod: { id, card } }],
  [
    'Payment Method billing details address value is undefined',
    { paymentMethod: { id, card, billing_details: {} } },
  ],
])('says of a card field’s answer: %s', (message, result) => {
  expect(() => mapPaymentMethod(result)).toThrow(message);
});

it('distinguishes a wallet’s card from a typed one', () => {
  const typed = { id, card, billing_details };
  expect(mapPaymentMethod({ paymentMethod: typed })).toEqual(mapped);

  const fromWallet = { ...typed, card: { ...card, wallet: { type: 'apple_pay' } } };
  expect(mapWalletPayment(fromWallet)).toEqual({
    ...mapped,
    isDigitalWallet: true,
    digitalWalletType: 'apple_pay',
  });
  // Without `wallet` on the card, the same mapping still succeeds and only the flag turns false.
  expect(mapWalletPayment(typed)).toMatchObject({ isDigitalWallet: false });
});
