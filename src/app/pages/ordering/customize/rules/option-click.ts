import { Option, OptionGroup, Product } from '@app/records/product';
import { isOrdered, isSettled, mostChoices, sharedTotal, takenOff, totalQuantity } from './limits';
import { isSameOption } from './same-option';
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
  const group = groupOf(option, product);
  const isChosen = !group || (option.isSelected ? isNeeded(group) : option.isInverted || hasRoom(group));
  mark(option, isChosen, quantity, product);
}

export function removeOption(option: Option, product: ShownProduct): void {
  mark(option, false, 1, product);
}

/** Takes a chosen option as often as its card counts, wherever it is listed. */
export function countOption({ option, quantity }: OptionClickEvent, { optionGroups }: ShownProduct): void {
  setSelectedOptionFromGroup(option, optionGroups ?? [], quantity);
}

function mark(option: Option, isChosen: boolean, quantity: number, product: ShownProduct): void {
  const groups = product.optionGroups ?? [];
  const group = groupOf(option, product);
  const wasOrdered = isOrdered(option);
  // Only extras can make room for "No onions". If there are none left, the onions stay on.
  const isStuck = option.isInverted && !wasOrdered && group && takenOff(group).length >= mostChoices(group);
  option.isSelected = isChosen || !!isStuck;
  if (option.isSelected) option.whenSelected = new Date();
  setSelectedOptionFromGroup(option, groups, quantity);
  if (isOrdered(option)) {
    shownGroups(groups)
      .filter(({ options }) => has(options, option))
      .forEach((group) => dropEarliest(group, groups));
  }
  const isNew = isOrdered(option) && !wasOrdered;
  if (group && (isNew || (option.isInverted && wasOrdered))) shareOut(group, groups);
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
  if (isSameOption(holder, option)) {
    holder.isSelected = option.isSelected;
    holder.whenSelected = option.whenSelected;
    holder.quantity = quantity;
  }
  setSelectedOptionFromGroup(option, holder.optionGroups, quantity);
  // If no half is chosen, the topping isn't chosen either.
  const halves = holder.optionGroups.find(
    ({ displayType, options }) => displayType === 'half-and-half' && has(options, option),
  );
  if (halves?.options.every(({ isSelected }) => !isSelected)) holder.isSelected = false;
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
 * are 3, 3, 2, 2, 2. An ingredient that was taken off counts as one.
 */
function shareOut(group: OptionGroup, groups: OptionGroup[]): void {
  const total = sharedTotal(group) - takenOff(group).length;
  const chosen = extrasOf(group);
  if (!sharedTotal(group)) return;
  chosen.forEach((option, index) => {
    const share = Math.floor(total / chosen.length) + (index < total % chosen.length ? 1 : 0);
    setSelectedOptionFromGroup(option, groups, Math.min(share, group.maxChoiceQuantity || Infinity));
  });
}

/** The group asks for all that is chosen there, so that nothing can be removed. */
export function isNeeded({ minRequired, options }: OptionGroup): boolean {
  return options.filter((option) => option.isSelected).length === minRequired;
}

function hasRoom(group: OptionGroup): boolean {
  const { maxTotalQuantity, options } = group;
  return (
    !maxTotalQuantity || isSettled(group) || totalQuantity(options.filter(isOrdered)) <= maxTotalQuantity
  );
}

/**
 * If too much is sent, removes the earliest extra. A group with a limit of one thus works like radio buttons.
 */
function dropEarliest(group: OptionGroup, groups: OptionGroup[]): void {
  const [earliest] = sortSelectedByTime([{ ...group, options: extrasOf(group) }]);
  if (!earliest || group.options.filter(isOrdered).length <= mostChoices(group)) return;
  earliest.isSelected = false;
  setSelectedOptionFromGroup(earliest, groups, earliest.quantity);
}

/** The chosen options that aren't inverted. */
function extrasOf({ options }: OptionGroup): Option[] {
  return options.filter(({ isSelected, isInverted }) => isSelected && !isInverted);
}

function groupOf(option: Option, { optionGroups }: ShownProduct): OptionGroup | undefined {
  return shownGroups(optionGroups).find(({ options }) => options.includes(option));
}

function has(options: Option[], option: Option): boolean {
  return options.some((other) => isSameOption(option, other));
}
