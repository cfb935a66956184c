import { Option, OptionGroup, Product } from '@app/integrations/records/product';

/** The group's share of the options chosen for a product, in the group's order. */
function chosenIn({ options }: OptionGroup, chosen: Option[]): Option[] {
  return options.flatMap(({ optionID }) => chosen.filter((option) => option.optionID === optionID));
}

function totalQuantity(options: Option[]): number {
  return options.reduce((total, { quantity = 0 }) => total + quantity, 0);
}

/** Units that the option may have, as the group's other choices leave it; Infinity without a limit. */
export function quantityLeft(option: Option, group: OptionGroup, chosen: Option[]): number {
  const others = chosenIn(group, chosen).filter(({ optionID }) => optionID !== option.optionID);
  return (group.maxTotalQuantity || Infinity) - totalQuantity(others);
}

/** How many more options of the group may be chosen; Infinity without a limit. */
export function choicesLeft(group: OptionGroup, chosen: Option[]): number {
  return (group.maxAllowed || Infinity) - chosenIn(group, chosen).length;
}

/**
 * Nothing can be added to the group. One without a total, or with a total below its choices, never is:
 * there a new choice takes the place of an old one.
 */
export function isGroupFull({ maxAllowed, maxTotalQuantity = 0, options }: OptionGroup): boolean {
  if (!maxAllowed || maxAllowed > maxTotalQuantity) return false;
  const chosen = options.filter((option) => option.isSelected);
  return (
    chosen.length >= maxAllowed ||
    (maxAllowed === maxTotalQuantity && totalQuantity(chosen) >= maxTotalQuantity)
  );
}

export function isGroupComplete(group: OptionGroup, chosen: Option[]): boolean {
  const count = chosenIn(group, chosen).length;
  if (group.minRequired) return count >= group.minRequired;
  return !group.mandatorySelection || count === 1;
}

export interface CustomizationCompletion {
  complete: boolean;
  /** The first section that still needs a choice. */
  incompleteSections: string[];
}

export function customizationCompletion(product: Product, chosen: Option[]): CustomizationCompletion {
  const group = firstIncomplete(product.optionGroups ?? [], chosen);
  return { complete: !group, incompleteSections: group ? [group.description || group.name] : [] };
}

/** Groups of an option count once the option is chosen. */
function firstIncomplete(groups: OptionGroup[], chosen: Option[]): OptionGroup | null {
  for (const group of groups) {
    if (!isGroupComplete(group, chosen)) return group;
    const below = chosenIn(group, chosen).flatMap((option) => option.optionGroups);
    const incomplete = firstIncomplete(below, chosen);
    if (incomplete) return incomplete;
  }
  return null;
}

/** False while one of the groups, at any depth below the option, needs more choices. */
export function isOptionValid(option: Option, groups: OptionGroup[]): boolean {
  return !groups.some((group) => !optionGroupIsValid(group) && isBelow(option, group));
}

/** Enough options are chosen. */
export function optionGroupIsValid({ minRequired, options }: OptionGroup): boolean {
  return options.filter((option) => option.isSelected).length >= (minRequired || 0);
}

function isBelow({ optionGroups }: Option, group: OptionGroup): boolean {
  return optionGroups.some((own) => own === group || own.options.some((option) => isBelow(option, group)));
}

export function hasChoice(groups: OptionGroup[] | null | undefined): boolean {
  return !!groups?.some(({ options }) => options.some((option) => option.isSelected));
}

export function withoutGroupsBelow(
  groups: OptionGroup[] | null | undefined,
  parentIDs: string[] | null | undefined,
): OptionGroup[] | null | undefined {
  if (!parentIDs) return groups;
  return groups?.filter(({ optionGroupParent }) => !parentIDs.includes(optionGroupParent ?? ''));
}

/** The names of the options, or of all options of the groups and of what lies below them. */
export function optionNames(entries: (OptionGroup | { name: string })[]): string {
  return entries.flatMap(namesOf).join(', ');
}

function namesOf(entry: OptionGroup | { name: string }): string[] {
  if (!('options' in entry)) return [entry.name];
  return entry.options.flatMap(({ name, optionGroups }) => [name, ...optionGroups.flatMap(namesOf)]);
}
