/*
 * Checks how Olo's baskets, group orders and placed orders become the app's records, using the
 * real mapping functions without mocks. The table cases spread their changes over a shared fixture
 * and compare just the fields they name, so a case reads as a change and its effect. Times are
 * read at one restaurant, five hours behind UTC.
 */
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { createBasketResponseToOrder, groupOrderResponseToOrder } from './olo-basket-mapping';
import { OloBasket, OloBillingScheme } from './olo-basket-records';
import { orderToOrder } from './olo-order-mapping';
import { OloOrder } from './olo-order-records';

/**
 * The cast lets one field stand for a whole location, so a mapping that starts to read another
 * property gets undefined here.
 */
const riverside = { utcOffset: '-5' } as Location;

const sums = {
  subtotal: 10,
  tip: 0,
  total: 10,
  discount: 0,
  customerhandoffcharge: 4.99,
  totaldonations: 0,
};

/**
 * Optional fields such as taxes, fees and rewards are left out, so the cases also run through the
 * fallbacks for missing data. The mode is pickup although a charge of 4.99 is set, which shows
 * that the charge alone makes no delivery fee.
 */
const emptyBasket: OloBasket = {
  ...sums,
  id: 'basket',
  vendorid: 1,
  deliverymode: 'pickup',
  timemode: 'asap',
  earliestreadytime: '20260314 23:30',
  products: [],
  allowstip: true,
};

const placedOrder: OloOrder = {
  ...sums,
  id: 'order',
  orderref: 'ref',
  vendorid: 1,
  deliverymode: 'drivethru',
  timemode: 'asap',
  readytime: '20260314 23:30',
  status: 'Scheduled',
  iseditable: true,
  products: [],
};

/**
 * 23:30 on March 14 at an offset of -5 is 04:30 UTC on March 15, so a mapping that ignores the
 * offset or flips its sign fails.
 */
const readyTime = new Date('2026-03-15T04:30Z');
const deliveryFee = { feeCents: 499, description: 'Delivery Fee', note: 'Delivery Fee' };
const question = { id: 1, label: 'Color', isrequired: true };
/**
 * The cost is that of the whole line: two portions for 7 dollars are expected as 700 cents, not
 * 1400.
 */
const fries = { name: 'Fries', quantity: 2, totalcost: 7 };

describe('createBasketResponseToOrder', () => {
  // An undefined `totaldonations` overwrites the fixture's 0 and so reaches the fallback. The
  // cents case needs rounding: in floating point, 0.1 + 0.2 is slightly more than 0.3, and 1.15 *
  // 100 slightly less than 115.
  it.each<[string, Partial<OloBasket>, Partial<Order>]>([
    [
      'as soon as possible, on the restaurant’s clock',
      {},
      { isASAP: true, orderReadyTimestamp: readyTime, earliestReadyTimestamp: readyTime },
    ],
    [
      'for a wanted time',
      { timemode: 'advance', timewanted: '20260316 12:00' },
      {
        isASAP: false,
        orderReadyTimestamp: new Date('2026-03-16T17:00Z'),
        earliestReadyTimestamp: readyTime,
      },
    ],
    ['while no time is known', { earliestreadytime: null }, { orderReadyTimestamp: null }],
    [
      'sums in cents',
      { taxes: [{ tax: 0.1 }, { tax: 0.2 }], total: 10.29, tip: 1.15 },
      { taxCents: 30, totalCents: 1029, tipCents: 115 },
    ],
    [
      'with a fee and a discount',
      { fees: [{ amount: 0.1, description: 'Bag' }], discount: 2.5 },
      { fees: [{ feeCents: 10, description: 'Bag', note: '' }], appliedCouponCents: 250 },
    ],
    [
      'without taxes, donations and a delivery charge',
      { totaldonations: undefined },
      { taxCents: 0, donationType: [], donationsTotal: 0, deliveryFee: null },
    ],
    ['by courier', { deliverymode: 'dispatch' }, { handoffType: HandoffType.dispatch, deliveryFee }],
    [
      'to an address',
      { deliveryaddress: { streetaddress: '1 Elm St', city: 'Troy', zipcode: '12180' } },
      {
        deliveryAddress: {
          address1: '1 Elm St',
          address2: '',
          city: 'Troy',
          state: null,
          zipCode: '12180',
          latitude: null,
          longitude: null,
          specialInstructions: null,
        },
      },
    ],
  ])('%s', (_case, basket, order) => {
    // Fields that a case doesn't name are ignored, but arrays must agree in length, so an expected
    // `[]` does prove that nothing is there.
    expect(createBasketResponseToOrder({ ...emptyBasket, ...basket }, riverside, [])).toMatchObject(order);
  });

  it('finds what a reward takes off', () => {
    const reward = {
      membershipid: 1,
      rewardid: 2,
      reference: 'ref',
      label: 'Free fries',
      description: null,
      value: 100,
      applied: true,
      availableonline: true,
      availableoffline: false,
      quantityavailable: 1,
      items: [900],
    };
    // The rewards differ just in their label, so the label has to link a reward to its discount:
    // "Free fries" finds 2.5 dollars, while "Free drink" finds nothing and gets null rather than
    // 0.
    const basket = {
      ...emptyBasket,
      appliedrewards: [reward, { ...reward, label: 'Free drink' }],
      discounts: [{ description: 'Free fries', amount: 2.5 }],
    };
    expect(createBasketResponseToOrder(basket, riverside, []).appliedRewards).toMatchObject([
      { name: 'Free fries', discountCents: 250, applicableGlobalIDs: ['900'] },
      { name: 'Free drink', discountCents: null },
    ]);
  });

  it('knows the ways to pay', () => {
    // The second scheme gives two types and the barter scheme none, so four schemes still give
    // four types. Apple Pay is expected twice, because duplicates are kept.
    const schemes: OloBillingScheme[] = [
      { id: 1, type: 'external', name: 'Apple Pay' },
      { id: 2, type: 'external', name: 'Apple Pay and Google Pay' },
      { id: 3, type: 'barter', name: 'Barter' },
      { id: 4, type: 'creditcard', name: 'Card', supportstokens: true, supportsfulladdresscollection: true },
    ];
    const { applePay, googlePay, creditCard } = PaymentMethodType;
    expect(createBasketResponseToOrder(emptyBasket, riverside, schemes)).toMatchObject({
      supportedPaymentTypes: [applePay, applePay, googlePay, creditCard],
      requiresFullBillingAddress: true,
      supportsOloPay: true,
    });
  });
});

describe('groupOrderResponseToOrder', () => {
  it('reads the deadline on the restaurant’s clock', () => {
    const group = { id: 'group', note: '', ownername: 'Ana', isopen: true, basket: emptyBasket };
    const deadline = '20260314 23:30';
    expect(groupOrderResponseToOrder({ ...group, deadline }, riverside, [], true)).toMatchObject({
      groupOrderDeadline: readyTime,
      role: 'owner',
      order: { orderID: 'basket' },
    });
  });
});

describe('orderToOrder', () => {
  // The time mode is still `manualfire` after the order was fired, so `isManualFire` has to depend
  // on the status too.
  it.each<[string, Partial<OloOrder>, Partial<Order>]>([
    [
      'a placed order',
      {},
      {
        orderReadyTimestamp: readyTime,
        handoffType: HandoffType.driveThru,
        isManualFire: false,
        customFields: null,
      },
    ],
    [
      'one that waits for the guest',
      { timemode: 'manualfire', status: 'Pending Manual Fire', readytime: null },
      { isManualFire: true, orderReadyTimestamp: null },
    ],
    [
      'one that was fired',
      { timemode: 'manualfire', status: 'In Progress' },
      { isManualFire: false, orderStatus: 'In Progress' },
    ],
  ])('%s', (_case, order, expected) => {
    expect(orderToOrder({ ...placedOrder, ...order }, riverside)).toMatchObject(expected);
  });

  it('lists what is no longer sold, and the questions that every order is asked', () => {
    // Each answer repeats its scope, so the result shows which question was kept. The choice has
    // no cost, which has to give 0 cents.
    const order = {
      ...placedOrder,
      products: [fries],
      unavailableproducts: [{ ...fries, name: 'Soup', choices: [{ name: 'Bread', quantity: 1 }] }],
      customfields: ['AllOrders', 'CurbsidePickupOrdersOnly', 'DineInOrdersOnly'].map((scope) => ({
        ...question,
        scope,
        value: scope,
      })),
    };
    const { items, customFields } = orderToOrder(order, riverside);
    expect(items).toMatchObject([
      { name: 'Fries', totalCents: 700, options: [] },
      { name: 'Soup', options: [{ name: 'Bread', addedCents: 0 }] },
    ]);
    expect(customFields).toMatchObject([{ value: 'AllOrders', type: 'input' }]);
  });
});
