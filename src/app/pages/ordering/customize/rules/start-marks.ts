import { OrderItemOption } from '@app/records/order-item';
import { Option, OptionGroup, Product } from '@app/records/product';

/**
 * Marks the chosen options when a product opens: those of the basket line that is being changed, or only the
 * inverted ones. (Defaults are preselected later, see `proposals.ts`.)
 */
export function recursivelySetSelectedOptions(
  { optionGroups }: Pick<Product, 'optionGroups'>,
  listed: OrderItemOption[] = [],
): void {
  optionGroups?.forEach((group) => setOptionGroupsSelectedOptions(group, listed));
}

export function setOptionGroupsSelectedOptions({ options }: OptionGroup, listed: OrderItemOption[]): void {
  for (const option of options) {
    recursivelySetSelectedOptions(option, listed);
    const isListed = isSelected(option, listed);
    const isHolder = hasSelectedChildOption(option, isListed ? listed : withoutHolder(options, listed));
    option.isSelected = option.isInverted ? !isListed : isListed || isHolder;
    option.quantity = option.isSelected ? startQuantity(option, isHolder, listed) : undefined;
    if (option.isSelected) option.whenSelected = new Date();
  }
}

/** The basket line contains the option, or one that stands for it. */
export function isSelected(option: Option, listed: OrderItemOption[]): boolean {
  return listed.some((line) => line.optionID === option.optionID || hasSelectedSuboption(option, line));
}

export function hasSelectedSuboption(
  { name, selectionTriggers, parentOptionGroupID }: Option,
  line: OrderItemOption,
): boolean {
  const isInGroup = !parentOptionGroupID || parentOptionGroupID === line.optionGroupID;
  return (
    isInGroup &&
    !!selectionTriggers?.some((trigger) => trigger.optionID === line.optionID && trigger.name === name)
  );
}

/** Looks at all levels below the option. */
export function hasSelectedChildOption({ optionGroups }: Option, listed: OrderItemOption[]): boolean {
  return optionGroups.some(({ options }) =>
    options.some((option) => isSelected(option, listed) || hasSelectedChildOption(option, listed)),
  );
}

/**
 * Several sauces can have the same heat options below them. If the sauce itself is listed, its heat must not
 * mark the other sauces.
 */
function withoutHolder(options: Option[], listed: OrderItemOption[]): OrderItemOption[] {
  const holders = options.filter((option) => isSelected(option, listed));
  return listed.filter((line) => !holders.some((holder) => hasSelectedChildOption(holder, [line])));
}

export function getSelectedChildOption({ optionGroups }: Option): Option | undefined {
  return optionGroups.flatMap(({ options }) => options).find((option) => option.isSelected);
}

/** An option above a chosen one gets the quantity of that one. */
function startQuantity(option: Option, isHolder: boolean, listed: OrderItemOption[]): number {
  if (!isHolder) return listed.find(({ optionID }) => optionID === option.optionID)?.quantity ?? 1;
  const child = getSelectedChildOption(option);
  if (!child) console.warn(`Nothing is chosen below ${option.name}.`);
  return child?.quantity ?? 1;
}
