/*
 * Carries a basket over to another restaurant in the same city and names the products that stay
 * behind.
 */
import type { Restaurant } from '../brand';
import { type Basket, checkTakesOrders } from './basket';
import { findProduct } from './menu';
import { Refusal } from './refusal';

/** Copies a basket to another restaurant. The old one stays unchanged. */
export function transfer(old: Basket, restaurant: Restaurant): { basket: Basket; notTransferred: string[] } {
  checkTakesOrders(restaurant);
  if (restaurant.city !== old.restaurant.city) {
    throw new Refusal(
      `Baskets can't move to another city. Please start a new order at ${restaurant.name}.`,
      'out of reach',
    );
  }

  const { brand, lines, handoff } = old;
  // Both filters below use this test, so each line is either kept or reported.
  const isSold = ({ product }: Basket['lines'][number]) => findProduct(brand, restaurant, product.id);
  // Fields after the spread override the old ones, so the copy gets its own id and counts as
  // unpaid. The kept line objects are shared with the old basket.
  return {
    basket: {
      ...old,
      id: crypto.randomUUID(),
      restaurant,
      handoff: restaurant.handoffs.includes(handoff) ? handoff : restaurant.handoffs[0],
      lines: lines.filter(isSold),
      orderID: null,
    },
    notTransferred: lines.filter((line) => !isSold(line)).map(({ product }) => product.name),
  };
}
