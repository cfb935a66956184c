/*
 * Checks the Paytronix mapping functions by calling them directly, without starting the app. The
 * tests build small records, often cast to the full type, and compare just the fields that matter
 * to them. Amounts and codes appear as numbers in one place and as text in another, and lists may
 * be null or missing, because the mappings have to take them in either form. The gift card tests
 * at the end share one buyer, card and set of prices.
 */
import { PaytronixConfiguration } from '@app/records/cms/paytronix-configuration';
import { GiftCardPriceCalculation } from '@app/records/gift-card-answers';
import { GiftCardOrder } from '@app/records/gift-card-order';
import { GiftCardProgramType } from '@app/records/gift-card-program-type';
import { accountBalanceToRewardsBalances } from './paytronix-balance-mapping';
import { balanceTransferErrorToOVError, loginError } from './paytronix-errors';
import {
  calculatePriceResponseImageMapping,
  giftCardOrderToCalculatePriceRequest,
  giftCardOrderToExecuteSaleRequest,
  saleConfigResponseToGiftCardConfig,
} from './paytronix-gift-card-mapping';
import { accountHistoryToHistoryEvents } from './paytronix-history-mapping';
import { ptxUserReferralStatusToReferralStatus } from './paytronix-message-mapping';
import { PaytronixAccount, PaytronixBalance } from './paytronix-records';
import { itemConfigToPurchaseableReward, rewardsBalancesToRewards } from './paytronix-reward-mapping';
import { PaytronixItem } from './paytronix-sale-records';

/**
 * Whatever is in more comes last and so replaces the defaults, including the name and the wallet
 * code.
 */
const wallet = (balance: string | number, more: Partial<PaytronixBalance> = {}) =>
  ({ walletCode: 5, name: 'Churros', balance, ...more }) as PaytronixBalance;
const expirationDate = '2026-03-14';
/**
 * Months count from 0 here, so 2 is March. The date is local midnight; parsing '2026-03-14' as it
 * stands would give midnight in UTC, which is still the day before in America.
 */
const expDate = new Date(2026, 2, 14);

it('adds up points and banked dollars, and tells them from rewards', () => {
  const account = {
    pointBalances: [wallet('120', { name: 'Points' }), wallet(3, { name: 'Visits', walletCode: 9 })],
    rewardBalances: [
      wallet('5.00', { expirations: [{ expirationDate, amount: '5.00' }] }),
      wallet('2', { expirations: [{ expirationDate, amount: 2 }] }),
      wallet('?', { expirations: [{ expirationDate, amount: 1 }] }),
    ],
    storedValueBalance: { balance: '19.99' },
  } as PaytronixAccount;

  // Only the wallet named 'Points' counts, so points are 120 and not 123. Of the three reward
  // wallets just '5.00' is taken for dollars, which makes 5 banked; '2' is a reward and '?' an
  // error. The stored '19.99' becomes 1999 cents, and the home code '9' finds the wallet whose
  // code is the number 9.
  expect(accountBalanceToRewardsBalances(account, 100, '9')).toMatchObject({
    points: 120,
    pointsUnit: 'points',
    bankedRewards: 5,
    storedValueCents: 1999,
    pointBalances: [{ value: 120 }, { value: 3 }],
    homeBalance: { name: 'Visits' },
    rewardAmounts: [
      { type: 'Dollars', description: 'Dollars', amount: '5.00', expDate },
      { type: 'Reward', description: 'Churros' },
      { type: 'Error' },
    ],
  });
});

it('counts the brand’s main balance if it calls its points something else', () => {
  const stars = wallet('120', { name: 'Stars', walletCode: 7 });
  const account = { pointBalances: [wallet(3, { name: 'Visits' }), stars] } as PaytronixAccount;
  const balances = (homeWalletCode: string | null) =>
    accountBalanceToRewardsBalances(account, 0, homeWalletCode);
  expect(balances('7')).toMatchObject({ points: 120, pointsUnit: 'Stars' });
  // Without a home code, neither 'Visits' nor 'Stars' is taken for the points, so the count is 0
  // rather than a guess.
  expect(balances(null)).toMatchObject({ points: 0, pointsUnit: 'points' });
});

it.each([
  ['each expiry', wallet(3, { expirations: [1, 2].map((amount) => ({ expirationDate, amount })) }), [1, 2]],
  ['all that never expire', wallet('3'), [3]],
])('lists a held reward once for %s', (_case, balance, quantities) => {
  const wallets = [{ walletCode: 5, categoryItemCodes: [{ itemType: 'Item', categoryCode: 31 }] }];
  // Two expirations give two rewards, of 1 and 2, and the balance of 3 isn't listed besides.
  // Without expirations there is one reward for the whole balance, with no date.
  const rewards = rewardsBalancesToRewards([balance], {}, '', wallets);
  expect(rewards.map(({ quantity }) => quantity)).toEqual(quantities);
  expect(rewards[0].expDate).toEqual(balance.expirations ? expDate : null);
  // Codes are numbers in Paytronix's records but text in the reward: 5 becomes '5', and 31 becomes
  // '31'.
  expect(rewards[0]).toMatchObject({ externalReferenceID: '5', applicablePOSIDs: ['31'], isCoupon: false });
});

it('asks for no picture that a reward or gift card doesn’t have', () => {
  const item = { code: 5, onCardRewardWalletCode: 5, styles: [{}] } as PaytronixItem;
  const program = { itemConfigs: [item] };
  const forSale = itemConfigToPurchaseableReward(item, '/api');
  const pictures = [
    ...rewardsBalancesToRewards([wallet(1)], { program }, '/api', []),
    forSale,
    ...forSale.variations!,
    ...saleConfigResponseToGiftCardConfig({ program }, '/api').cardDesigns,
  ].map(({ imageURL }) => imageURL ?? null);
  // One null each for the held reward, the reward for sale, its single variation and the card
  // design. Undefined was turned into null above, as both mean no picture; an address built from
  // '/api' and a missing name would fail here.
  expect(pictures).toEqual([null, null, null, null]);
});

it('lists what was earned, spent and lost, but no inquiries', () => {
  const details = [{ walletCode: 5, accrued: '0', redeemed: '1' }];
  const datetime = '2026-03-14 18:45:00 -0500';
  const transactions = ['Balance Inquiry', 'Campaign Expiration'].map((transactionType) => ({
    transactionType,
    datetime,
    details,
  }));
  // The inquiry is gone and the expiration stays. Its accrued '0' gives no earned reward, while
  // its redeemed '1' counts as the number 1 in pointsOff and stays text as a quantity. A quarter
  // to seven in the evening at five hours behind UTC is 23:45 UTC.
  expect(
    accountHistoryToHistoryEvents({ transactions, walletInfo: [{ walletCode: 5, name: 'Churros' }] }),
  ).toMatchObject([
    {
      pointsOff: 1,
      timeStamp: new Date('2026-03-14T23:45:00Z'),
      rewardsEarned: [],
      rewardsUsed: [{ label: 'Churros', quantity: '1', isExpiration: true }],
    },
  ]);
});

it('takes null for an empty list', () => {
  const account = { pointBalances: null, rewardBalances: null } as PaytronixAccount;
  // Null reward balances stay null, whereas null point balances become an empty list.
  expect(accountBalanceToRewardsBalances(account, 100, '9')).toMatchObject({
    points: 0,
    bankedRewards: 0,
    rewardAmounts: null,
    pointBalances: [],
  });
  const transaction = { transactionType: 'Enroll', datetime: '2026-03-14 18:45:00 -0500' };
  const details = [{ walletCode: 5, accrued: '1', redeemed: '0' }];
  const transactions = [
    { ...transaction, details: null },
    { ...transaction, details },
  ];
  // Without details there is nothing to add up. The second transaction earns its point even
  // without wallet info, because the sum needs no wallet name; the reward list does, and so stays
  // empty.
  expect(accountHistoryToHistoryEvents({ transactions, walletInfo: null })).toMatchObject([
    { pointsEarned: 0, rewardsEarned: [] },
    { pointsEarned: 1, rewardsEarned: [] },
  ]);
});

it.each([
  ['INVITATION_SENT', 'pending'],
  ['CARD_USED', 'enrolled'],
  ['LOST', undefined],
])('calls the invitation %s %s', (status, expected) => {
  // A status without a counterpart gives undefined, not one of the known states.
  expect(ptxUserReferralStatusToReferralStatus(status)).toBe(expected);
});

it.each([
  [{ result: 'failure', errorCode: 'balancetransfer.inactive_to_card' }, 'Your account is inactive'],
  [{ result: 'failure', errorCode: 'balancetransfer.error', errorMessage: 'Later.' }, 'Later.'],
  [{ errorCode: 'balancetransfer.inactive_from_card' }, 'The card number you entered is inactive'],
  [{ result: 'failure', errorCode: 'new' }, 'Unknown error'],
  [
    Object.assign(new Error('Http failure response'), { status: 0 }),
    'Something went wrong. Please try again momentarily.',
  ],
])('puts the failed transfer %o into words', (failure, message) => {
  // A code with words of its own gets them, even where result is missing, as in the third row. The
  // general code passes on the message that came with it, an unknown code gives 'Unknown error',
  // and a request that got no answer, with status 0, asks the guest to try again.
  expect(balanceTransferErrorToOVError(failure)).toMatchObject({ name: 'Transfer Error', message });
});

it('asks members to connect Facebook first', () => {
  const failure = { status: 401, error: { errorCode: 'authentication.could_not_authenticate' } } as never;
  // The failure is the same both times; the second argument alone decides whether the words are
  // about Facebook or about the password.
  expect(loginError(failure, true)).toMatchObject({ message: expect.stringContaining('Facebook') });
  expect(loginError(failure)).toMatchObject({
    message: 'The username and/or password entered is incorrect.',
  });
});

describe('an order of gift cards', () => {
  const buyer = {
    firstName: 'Ana',
    lastName: 'Lee',
    emailAddress: 'ana@example.com',
    phoneNumber: '614-555-0106',
    address: { streetAddress: '1 Main', suiteNo: '4B', city: 'Columbus', state: 'OH', zipCode: '43215' },
  };
  const card = { id: 900, design: 2, value: '25', quantity: 1 };
  // The two codes differ, so the '2' expected in the sale shows that the template for e-gifts was
  // chosen.
  const settings = {
    egift_card_template_code: '2',
    physical_gift_card_template_code: '3',
  } as PaytronixConfiguration;
  const prices = { order: { totalPrice: '20', promotionItemCount: 0 } } as GiftCardPriceCalculation;

  it('goes to each recipient with their own words', () => {
    const order = {
      orderType: GiftCardProgramType.EGIFT,
      giftCards: [
        { ...card, recipient: 'Bo Park', recipientEmail: 'bo@example.com', message: 'Happy birthday' },
        { ...card, recipient: 'Cy', recipientEmail: 'cy@example.com', message: 'Thanks' },
      ],
      billingInfo: buyer,
      shippingInfo: null,
    } as GiftCardOrder;
    // Each card becomes a group of its own, numbered from 1, and both requests must carry the same
    // groups. 'Bo Park' is split into first and last name; 'Cy' has no last name, so only the
    // email is compared.
    const groups = [
      {
        groupNumber: 1,
        recipient: { firstName: 'Bo', lastName: 'Park', email: 'bo@example.com' },
        personalizedMessage: 'Happy birthday',
      },
      { groupNumber: 2, recipient: { email: 'cy@example.com' }, personalizedMessage: 'Thanks' },
    ];
    expect(giftCardOrderToCalculatePriceRequest(order, settings).orderItemGroups).toMatchObject(groups);
    expect(giftCardOrderToExecuteSaleRequest(order, prices, settings)).toMatchObject({
      cardTemplateCode: '2',
      totalPrice: '20.00',
      orderItemGroups: groups,
    });
  });

  it('costs the way to the guest, too, whose address the price doesn’t need', () => {
    const order = {
      orderType: GiftCardProgramType.GIFT_CARD,
      giftCards: [card],
      billingInfo: buyer,
      shippingInfo: { ...buyer, firstName: 'Bo', shippingMethod: 'standard', shippingPrice: 4.95 },
    } as GiftCardOrder;
    // The price can be asked for before the guest has given an address, so a made-up recipient
    // fills the place.
    expect(
      giftCardOrderToCalculatePriceRequest({ ...order, shippingInfo: null }, settings).orderItemGroups,
    ).toMatchObject([{ recipient: { firstName: 'Gift', lastName: 'Order', phone: '5555555555' } }]);
    // The cards at 20 and the shipping at 4.95 make '24.95'. The phone number loses its dashes,
    // the suite moves to street2, and the value '25' becomes a number.
    expect(giftCardOrderToExecuteSaleRequest(order, prices, settings)).toMatchObject({
      totalPrice: '24.95',
      shippingAddress: { street2: '4B' },
      shippingOptionCode: 'standard',
      orderItemGroups: [{ recipient: { firstName: 'Bo', phone: '6145550106' }, orderItems: [{ value: 25 }] }],
    });
  });

  it('has the complete address of a promotion’s picture, if there is one', () => {
    const promotionItems = ['/taco.svg', 'https://example.com/taco.svg', '', undefined].map((imageUrl) => ({
      imageUrl,
    }));
    const answer = { order: { promotionItems } } as GiftCardPriceCalculation;
    const site = { oauth_base_url: 'https://vendor.example' } as PaytronixConfiguration;
    // Only the bare path gets the site in front of it. A complete address stays as it is, and so
    // do an empty and a missing one, which would otherwise point to the site itself.
    expect(calculatePriceResponseImageMapping(answer, site).order.promotionItems).toEqual([
      { imageUrl: 'https://vendor.example/taco.svg' },
      { imageUrl: 'https://example.com/taco.svg' },
      { imageUrl: '' },
      { imageUrl: undefined },
    ]);

    // With no site to put in front, the path can't be completed and becomes null; left as it is, a
    // browser would look for it at the app's own address.
    const nowhere = { oauth_base_url: null } as PaytronixConfiguration;
    const [card] = calculatePriceResponseImageMapping(answer, nowhere).order.promotionItems!;
    expect(card.imageUrl).toBeNull();
  });
});
