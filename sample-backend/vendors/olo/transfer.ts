/*
 * Copies a basket to another restaurant, and says which products had to stay behind. The new
 * restaurant has to be live and in the same city; otherwise an error is thrown before anything is
 * copied.
 */
import type { Restaurant } from '../../brand';
import type { Basket } from './basket';
import { findProduct } from './menu';
import { errorNumber, OloError } from './olo-error';

/** Makes the same basket at another restaurant; the old one stays as it is. */
export function transfer(old: Basket, restaurant: Restaurant): { basket: Basket; notTransferred: string[] } {
  if (!restaurant.isLive) {
    throw new OloError(`${restaurant.name} doesn't take orders online at the moment.`);
  }
  if (restaurant.city !== old.restaurant.city) {
    throw new OloError(
      `Baskets can't move to another city. Please start a new order at ${restaurant.name}.`,
      errorNumber.basketNotTransferable,
    );
  }

  const { brand, lines, handoff } = old;
  // Gives the product or undefined, and is only used as a yes or no. The lines it drops are
  // exactly those named in `notTransferred`. If the new restaurant lacks the old handoff, its
  // first one is taken: a curbside basket moved to one with pickup and delivery becomes a pickup
  // basket.
  const isSold = ({ product }: Basket['lines'][number]) => findProduct(brand, restaurant, product.id);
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
