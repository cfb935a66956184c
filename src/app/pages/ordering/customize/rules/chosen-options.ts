import { Option, OptionGroup } from '@app/records/product';

/** The chosen options of the visible groups, as they are sent to the restaurant. */
export function getSelectedOptions(groups: OptionGroup[]): Option[] {
  const chosen = groups
    .flatMap(({ options }) => options)
    // An inverted option, such as "No onions", is shown as "onions". It is sent if the guest has not chosen
    // the onions.
    .filter((option) => !!option.isSelected !== !!option.isInverted);
  const all = dedupeOptions(addAdditionalOptions(chosen));
  handDownQuantities(all);
  return removeFakeOptions(all);
}

export function addAdditionalOptions(options: Option[]): Option[] {
  return [...options, ...options.flatMap(({ additionalOptions }) => additionalOptions ?? [])];
}

export function dedupeOptions(options: Option[]): Option[] {
  return options.filter(
    ({ optionID }, index) => options.findIndex((other) => other.optionID === optionID) === index,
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
function handDownQuantities(options: Option[]): void {
  for (const fake of options.filter((option) => isFakeOption(option) && option.quantity)) {
    const [positions] = fake.optionGroups;
    const position = positions?.options.find((option) => option.isSelected);
    const real = options.find(({ optionID }) => optionID === position?.optionID);
    if (real) real.quantity = fake.quantity;
    else console.warn(`Nothing is chosen for ${fake.name}.`);
  }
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
  return { product, options: brandOptionIDs.flatMap((id) => optionsWith(id, product.optionGroups ?? [])) };
}

export function findConfiguredSubOptions(option: Option, brandOptionID: string): Option[] {
  return optionsWith(brandOptionID, option.optionGroups);
}

function optionsWith(brandOptionID: string, groups: OptionGroup[]): Option[] {
  return groups
    .flatMap(({ options }) => options)
    .flatMap((option) => [
      ...(option.brandOptionID === brandOptionID ? [option] : []),
      ...findConfiguredSubOptions(option, brandOptionID),
    ]);
}
