import { Option, OptionGroup, Product } from '@app/records/product';
import { totalQuantity } from './limits';
import { shownGroups, sortSelectedByTime } from './shown-groups';

/** A click on an option's card. */
export interface OptionClickEvent {
  option: Option;
  quantity?: number;
}

/** The copy of a product in which the choices are marked. */
type ShownProduct = Pick<Product, 'optionGroups'>;

/** Chooses an option or removes it, as far as its group allows. */
export function clickOption({ option, quantity = 1 }: OptionClickEvent, product: ShownProduct): void {
  const groups = product.optionGroups ?? [];
  const group = shownGroups(groups).find(({ options }) => options.includes(option));
  const wasChosen = option.isSelected;
  option.isSelected = !group || (wasChosen ? isNeeded(group) : hasRoom(group));
  if (option.isSelected) option.whenSelected = new Date();
  setSelectedOptionFromGroup(option, groups, quantity);
  if (!option.isSelected) return;
  shownGroups(groups)
    .filter(({ options }) => has(options, option))
    .forEach(dropEarliest);
  if (group && !wasChosen) shareOut(group, groups);
}

export function removeOption(option: Option, { optionGroups }: ShownProduct): void {
  option.isSelected = false;
  setSelectedOptionFromGroup(option, optionGroups ?? []);
}

/** The same option can be in several groups, which must all show the same choice. */
export function setSelectedOptionFromGroup(
  option: Option,
  groups: OptionGroup[],
  quantity = 1,
): OptionGroup[] {
  groups.forEach(({ options }) => options.forEach((other) => setSelectedOption(option, other, quantity)));
  return groups;
}

export function setSelectedOption(option: Option, holder: Option, quantity: number): Option {
  if (holder.optionID === option.optionID) {
    holder.isSelected = option.isSelected;
    holder.whenSelected = option.whenSelected;
    holder.quantity = quantity;
  }
  setSelectedOptionFromGroup(option, holder.optionGroups, quantity);
  // If no half is chosen, the topping isn't chosen either.
  const isHalf = holder.optionGroups.some(
    ({ displayType, options }) => displayType === 'half-and-half' && has(options, option),
  );
  if (isHalf && !option.isSelected) holder.isSelected = false;
  return holder;
}

/** The option is one of a row of buttons, below which nothing opens. */
export function isHalfAndHalfChild(option: Option, groups: OptionGroup[]): boolean {
  return groups.some(
    ({ displayType, options }) =>
      (displayType === 'button-group' && has(options, option)) ||
      (option.optionGroups.length > 0 &&
        options.some(({ optionGroups }) => isHalfAndHalfChild(option, optionGroups))),
  );
}

/**
 * If the quantities of a group must add up to a total, they are shared out evenly: twelve among five options
 * are 3, 3, 2, 2, 2.
 */
function shareOut(group: OptionGroup, groups: OptionGroup[]): void {
  const total = sharedTotal(group);
  const chosen = group.options.filter(({ isSelected }) => isSelected);
  if (!total) return;
  chosen.forEach((option, index) => {
    const share = Math.floor(total / chosen.length) + (index < total % chosen.length ? 1 : 0);
    setSelectedOptionFromGroup(option, groups, Math.min(share, group.maxChoiceQuantity || Infinity));
  });
}

/** The total to which the quantities must add up; 0 if there is none. */
function sharedTotal({ mandatorySelection, minTotalQuantity, maxTotalQuantity }: OptionGroup): number {
  return (mandatorySelection && minTotalQuantity && maxTotalQuantity) || 0;
}

function isNeeded({ minRequired, options }: OptionGroup): boolean {
  return options.filter((option) => option.isSelected).length === minRequired;
}

function hasRoom({ maxTotalQuantity, options }: OptionGroup): boolean {
  const chosen = options.filter((option) => option.isSelected);
  return !maxTotalQuantity || totalQuantity(chosen) <= maxTotalQuantity;
}

/**
 * If there are too many choices, removes the earliest one. A group with a limit of one thus works like radio
 * buttons.
 */
function dropEarliest(group: OptionGroup): void {
  const chosen = sortSelectedByTime([group]);
  const most = Math.min(group.maxAllowed || Infinity, sharedTotal(group) || Infinity);
  if (chosen.length > most) chosen[0].isSelected = false;
}

function has(options: Option[], { optionID }: Option): boolean {
  return options.some((other) => other.optionID === optionID);
}
