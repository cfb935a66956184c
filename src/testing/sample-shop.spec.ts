/*
 * Prices the same basket line under different handoffs, coupons and rewards, and checks subtotal,
 * tax, total and summed discounts in cents. Each row changes only parts of a fresh basket.
 */
import type { ProductFacts } from '@sample-backend/brand';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { type Basket, newBasket } from '@sample-backend/shop/basket';
import { priceBasket } from '@sample-backend/shop/pricing';

/** 7.5 % tax, a bag fee of 10 cents, and $3.99 for deliveries. */
const [riverside] = brinworth.restaurants;

const burger = { id: 1, name: 'Burger', priceCents: 1295 } as ProductFacts;
const bacon = { id: 2, name: 'Bacon', priceCents: 250 };
/**
 * The bacon counts per burger: (1295 + 2 × 250) × 2 = 3590, the subtotal of every row.
 */
const twoWithBacon = { product: burger, quantity: 2, choices: [{ option: bacon, quantity: 2, indent: 0 }] };
const freeBurger = { id: 3, name: 'Burger on us', description: '', points: 9, products: [1] };

describe('the sample shop charges', () => {
  // Discounts come off before tax, and rewards before coupons: 3590 − 1295 leaves 2295, 10 % of
  // that rounds to 230, and 7.5 % of the remaining 2065 rounds to 155.
  it.each<[string, Partial<Basket>, discount: number, tax: number, total: number]>([
    ['options for each unit', {}, 0, 269, 3590 + 269 + 10],
    ['no bag at the table', { handoff: 'dinein' }, 0, 269, 3590 + 269],
    [
      'the delivery, tip and donation untaxed',
      { handoff: 'delivery', tipCents: 500, donationCents: 150 },
      0,
      269,
      4918,
    ],
    ['tax on what the coupon leaves', { coupon: { code: 'A', percent: 10 } }, 359, 242, 3231 + 242 + 10],
    ['never less than nothing', { coupon: { code: 'B', cents: 9900 } }, 3590, 0, 10],
    [
      'a free burger, and the coupon for the rest',
      { rewards: [freeBurger], coupon: { code: 'A', percent: 10 } },
      1525,
      155,
      2065 + 155 + 10,
    ],
  ])('%s', (_, changes, discount, tax, total) => {
    const line = { id: 1, recipient: null, instructions: null, ...twoWithBacon };
    // `changes` comes last so that a row can replace any field.
    const basket = { ...newBasket(brinworth, riverside), lines: [line], ...changes };

    const price = priceBasket(basket);

    expect(price).toMatchObject({ subtotal: 3590, tax, total });
    expect(price.discounts.reduce((sum, { cents }) => sum + cents, 0)).toBe(discount);
  });
});
