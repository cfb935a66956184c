import { Option, OptionGroup, Product } from '@app/records/product';
import { chosenIn, totalQuantity } from './limits';
import { shownGroups } from './shown-groups';

/**
 * Enough options are chosen. On its page or in its dialog, a product can be added if this is true for all
 * visible groups.
 */
export function optionGroupIsValid({ minRequired, options }: OptionGroup): boolean {
  return options.filter((option) => option.isSelected).length >= (minRequired || 0);
}

/** False if a group below the option, at any depth, needs more choices. */
export function isOptionValid(option: Option, groups: OptionGroup[]): boolean {
  return !groups.some((group) => !optionGroupIsValid(group) && isBelow(option, group));
}

/** The guest has chosen something, and the required choices below it are made. */
export function groupCheck({ options }: OptionGroup, groups: OptionGroup[] = []): boolean {
  return options.some((option) => option.isSelected && isOptionValid(option, groups));
}

/**
 * Keeps a product in its sheet from being added: choices are missing in the group or below its chosen
 * options, or their quantities don't add up to the required number.
 */
export function needsChoice(group: OptionGroup): boolean {
  return !shownGroups([group]).every((shown) => optionGroupIsValid(shown) && hasEnough(shown));
}

/** Uses a list of chosen options instead of the marks in the group. */
export function isGroupComplete(group: OptionGroup, chosen: Option[]): boolean {
  const count = chosenIn(group, chosen).length;
  if (group.minRequired) return count >= group.minRequired;
  return !group.mandatorySelection || count === 1;
}

export interface CustomizationCompletion {
  complete: boolean;
  /** Holds the first section in which a choice is missing. */
  incompleteSections: string[];
}

export function customizationCompletion(product: Product, chosen: Option[]): CustomizationCompletion {
  const group = firstIncomplete(product.optionGroups ?? [], chosen);
  return { complete: !group, incompleteSections: group ? [group.description || group.name] : [] };
}

/** The groups below an option only count if it is chosen. */
function firstIncomplete(groups: OptionGroup[], chosen: Option[]): OptionGroup | null {
  for (const group of groups) {
    if (!isGroupComplete(group, chosen)) return group;
    const below = chosenIn(group, chosen).flatMap((option) => option.optionGroups);
    const incomplete = firstIncomplete(below, chosen);
    if (incomplete) return incomplete;
  }
  return null;
}

function isBelow({ optionGroups }: Option, group: OptionGroup): boolean {
  return optionGroups.some((own) => own === group || own.options.some((option) => isBelow(option, group)));
}

/** For example twelve tacos in any mix. */
function hasEnough({ minTotalQuantity = 0, options }: OptionGroup): boolean {
  const chosen = options.filter(({ isSelected }) => isSelected);
  return totalQuantity(chosen) >= minTotalQuantity;
}
