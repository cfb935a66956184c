/*
 * Compares the payment bodies for members and guests across the ways to pay, with attention to
 * which fields are present, null or left out.
 */
import { CardDetails } from '@app/records/card-details';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { giftCardAndCard, savedCard, typedCard } from '@testing/orders';
import { PaymentSetting } from '../olo/olo-payment-bodies';
import { toGuestBody, toMemberBody } from './punchh-olo-payment-bodies';

const setting: PaymentSetting = { schemes: [], customData: [], isIOS: false, isTableside: false };
const cash = { ...typedCard, paymentType: PaymentMethodType.cash } as CardDetails;
const token = { ...typedCard, paymentType: PaymentMethodType.creditCardToken } as CardDetails;
/**
 * Going through JSON drops keys that are undefined and keeps those that are null, so the tests see
 * what would really be sent.
 */
const sent = (body: object) => JSON.parse(JSON.stringify(body));

it('sends no name for members, whom Olo knows', () => {
  expect(sent(toMemberBody(cash, setting, 't', false))).toEqual({
    authtoken: 't',
    usertype: 'user',
    billingmethod: 'cash',
    customdata: [],
  });
  // Here the name fields are present as null, whereas the cash body above must not contain them at
  // all.
  expect(sent(toMemberBody(giftCardAndCard(900), setting, 't', false))).toMatchObject({
    authtoken: 't',
    firstname: null,
    emailaddress: null,
    guestoptin: false,
  });
});

it.each([
  ['a typed card', typedCard, false],
  ['a saved card', savedCard, false],
  ['a split payment', giftCardAndCard(900), false],
  ['cash', cash, undefined],
  ['a token', token, undefined],
])('asks guests who pay with %s for their consent: %s', (_payment, card, guestoptin) => {
  // For cash and tokens `undefined` means that the body has no such field, which differs from a
  // consent of `false`.
  expect(sent(toGuestBody(card, setting)).guestoptin).toBe(guestoptin);
});
