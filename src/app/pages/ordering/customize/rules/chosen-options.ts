import { Option, OptionGroup } from '@app/integrations/records/product';

/** What the guest has chosen from the groups on screen, as the restaurant is told. */
export function getSelectedOptions(groups: OptionGroup[]): Option[] {
  const chosen = groups
    .flatMap(({ options }) => options)
    // An inverted option, such as "No onions", is shown as the onions: unchosen, it leaves them out.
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

/** It only gives the screen its structure, such as the topping whose halves are the real options. */
export function isFakeOption({ optionID }: Option): boolean {
  return optionID.includes('-combined') || optionID.includes('-fake');
}

/** The guest counts the topping; the restaurant counts the half that was chosen of it. */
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

/** The options of a ready-made choice, which names them by their ids across the brand. */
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
