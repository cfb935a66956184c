import { OrderItemOption } from '@app/records/order-item';
import { Option, OptionGroup, Product } from '@app/records/product';
import { isFakeOption } from './chosen-options';
import { isListedAs } from './same-option';

/**
 * Marks the chosen options when a product opens: those of the basket line that is being changed, or only the
 * inverted ones. (Defaults are preselected later, see `proposals.ts`.)
 */
export function recursivelySetSelectedOptions(
  { optionGroups }: Pick<Product, 'optionGroups'>,
  listed: OrderItemOption[] = [],
  strays = straysOf(optionGroups ?? [], listed),
): void {
  optionGroups?.forEach((group) => setOptionGroupsSelectedOptions(group, listed, strays));
}

export function setOptionGroupsSelectedOptions(
  group: OptionGroup,
  listed: OrderItemOption[],
  strays = straysOf([group], listed),
): void {
  for (const option of group.options) {
    recursivelySetSelectedOptions(option, listed, strays);
    const isListed = isSelected(option, listed);
    const isHolder = !isListed && hasSelectedChildOption(option, strays);
    option.isSelected = option.isInverted ? !isListed : isListed || isHolder;
    option.quantity = option.isSelected ? startQuantity(option, isHolder, listed) : undefined;
    if (option.isSelected) option.whenSelected = new Date();
  }
}

/** Marks what the guest had chosen before the restaurant changed the product. */
export function keepChoices(groups: OptionGroup[], former: OptionGroup[]): void {
  for (const [group, { options }] of withFormer(groups, former, ({ optionGroupID }) => optionGroupID)) {
    for (const [option, own] of withFormer(group.options, options, ({ optionID }) => optionID)) {
      const { isDefault, isSelected, quantity, whenSelected } = own;
      Object.assign(option, { isDefault, isSelected, quantity, whenSelected });
      if (isSelected) keepChoices(option.optionGroups, own.optionGroups);
    }
  }
}

/**
 * Each entry with what it was before. One with a new id was the one of its name whose id is gone. Where two share a
 * name, their prices tell them apart: if the free ranch is sold out, nobody gets the one for $2.50.
 */
function withFormer<T extends { name: string; addedCents?: number }>(
  now: T[],
  before: T[],
  idOf: (entry: T) => string,
): [T, T][] {
  const sameAs = (entry: T) => (other: T) => idOf(other) === idOf(entry);
  const added = now.filter((entry) => !before.some(sameAs(entry)));
  const gone = before.filter((entry) => !now.some(sameAs(entry)));
  return now.flatMap((entry): [T, T][] => {
    const named = (entries: T[]) => entries.filter(({ name }) => name === entry.name);
    const isShared = [now, before].some((entries) => named(entries).length > 1);
    const alike = (entries: T[]) =>
      named(entries).filter(({ addedCents }) => !isShared || addedCents === entry.addedCents);
    // The halves of a topping can share an id.
    const same = before.filter(sameAs(entry));
    const former = named(same)[0] ?? same[0] ?? alike(gone)[alike(added).indexOf(entry)];
    return former ? [[entry, former]] : [];
  });
}

/**
 * The basket line contains the option, or one that stands for it. It never contains a topping's card, which is
 * chosen if one of its halves is.
 */
export function isSelected(option: Option, listed: OrderItemOption[]): boolean {
  if (isFakeOption(option)) {
    return option.optionGroups.some(({ options }) => options.some((half) => isSelected(half, listed)));
  }
  return listed.some((line) => isListedAs(line, option) || hasSelectedSuboption(option, line));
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
 * The lines that only fit below options that aren't listed, which are thus chosen, too. The same cheese can be offered
 * on the burger and on its second patty. If it fits on the burger, nobody has asked for the patty.
 */
function straysOf(groups: OptionGroup[], listed: OrderItemOption[]): OrderItemOption[] {
  const fits = (line: OrderItemOption, { options }: OptionGroup): boolean =>
    options.some(
      (option) =>
        isSelected(option, [line]) ||
        (isSelected(option, listed) && option.optionGroups.some((group) => fits(line, group))),
    );
  return listed.filter((line) => !groups.some((group) => fits(line, group)));
}

export function getSelectedChildOption({ optionGroups }: Option): Option | undefined {
  return optionGroups.flatMap(({ options }) => options).find((option) => option.isSelected);
}

/** An option that isn't listed itself gets the quantity of the chosen one below it. */
function startQuantity(option: Option, isHolder: boolean, listed: OrderItemOption[]): number {
  if (!isHolder && !isFakeOption(option)) {
    return listed.find((line) => isListedAs(line, option))?.quantity ?? 1;
  }
  const child = getSelectedChildOption(option);
  if (!child) console.warn(`Nothing is chosen below ${option.name}.`);
  return child?.quantity ?? 1;
}
