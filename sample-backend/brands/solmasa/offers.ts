/*
 * Lists a brand's coupons and rewards as plain data, with money in cents.
 */
import type { Coupon, RewardFacts } from '../../brand';

export const coupons: Coupon[] = [
  { code: 'HOLA5', cents: 500, minimumCents: 1500 },
  { code: 'TACOTUESDAY', percent: 20 },
];

/**
 * A reward names the products it covers; '$5 Off' has an empty list and 500 `cents` instead.
 */
export const rewards: RewardFacts[] = [
  {
    id: 61,
    name: 'Free Churros',
    description: 'Five churros with any order that has them in it.',
    points: 60,
    products: [3401],
  },
  {
    id: 62,
    name: 'Taco on Us',
    description: 'One taco of your choice.',
    points: 100,
    products: [3101, 3102, 3103, 3104, 3105],
  },
  {
    id: 63,
    name: '$5 Off',
    description: 'Off your whole order.',
    points: 150,
    products: [],
    cents: 500,
    picture: 'burritos-bowls',
  },
];
