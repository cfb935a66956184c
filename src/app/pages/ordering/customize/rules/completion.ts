import { Option, OptionGroup, Product } from '@app/integrations/records/product';
import { chosenIn, totalQuantity } from './limits';
import { shownGroups } from './shown-groups';

/** Enough options are chosen. A product can be added from its page or dialog when this holds for all groups on screen. */
export function optionGroupIsValid({ minRequired, options }: OptionGroup): boolean {
  return options.filter((option) => option.isSelected).length >= (minRequired || 0);
}

/** False while one of the groups, at any depth below the option, needs more choices. */
export function isOptionValid(option: Option, groups: OptionGroup[]): boolean {
  return !groups.some((group) => !optionGroupIsValid(group) && isBelow(option, group));
}

/** The guest has chosen from the group, and what lies below a choice is complete. */
export function groupCheck({ options }: OptionGroup, groups: OptionGroup[] = []): boolean {
  return options.some((option) => option.isSelected && isOptionValid(option, groups));
}

/**
 * What keeps a product in its sheet: the group, or one below its chosen options, lacks choices, or amounts that add up
 * to what is sold.
 */
export function needsChoice(group: OptionGroup): boolean {
  return !shownGroups([group]).every((shown) => optionGroupIsValid(shown) && hasEnough(shown));
}

/** The option isn't sold without choices below it, whether the guest has made them or not. */
export function asksForChoices({ optionGroups }: Option): boolean {
  return optionGroups.some(
    ({ mandatorySelection, minRequired, options }) =>
      mandatorySelection || minRequired > 0 || options.some(asksForChoices),
  );
}

/** Judges by a list of chosen options, not by the marks in the group. */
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

function isBelow({ optionGroups }: Option, group: OptionGroup): boolean {
  return optionGroups.some((own) => own === group || own.options.some((option) => isBelow(option, group)));
}

/** Twelve tacos, whatever the mix. */
function hasEnough({ minTotalQuantity = 0, options }: OptionGroup): boolean {
  const chosen = options.filter(({ isSelected }) => isSelected);
  return totalQuantity(chosen) >= minTotalQuantity;
}
