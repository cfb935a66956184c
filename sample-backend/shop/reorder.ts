import { type Basket, newBasket } from './basket';
import { findProduct } from './menu';
import { Refusal } from './refusal';

/** Starts a new basket with the lines of an old order that are still available. */
export function reorder(old: Basket, ignoresUnavailable: boolean): Basket {
  const { brand, restaurant, handoff } = old;
  const lines = old.lines.filter(({ product }) => {
    const current = findProduct(brand, restaurant, product.id);
    return current && !current.unavailable;
  });
  if (lines.length < old.lines.length && !ignoresUnavailable) {
    throw new Refusal('Not everything in this order is available at the moment.');
  }
  return { ...newBasket(brand, restaurant), handoff, lines };
}
