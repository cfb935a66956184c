import { OptionGroup } from '@app/integrations/records/product';

/** "Choose 2", "Choose Up To 3" */
export function choiceRule({ maxAllowed, minRequired }: OptionGroup): string {
  if (maxAllowed) return maxAllowed === minRequired ? `Choose ${maxAllowed}` : `Choose Up To ${maxAllowed}`;
  return minRequired ? `Choose At Least ${minRequired}` : 'Choose Any Amount';
}

/** The same in a sheet, which counts what is sold together, and has a number for every group. */
export function wantedChoices({ minRequired, minTotalQuantity, maxAllowed, options }: OptionGroup): string {
  if (!minRequired) return `Choose Up To ${maxAllowed || options.length}`;
  return `Choose ${minTotalQuantity || minRequired}`;
}
