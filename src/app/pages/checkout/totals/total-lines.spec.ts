/*
 * Checks which rows the price list gets, in what order and with what sign, and what is left to
 * pay. The cases lay their changes over one plain order of 2000 cents. Cards and loyalty go
 * through `coveredParts` first, and its result feeds both `totalLines` and `restOf`.
 */
import { Order } from '@app/records/order';
import { AppliedGiftCard } from '@app/records/applied-gift-card';
import { noLoyaltyBalance } from '../gift-cards/applied-gift-card';
import { coveredParts, restOf } from '../payment/covered-parts';
import { totalLines } from './total-lines';

/**
 * With these zeros just the subtotal and the tax are listed, because a tax of 0 gets a row while a
 * tip, coupon or donation of 0 gets none.
 */
const order = {
  subTotalCents: 2000,
  taxCents: 0,
  tipCents: 0,
  totalCents: 2000,
  donationsTotal: 0,
  deliveryFee: null,
  fees: [],
  appliedCouponCode: null,
  appliedCouponCents: 0,
  appliedRewards: [],
} as unknown as Order;
const gift = (balanceCents: number, cardNumber: string) => ({ balanceCents, cardNumber }) as AppliedGiftCard;
const subtotal = ['Subtotal', 2000];
const tax = ['Estimated Tax', 0];

it.each<[string, Partial<Order>, AppliedGiftCard[], number, (string | number)[][], number]>([
  [
    'fees, also a free delivery, but no other fee of nothing',
    {
      deliveryFee: { description: 'Delivery Charge', feeCents: 0 },
      fees: [
        { description: 'Bag fee', feeCents: 10 },
        { description: 'Service', feeCents: 0 },
      ],
    } as Partial<Order>,
    [],
    0,
    [subtotal, tax, ['Delivery Charge', 0], ['Bag fee', 10]],
    2000,
  ],
  [
    'a tip, a coupon and a donation, which comes in dollars',
    { tipCents: 300, appliedCouponCode: 'HELLO5', appliedCouponCents: 500, donationsTotal: 1.5 },
    [],
    0,
    [subtotal, tax, ['Tip Amount', 300], ['Coupon', -500], ['Donation', 150]],
    2000,
  ],
  [
    'of the coupon only what the reward above it has not taken off',
    {
      appliedCouponCode: 'HELLO5',
      appliedCouponCents: 925,
      appliedRewards: [{ discountCents: 425 }] as Order['appliedRewards'],
    },
    [],
    0,
    [subtotal, tax, ['Coupon', -500]],
    2000,
  ],
  ['a gift card worth more', {}, [gift(2500, '60001234')], 0, [subtotal, tax, ['Gift Card *1234', -2000]], 0],
  [
    'two gift cards, of which the second one pays the rest',
    {},
    [gift(1998.9999999999998, '60001234'), gift(500, '60005678')],
    0,
    [subtotal, tax, ['Gift Card *1234', -1999], ['Gift Card *5678', -1]],
    0,
  ],
  [
    'a loyalty account, which pays what the gift card leaves',
    {},
    [gift(500, '60001234')],
    9000,
    [subtotal, tax, ['Loyalty Balance', -1500], ['Gift Card *1234', -500]],
    0,
  ],
])('lists %s', (_case, changes, giftCards, loyaltyCents, lines, restCents) => {
  // The parts come from the unchanged 2000 cents, so a tip or fee in a case doesn't alter the
  // rest. With a card of 500 and a loyalty balance of 9000, the card covers 500 and the loyalty
  // account 1500, although its row is listed first.
  const parts = coveredParts(order.totalCents, giftCards, {
    ...noLoyaltyBalance,
    balanceCents: loyaltyCents,
  });
  expect(totalLines({ ...order, ...changes }, parts).map(({ label, cents }) => [label, cents])).toEqual(
    lines,
  );
  expect(restOf(order.totalCents, parts)).toBe(restCents);
});
