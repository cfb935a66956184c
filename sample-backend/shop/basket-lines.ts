/*
 * Turns a request for a product into a basket line, together with messages on what is wrong with
 * it. The checks after the menu lookup collect their messages instead of stopping at the first, so
 * the guest hears of several problems at once. Such a line is still returned beside its problems;
 * it is null only if the product wasn't found.
 */
import type { Basket, BasketLine } from './basket';
import { type AskedChoice, choose } from './choices';
import { findProduct } from './menu';

/** A product with the options that the app has asked for. */
export interface AskedProduct {
  productID: number;
  quantity: number;
  choices?: AskedChoice[];
  instructions?: string | null;
  recipient?: string | null;
}

export const instructionsMaxLength = 128;

/** `problems` are messages for the guest. The line may only be used if there are none. */
export function toLine(
  { brand, restaurant }: Basket,
  id: number,
  { productID, quantity, choices: asked = [], instructions = null, recipient = null }: AskedProduct,
): { line: BasketLine | null; problems: string[] } {
  const product = findProduct(brand, restaurant, productID);
  if (!product) {
    return { line: null, problems: ['This product is not on the menu any more.'] };
  }

  const { choices, problems } = choose(brand, product, asked);
  const { minQuantity = 1 } = product;
  if (product.unavailable) {
    problems.push(`${product.name} is not available at the moment.`);
  }
  // Without a minimum of its own a product has 1, so 0 fails as well. With a minimum of 6, both 5
  // and 6.5 fail and 6 passes.
  if (!Number.isInteger(quantity) || quantity < minQuantity) {
    problems.push(`${product.name} is sold from ${minQuantity} up.`);
  }
  if (instructions && instructions.length > instructionsMaxLength) {
    problems.push(`Please use no more than ${instructionsMaxLength} letters for your instructions.`);
  }
  const line = { id, product, quantity, choices, recipient, instructions };
  return { line, problems };
}
