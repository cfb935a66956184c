import { Option, OptionGroup, Product } from '@app/records/product';
import { isOrdered } from './limits';
import { isSameOption } from './same-option';

/** The chosen options of the visible groups, as they are sent to the restaurant. */
export function getSelectedOptions(groups: OptionGroup[]): Option[] {
  const chosen = groups.flatMap(({ options }) => options).filter(isOrdered);
  const all = dedupeOptions(addAdditionalOptions(chosen));
  return removeFakeOptions(all).map((option) => withToppingsQuantity(option, all));
}

export function addAdditionalOptions(options: Option[]): Option[] {
  return [...options, ...options.flatMap(({ additionalOptions }) => additionalOptions ?? [])];
}

export function dedupeOptions(options: Option[]): Option[] {
  return options.filter(
    (option, index) => options.findIndex((other) => isSameOption(option, other)) === index,
  );
}

export function removeFakeOptions(options: Option[]): Option[] {
  return options.filter((option) => !isFakeOption(option));
}

/**
 * The option isn't sold itself, but only groups others on the screen, such as a topping whose halves are the
 * real options.
 */
export function isFakeOption({ optionID }: Option): boolean {
  return optionID.includes('-combined') || optionID.includes('-fake');
}

/** The guest chooses the quantity of the topping, but the restaurant needs it at the chosen half. */
function withToppingsQuantity(option: Option, chosen: Option[]): Option {
  const topping = chosen.filter(isFakeOption).find(({ optionGroups: [positions] }) => {
    const position = positions?.options.find(({ isSelected }) => isSelected);
    return position && isSameOption(position, option);
  });
  return topping?.quantity ? { ...option, quantity: topping.quantity } : option;
}

export interface ConfiguredOptions<P> {
  product: P;
  options: Option[];
}

/** The options of a preset, which names them by their brand-wide ids. */
export function findConfiguredOptions<P extends { optionGroups: OptionGroup[] | null }>(
  product: P,
  brandOptionIDs: string[],
): ConfiguredOptions<P> {
  const named = brandOptionIDs.flatMap((id) => optionsWith(id, product.optionGroups ?? []));
  const options = removeFakeOptions(named);
  const added = addAdditionalOptions(options).slice(options.length);
  return { product, options: [...options, ...dedupeOptions(added)] };
}

/** The product has all options of a preset. */
export function hasOptions(
  { optionGroups }: Pick<Product, 'optionGroups'>,
  brandOptionIDs: string[],
): boolean {
  return brandOptionIDs.every((id) => optionsWith(id, optionGroups ?? []).length);
}

export function findConfiguredSubOptions(option: Option, brandOptionID: string): Option[] {
  return optionsWith(brandOptionID, option.optionGroups);
}

function optionsWith(brandOptionID: string, groups: OptionGroup[]): Option[] {
  return groups.flatMap(({ displayType, options }) => {
    const named = options.filter((option) => option.brandOptionID === brandOptionID);
    // Left, whole and right can have the same id, which then stands for the whole.
    if (displayType === 'half-and-half' && named.length > 1) return [options[1]];
    return options.flatMap((option) => [
      ...(named.includes(option) ? [option] : []),
      ...findConfiguredSubOptions(option, brandOptionID),
    ]);
  });
}
