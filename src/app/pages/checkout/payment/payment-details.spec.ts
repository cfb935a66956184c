/*
 * Checks how toCardDetails turns a chosen payment into the data for the vendor. A shared base
 * payment of 5000 cents, with a tip of 500 and a typed Canadian card, is varied by the few fields
 * that a case is about. The first table holds payments that end as a single method, the second
 * those split over several accounts, and the last test looks at the border between the two. The
 * objects are matched in part, so a field that a case doesn't name isn't checked unless the shared
 * expectation names it.
 */
import { BasketPayment } from '@app/records/basket-payment';
import { Order } from '@app/records/order';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { AppliedGiftCard } from '@app/records/applied-gift-card';
import { noLoyaltyBalance } from '../gift-cards/applied-gift-card';
import { ChosenPayment, toCardDetails } from './payment-details';

const { cash, creditCard, creditCardToken, giftCard, loyaltyStoredValue, savedCard } = PaymentMethodType;

/**
 * The balance is what the card holds, not what it pays, so a case may give more than the order
 * needs. With a savedCardID the card is charged by that ID, and its number and PIN aren't sent.
 */
const gift = (
  balanceCents: number,
  cardNumber: string,
  savedCardID: number | null = null,
): AppliedGiftCard => ({
  balanceCents,
  cardNumber,
  pinNumber: '1234',
  savedCardID,
  isKept: false,
});
/**
 * Number and PIN differ from those of the gift cards, so a row of the split table shows which of
 * them was charged.
 */
const loyalty = (balanceCents: number) => ({ balanceCents, cardNumber: '777', cardPin: '7' });
/**
 * Spread into the expected result of the token case, so it holds only fields that come out under
 * the same names. The zip code is added in the token below, because it comes out inside
 * billingAddress.
 */
const wallet = { token: 'tok', cardLastFour: '4242', isDigitalWallet: true, digitalWalletType: 'applePay' };
const token = { ...wallet, cardType: 'Visa', zipCode: '43215' } as BasketPayment;

/**
 * The changes replace whole fields and aren't merged deeply: a case with its own order must also
 * give the tip if the tip matters.
 */
const payment = (changes: Partial<ChosenPayment>): ChosenPayment => ({
  order: { totalCents: 5000, tipCents: 500 } as Order,
  contact: {
    firstName: 'Ana',
    lastName: 'Ruiz',
    emailAddress: 'ana@example.com',
    phoneNumber: '6145550100',
    guestOptIn: true,
  },
  paymentType: creditCard,
  savedCardID: null,
  savedCardCVV: null,
  typedCard: {
    ccNumber: '4242424242424242',
    ccCVV: '123',
    ccExpiration: '07/29',
    ccZip: 'k1a 0b1',
    ccBillingCountry: 'CA',
    ccStreetAddress: '',
    ccStreetAddress2: '',
    ccCity: '',
    ccSave: true,
  },
  paymentMethod: null,
  sale: null,
  giftCards: [],
  loyaltyBalance: noLoyaltyBalance,
  singleGiftCard: { number: '', pin: '', savedCardID: null },
  ...changes,
});

// The typed card shows the cleaning of its postal code, and N/A for an empty street and city. In
// the token case the state is OH because it follows the token's zip code 43215, not the Canadian
// one in the form.
it.each<[string, Partial<ChosenPayment>, object]>([
  [
    'a typed card',
    {},
    {
      paymentType: creditCard,
      cardNumber: '4242424242424242',
      cvv: '123',
      expirationMonth: '07',
      expirationYear: '29',
      billingAddress: { address1: 'N/A', city: 'N/A', state: 'ON', zipCode: 'K1A0B1', country: 'CA' },
    },
  ],
  ['nothing to pay', { order: { totalCents: 0 } as Order }, { paymentType: cash, cardNumber: null }],
  ['cash, whatever is applied', { paymentType: cash, giftCards: [gift(9000, '1')] }, { paymentType: cash }],
  [
    'a saved card',
    { paymentType: savedCard, savedCardID: 501, savedCardCVV: '321' },
    { paymentType: savedCard, isSavedCard: true, savedCardID: 501, cvv: '321', cardNumber: null },
  ],
  [
    'a token',
    { paymentType: creditCardToken, paymentMethod: token },
    { ...wallet, paymentType: creditCardToken, cardNumber: null, billingAddress: { state: 'OH' } },
  ],
  [
    'a gift card that covers all, though a card is chosen',
    { giftCards: [gift(5000, '111')] },
    { paymentType: giftCard, isGiftCard: true, giftCardNumber: '111', pin: '1234', cardNumber: null },
  ],
  [
    'a saved gift card',
    { paymentType: giftCard, giftCards: [gift(6000, '9999', 42)] },
    { paymentType: giftCard, isSavedCard: true, savedCardID: 42, giftCardNumber: null },
  ],
  [
    'the loyalty account',
    { paymentType: loyaltyStoredValue, loyaltyBalance: loyalty(5000) },
    { paymentType: giftCard, giftCardNumber: '777', pin: '7' },
  ],
  [
    'what the kiosk has taken',
    { sale: { id: 'pi_1', description: 'Visa' } },
    {
      paymentType: PaymentMethodType.prepaid,
      prepaidID: 'pi_1',
      prepaidDescription: 'Visa',
      cardNumber: null,
    },
  ],
  [
    'a gift card where payments can’t be split',
    { paymentType: giftCard, singleGiftCard: { number: '111', pin: '1234', savedCardID: null } },
    { paymentType: giftCard, isGiftCard: true, giftCardNumber: '111', pin: '1234' },
  ],
])('pays with %s', (_case, changes, details) => {
  // Every row expects a single payment, even the one where a credit card is chosen and a gift card
  // of 5000 is applied: the gift card leaves nothing of 5000, so it pays alone.
  expect(toCardDetails(payment(changes))).toMatchObject({
    firstName: 'Ana',
    phoneNumber: '6145550100',
    isMultiPayment: false,
    ...details,
  });
});

// A row of numbers is one account: amount, share of the tip, then what identifies the card.
// Loyalty comes first, then the gift cards in their order, then the rest. With gift cards of 2000
// and 4000 cents, the second pays only the 3000 that are left of 5000.
it.each<[string, Partial<ChosenPayment>, (number | string | object)[][]]>([
  [
    'a gift card and a typed card',
    { giftCards: [gift(2000, '111')] },
    [
      [2000, 200, '111', '1234'],
      [3000, 300, '4242424242424242'],
    ],
  ],
  [
    'two gift cards',
    { giftCards: [gift(2000, '111'), gift(4000, '222')] },
    [
      [2000, 200, '111', '1234'],
      [3000, 300, '222', '1234'],
    ],
  ],
  [
    'the loyalty account, a gift card and a saved card',
    {
      paymentType: savedCard,
      savedCardID: 501,
      giftCards: [gift(2000, '111')],
      loyaltyBalance: loyalty(1000),
    },
    [
      [1000, 100, '777', '7'],
      [2000, 200, '111', '1234'],
      [2000, 200, 501],
    ],
  ],
  [
    'a balance that is no whole cent, and a token',
    { paymentType: creditCardToken, paymentMethod: token, giftCards: [gift(1998.9999999999998, '111')] },
    [
      [1999, 200, '111', '1234'],
      [3001, 300, 'tok', 'applePay', '4242'],
    ],
  ],
  [
    'tips that don’t divide',
    { order: { totalCents: 5000, tipCents: 101 } as Order, giftCards: [gift(2500, '1'), gift(2500, '2')] },
    [
      [2500, 51, '1', '1234'],
      [2500, 50, '2', '1234'],
    ],
  ],
  [
    'tips that are all rounded up, and a last cent',
    {
      order: { totalCents: 1000, tipCents: 200 } as Order,
      giftCards: [gift(333, '1'), gift(333, '2')],
      loyaltyBalance: loyalty(333),
    },
    [
      [333, 67, '777', '7'],
      [333, 67, '1', '1234'],
      [333, 66, '2', '1234'],
      [1, 0, '4242424242424242'],
    ],
  ],
])('splits the payment: %s', (_case, changes, parts) => {
  // A split goes out as a credit card payment even if a saved card or a token pays the rest. Which
  // of them it is shows only in the last account.
  const details = toCardDetails(payment(changes));
  expect(details).toMatchObject({ isMultiPayment: true, paymentType: creditCard });
  expect(
    details.multiPaymentBillingAccounts!.map(({ amount, tipportion, billingfields, ...card }) => {
      // The kinds of account fill different fields. Those with billingfields are shown by number
      // and PIN, the others by the identifiers that aren't empty, in this fixed order: a saved
      // card leaves just 501, a wallet its token, type and last four digits.
      const { savedcardid, token, digitalWalletType, cardlastfour, cardnumber } = card;
      const ids = [savedcardid, token, digitalWalletType, cardlastfour, cardnumber].filter(Boolean);
      return [amount, tipportion, ...(billingfields?.map(({ value }) => value) ?? ids)];
    }),
  ).toEqual(parts);
});

// The first card pays all 5000 cents, so the second must not become a part of 0 cents. That would
// make two parts, and so a split.
it('charges the second gift card nothing when the first one is enough', () => {
  const details = toCardDetails(payment({ giftCards: [gift(5000, '111'), gift(500, '222')] }));
  expect(details).toMatchObject({ isMultiPayment: false, giftCardNumber: '111' });
});
