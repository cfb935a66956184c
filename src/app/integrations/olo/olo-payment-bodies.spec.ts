/*
 * Pins down the request bodies that are built from a guest's or member's card details. A table
 * runs each way to pay through both the member's and the guest's function, because the two format
 * some fields differently. Further tests cover the choice of the wallet's scheme, orders from a
 * table, and payments split over several accounts. All of them share one setting and one person,
 * and spread the details of a payment over that person.
 */
import { BillingAccount, CardDetails } from '@app/records/card-details';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { PaymentSetting, toGuestPayment, toMemberPayment } from './olo-payment-bodies';
import { toSplitPayment } from './olo-split-payment';

/**
 * The expected scheme IDs below come from this list. The two wallets share the type "external", so
 * only their names tell them apart.
 */
const setting: PaymentSetting = {
  schemes: [
    { id: 2, name: 'Gift Card', type: 'giftcard' },
    { id: 3, name: 'Apple Pay', type: 'external' },
    { id: 4, name: 'Google Pay', type: 'external' },
  ],
  customData: [{ key: 'Special Instructions', value: 'Ring twice' }],
  isIOS: false,
  isTableside: false,
};

/**
 * Has no payment type, because each test adds its own. The country is empty on purpose: the
 * expected address has "US" in its place.
 */
const ana = {
  firstName: 'Ana',
  lastName: 'Lee',
  emailAddress: 'ana@example.com',
  phoneNumber: '614-555-0101',
  guestOptIn: true,
  billingAddress: {
    address1: '1 Elm St',
    address2: '',
    city: 'Columbus',
    state: 'OH',
    country: '',
    zipCode: '43215',
  },
} as CardDetails;

const { cash, creditCard, creditCardToken, giftCard, prepaid, savedCard } = PaymentMethodType;
const person = {
  firstname: 'Ana',
  lastname: 'Lee',
  emailaddress: 'ana@example.com',
  contactnumber: '614-555-0101',
};
/**
 * An empty second address line is sent as it is, whereas the empty country is filled in.
 */
const address = {
  streetaddress: '1 Elm St',
  streetaddress2: '',
  city: 'Columbus',
  state: 'OH',
  zip: '43215',
  country: 'US',
};
/**
 * Month and year are texts here, and the body must have numbers: "04" becomes 4 and "27" becomes
 * 2027.
 */
const typedCard = {
  paymentType: creditCard,
  cardNumber: '4111111111111111',
  cvv: '123',
  expirationMonth: '04',
  expirationYear: '27',
};
/**
 * The year is missing because the tests add it in two forms, 2027 and 27, which both have to end
 * as 2027.
 */
const token = {
  paymentType: creditCardToken,
  token: 'tok',
  cardType: 'Visa',
  cardLastFour: '1111',
  expirationMonth: 4,
};
/**
 * The hyphen matters: a member's body has the number as "6011", a guest's keeps "60-11". The empty
 * PIN is left out for the member but sent for the guest.
 */
const gift = { paymentType: giftCard, isGiftCard: true, giftCardNumber: '60-11', pin: '' };
const saved = { paymentType: savedCard, isSavedCard: true, savedCardID: 9 };

describe('a payment', () => {
  // A row holds its title, the card's details, the fields that both bodies share, those of the
  // member and, if needed, those of the guest. The cash row also sets the flags for gift cards and
  // split payments, which shows that the payment type comes first.
  it.each<[kind: string, card: Partial<CardDetails>, method: object, ofMember: object, ofGuest?: object]>([
    [
      'cash',
      { paymentType: cash, isMultiPayment: true, isGiftCard: true },
      { billingmethod: 'cash' },
      person,
    ],
    [
      'a gift card',
      gift,
      { billingmethod: 'storedvalue', billingschemeid: 2 },
      { billingfields: [{ name: 'number', value: '6011' }], contactnumber: '6145550101', saveonfile: 'true' },
      {
        billingfields: [
          { name: 'number', value: '60-11' },
          { name: 'pin', value: '' },
        ],
      },
    ],
    [
      'a gift card with a PIN',
      { ...gift, pin: '1234' },
      {
        billingmethod: 'storedvalue',
        billingschemeid: 2,
        billingfields: expect.arrayContaining([{ name: 'pin', value: '1234' }]),
      },
      { contactnumber: '6145550101', saveonfile: 'true' },
    ],
    [
      'a saved card',
      saved,
      { billingmethod: 'billingaccount', billingaccountid: 9 },
      { contactnumber: '6145550101', saveonfile: 'false' },
    ],
    [
      'a payment taken on a card reader',
      { paymentType: prepaid, prepaidID: 'p1', prepaidDescription: 'Kiosk 4' },
      { billingmethod: 'prepaid', prepaidtransactionid: 'p1', prepaiddescription: 'Kiosk 4' },
      {},
    ],
    [
      'a card token',
      { ...token, expirationYear: 2027 },
      {
        billingmethod: 'creditcardtoken',
        token: 'tok',
        cardtype: 'Visa',
        cardlastfour: '1111',
        expirymonth: 4,
        expiryyear: 2027,
        ...address,
      },
      { contactnumber: '614-555-0101', saveonfile: 'true' },
    ],
    [
      'a typed card',
      typedCard,
      {
        billingmethod: 'creditcard',
        cardnumber: '4111111111111111',
        cvv: '123',
        expirymonth: 4,
        expiryyear: 2027,
        ...address,
      },
      { contactnumber: '614-555-0101', saveonfile: 'true' },
    ],
  ])('by %s', (_, details, method, ofMember, ofGuest = {}) => {
    const card = { ...ana, ...details };
    const customdata = setting.customData;

    // Every row asks to save the payment, yet a saved card expects "false", and cash and prepaid
    // expect no such field. Since toEqual compares the whole body, an additional field with a
    // value would fail the test.
    expect(toMemberPayment(card, setting, 'auth', true)).toEqual({
      authtoken: 'auth',
      usertype: 'user',
      customdata,
      ...method,
      ...ofMember,
    });
    // The person's details and the opt-in belong to every guest's body, while among the members'
    // rows only cash has the person's. The guest's own fields are spread last, so they win over
    // the shared ones.
    expect(toGuestPayment(card, setting)).toEqual({
      usertype: 'guest',
      customdata,
      guestoptin: true,
      ...person,
      ...method,
      ...ofGuest,
    });
  });

  // A named wallet decides the scheme even on the other platform: "applePay" gives 3 although
  // isIOS is false. Only without a name does the platform decide, with 3 on iOS and 4 elsewhere.
  it.each([
    ['Apple Pay on Android', 'applePay', false, 3],
    ['Google Pay on iOS', 'googlePay', true, 4],
    ['an unnamed wallet on iOS', undefined, true, 3],
    ['an unnamed wallet elsewhere', undefined, false, 4],
  ])('by %s names the right scheme', (_, digitalWalletType, isIOS, billingschemeid) => {
    // The wallet's details are those of a card token, so the flag alone has to turn the method
    // into "digitalwallet".
    const card = { ...ana, ...token, expirationYear: 27, isDigitalWallet: true, digitalWalletType };

    const payment = toGuestPayment(card, { ...setting, isIOS });

    expect(payment).toMatchObject({ billingmethod: 'digitalwallet', billingschemeid, expiryyear: 2027 });
  });

  it('from a table says who receives the food, unless paid in cash', () => {
    const atTable = { ...setting, isTableside: true };

    expect(toMemberPayment({ ...ana, ...saved }, atTable, 'auth', false)).toMatchObject({
      receivinguser: person,
    });
    // The absence needs its own check, because toMatchObject ignores fields that it isn't told
    // about.
    expect(toMemberPayment({ ...ana, paymentType: cash }, atTable, 'auth', false)).not.toHaveProperty(
      'receivinguser',
    );
  });

  it('split over several accounts has a part for each', () => {
    // Amounts are in cents here and in dollars in the body: 1550 becomes 15.5 and 250 becomes 2.5.
    const part = { amount: 1550, tipportion: 250 } as BillingAccount;
    // The parts have no payment type, so their fields have to tell the method: billingfields mean
    // a stored value, savedcardid a billing account, token a card token or, with the flag, a
    // wallet, and cardnumber a typed card.
    const card: CardDetails = {
      ...ana,
      isMultiPayment: true,
      multiPaymentBillingAccounts: [
        { ...part, billingfields: [{ name: 'number', value: '6011' }], saveonfile: 'false' },
        { ...part, savedcardid: 9, saveonfile: true },
        { ...part, token: 'tok' },
        { ...part, token: 'tok', isDigitalWallet: true, digitalWalletType: 'applePay' },
        { ...part, cardnumber: '4111111111111111', expirymonth: '04', expiryyear: '27', billingschemeid: 1 },
      ],
    };

    const payment = toSplitPayment(card, setting, 'auth');
    // The list has to match in length and order. For a member, saveonfile is the text "true" when
    // set to true, but null when it is "false" or missing.
    expect(payment).toMatchObject({
      authtoken: 'auth',
      usertype: 'user',
      customdata: setting.customData,
      billingaccounts: [
        {
          billingmethod: 'storedvalue',
          billingschemeid: 2,
          amount: 15.5,
          tipportion: 2.5,
          cardnumber: null,
          saveonfile: null,
        },
        { billingmethod: 'billingaccount', billingaccountid: 9, saveonfile: 'true' },
        { billingmethod: 'creditcardtoken', billingschemeid: null },
        { billingmethod: 'digitalwallet', billingschemeid: 3 },
        { billingmethod: 'creditcard', billingschemeid: 1, expiryyear: 2027, saveonfile: null },
      ],
    });
    expect(payment).not.toHaveProperty('guestoptin');
    // For a guest, the saved flag stays the boolean true instead of becoming a text. The empty
    // objects only require that a part is there.
    expect(toSplitPayment(card, setting, null)).toMatchObject({
      authtoken: null,
      usertype: 'guest',
      guestoptin: true,
      billingaccounts: [{}, { saveonfile: true }, {}, {}, {}],
    });
  });
});
