import { Option, OptionGroup } from '@app/integrations/records/product';

/** How many of an option the guest can have. */
export interface OptionCount {
  /** The chosen number, or the one that a click would choose. */
  count: number;
  least: number;
  most: number;
  /** The group counts its options one by one. */
  isCounted: boolean;
  /** Not chosen, and the group takes no more. */
  isShutOut: boolean;
}

export function countOf(option: Option, group: OptionGroup, chosen: Option[]): OptionCount {
  const least = Math.max(group.minChoiceQuantity ?? 0, 1);
  const left = quantityLeft(option, group, chosen);
  return {
    count: Math.max(Math.min(option.quantity || least, left), least),
    least,
    most: Math.min(group.maxChoiceQuantity || Infinity, left),
    isCounted: !!group.maxChoiceQuantity,
    isShutOut: !option.isSelected && isGroupFull(group),
  };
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

/** The group's share of the options chosen for a product, in the group's order. */
export function chosenIn({ options }: OptionGroup, chosen: Option[]): Option[] {
  return options.flatMap(({ optionID }) => chosen.filter((option) => option.optionID === optionID));
}

/** An option without a number is taken once. */
export function totalQuantity(options: Option[]): number {
  return options.reduce((total, { quantity = 1 }) => total + quantity, 0);
}
