import { Option, OptionGroup, Product } from '@app/records/product';
import { getSelectedOptions } from './chosen-options';
import { shownGroups } from './shown-groups';

/** The basket's price for one unit in cents, with the options that are sent to the restaurant. */
export function priceOf(
  { priceCents }: Pick<Product, 'priceCents'>,
  chosen: Option[],
  chargesOptionsOnce = false,
): number {
  return chosen.reduce((total, option) => total + optionPrice(option, chargesOptionsOnce), priceCents);
}

/** The price of one of the group's options with all that is chosen below it. */
export function priceWithChoices(option: Option, group: OptionGroup, chargesOptionsOnce: boolean): number {
  const groups = shownGroups([{ ...group, options: [option] }]);
  return priceOf({ priceCents: 0 }, getSelectedOptions(groups), chargesOptionsOnce);
}

export function optionPrice({ addedCents, quantity }: Option, chargesOptionsOnce: boolean): number {
  return addedCents * (chargesOptionsOnce ? 1 : quantity || 1);
}
