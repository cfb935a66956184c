import { Option, Product } from '@app/records/product';

/** The basket's price for one unit in cents, with the options that are sent to the restaurant. */
export function priceOf(
  { priceCents }: Pick<Product, 'priceCents'>,
  chosen: Option[],
  chargesOptionsOnce = false,
): number {
  return chosen.reduce((total, option) => total + optionPrice(option, chargesOptionsOnce), priceCents);
}

export function optionPrice({ addedCents, quantity }: Option, chargesOptionsOnce: boolean): number {
  return addedCents * (chargesOptionsOnce ? 1 : quantity || 1);
}
