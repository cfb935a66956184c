import { Option, OptionGroup } from '@app/records/product';
import { isSameOption } from './same-option';

/** The quantity of an option, and its limits. */
export interface OptionCount {
  /** The chosen quantity, or the one that a click would choose. */
  count: number;
  least: number;
  most: number;
  /** The guest can choose the quantity of each option. */
  isCounted: boolean;
  /** The option isn't chosen, and the group is full. */
  isShutOut: boolean;
}

export function countOf(option: Option, group: OptionGroup, chosen: Option[]): OptionCount {
  const least = Math.max(group.minChoiceQuantity ?? 0, 1);
  const left = quantityLeft(option, group, chosen);
  const wanted = option.quantity || least;
  // What is chosen counts as it is sent, even if a later choice has left less room.
  const count = option.isSelected ? wanted : Math.max(Math.min(wanted, left), least);
  return {
    count,
    least,
    most: Math.max(Math.min(group.maxChoiceQuantity || Infinity, left), count),
    isCounted: !!group.maxChoiceQuantity && !option.isInverted,
    isShutOut: !option.isSelected && !option.isInverted && isGroupFull(group) && !isSettled(group),
  };
}

/** How many units of the option the group's other choices allow; Infinity if there is no limit. */
export function quantityLeft(option: Option, group: OptionGroup, chosen: Option[]): number {
  if (!group.maxTotalQuantity) return Infinity;
  const others = chosenIn(group, chosen).filter((other) => !isSameOption(option, other));
  return group.maxTotalQuantity - totalQuantity(others);
}

/** How many more options of the group can be chosen; Infinity if there is no limit. */
export function choicesLeft(group: OptionGroup, chosen: Option[]): number {
  return (group.maxAllowed || Infinity) - chosenIn(group, chosen).length;
}

/**
 * Nothing can be added to the group. A group without a total, or with a total below its number of choices, is
 * only full of ingredients that were taken off: otherwise a new choice there replaces an old one.
 */
export function isGroupFull(group: OptionGroup): boolean {
  const { maxAllowed, maxTotalQuantity = 0, options } = group;
  if (!maxAllowed || maxAllowed > maxTotalQuantity) return takenOff(group).length >= mostChoices(group);
  const ordered = options.filter(isOrdered);
  return (
    ordered.length >= maxAllowed ||
    (maxAllowed === maxTotalQuantity && totalQuantity(ordered) >= maxTotalQuantity)
  );
}

/**
 * Exactly as many options as the group asks for are chosen. None of them can be taken off, so a new choice replaces
 * the earliest.
 */
export function isSettled({ minRequired, maxAllowed, options }: OptionGroup): boolean {
  return maxAllowed > 0 && minRequired === maxAllowed && options.filter(isOrdered).length >= maxAllowed;
}

/**
 * The option is sent to the restaurant, and so counts towards the limits. An inverted option, such as "No
 * onions", is shown as "onions". It is sent if the guest has not chosen the onions.
 */
export function isOrdered({ isSelected, isInverted }: Option): boolean {
  return !!isSelected !== !!isInverted;
}

/** The inverted options that are sent. */
export function takenOff({ options }: OptionGroup): Option[] {
  return options.filter((option) => option.isInverted && isOrdered(option));
}

/** How many different options can be sent; Infinity if there is no limit. */
export function mostChoices(group: OptionGroup): number {
  return Math.min(group.maxAllowed || Infinity, sharedTotal(group) || Infinity);
}

/** The total to which the quantities must add up; 0 if there is none. */
export function sharedTotal({ mandatorySelection, minTotalQuantity, maxTotalQuantity }: OptionGroup): number {
  return (mandatorySelection && minTotalQuantity && maxTotalQuantity) || 0;
}

/** The chosen options that belong to this group, in the group's order. */
export function chosenIn({ options }: OptionGroup, chosen: Option[]): Option[] {
  return options.flatMap((option) => chosen.filter((other) => isSameOption(option, other)));
}

/** An option without a quantity counts as one. */
export function totalQuantity(options: Option[]): number {
  return options.reduce((total, { quantity = 1 }) => total + quantity, 0);
}
