import { OptionGroup } from '@app/records/product';

/** Texts such as "Choose 2", "Choose Up To 3" or "Choose Up To 4, At Least 2". */
export function choiceRule({ maxAllowed, minRequired }: OptionGroup): string {
  if (!maxAllowed) return minRequired ? `Choose At Least ${minRequired}` : 'Choose Any Amount';
  if (maxAllowed === minRequired) return `Choose ${maxAllowed}`;
  // A badge already tells that one has to be chosen.
  const least = minRequired > 1 && minRequired < maxAllowed ? `, At Least ${minRequired}` : '';
  return `Choose Up To ${maxAllowed}${least}`;
}

/** The line under the group's name. Some vendors only repeat the name there. */
export function explanationOf({ name, description }: OptionGroup): string | null {
  return description === name ? null : description;
}

/**
 * The text for a sheet, which always names a number. If the quantities must add up to a total, it names that.
 */
export function wantedChoices({ minRequired, minTotalQuantity, maxAllowed, options }: OptionGroup): string {
  if (!minRequired) return `Choose Up To ${maxAllowed || options.length}`;
  return `Choose ${minTotalQuantity || minRequired}`;
}
