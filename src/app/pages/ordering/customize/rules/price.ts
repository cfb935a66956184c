import { Option, Product } from '@app/integrations/records/product';

/** What the basket will charge for one, in cents, with the options that the restaurant is told. */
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
