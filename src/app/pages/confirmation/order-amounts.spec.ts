/*
 * Checks which rows the receipt gets, and in which order, from no order at all up to one with
 * every kind of charge.
 */
import { Order } from '@app/records/order';
import { amountsOf } from './order-amounts';

/**
 * Holds just the fields that the function reads; the double cast lets it stand for a whole order.
 * The cases spread it and override single amounts.
 */
const plain = {
  subTotalCents: 1000,
  taxCents: 75,
  tipCents: 0,
  fees: [],
  deliveryFee: null,
  appliedCouponCents: 0,
} as Partial<Order> as Order;
const fee = (description: string, feeCents: number) => ({ description, feeCents, note: '' });

// A free delivery has a fee object with 0 cents and still gets no row. The donation of 1 becomes
// 100 cents.
it.each<[string, Order | null, [string, number][]]>([
  [
    'still on its way',
    null,
    [
      ['Subtotal', 0],
      ['Estimated Tax', 0],
    ],
  ],
  [
    'without extras',
    plain,
    [
      ['Subtotal', 1000],
      ['Estimated Tax', 75],
    ],
  ],
  [
    'brought for free',
    { ...plain, deliveryFee: fee('Delivery', 0) },
    [
      ['Subtotal', 1000],
      ['Estimated Tax', 75],
    ],
  ],
  [
    'with all there is',
    {
      ...plain,
      tipCents: 200,
      fees: [fee('Bag Fee', 10), fee('Service Fee', 99)],
      deliveryFee: fee('Delivery', 399),
      donationsTotal: 1,
      appliedCouponCents: 250,
    },
    [
      ['Subtotal', 1000],
      ['Estimated Tax', 75],
      ['Tip', 200],
      ['Bag Fee', 10],
      ['Service Fee', 99],
      ['Delivery Fee', 399],
      ['Donation', 100],
      ['Discount', -250],
    ],
  ],
])('adds up an order %s', (_case, order, expected) => {
  expect(amountsOf(order).map(({ label, cents }) => [label, cents])).toEqual(expected);
});
