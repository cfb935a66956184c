import { optionGroupIsValid } from './options';
import { Option, OptionGroup, Product } from '@app/integrations/records/product';

/** What an option card reports. */
export interface OptionClickEvent {
  option: Option;
  quantity?: number;
}

/** A product on screen: its own copy, in which the choices are marked. */
type ShownProduct = Pick<Product, 'optionGroups' | 'priceCents'>;

/** Each group is followed by the groups below its chosen options. What lies below the others is neither shown nor sent. */
export function shownGroups(groups: OptionGroup[] | null): OptionGroup[] {
  return (groups ?? []).flatMap((group) => [
    group,
    ...group.options
      .filter((option) => option.isSelected)
      .flatMap(({ optionGroups }) => shownGroups(optionGroups)),
  ]);
}

/** The price that the page shows. It counts every choice once, whatever its quantity. */
export function shownPrice({ priceCents }: ShownProduct, shown: OptionGroup[]): number {
  return shown
    .flatMap(({ options }) => options)
    .filter((option) => option.isSelected)
    .reduce((total, { addedCents }) => total + addedCents, priceCents);
}

export function isComplete(shown: OptionGroup[]): boolean {
  return shown.every(optionGroupIsValid);
}

/** Chooses an option or takes the choice back, as its group allows. */
export function clickOption({ option, quantity = 1 }: OptionClickEvent, product: ShownProduct): void {
  const group = shownGroups(product.optionGroups).find(({ options }) => options.includes(option));
  const count = group ? shareOut(option, group, quantity) : quantity;
  option.isSelected = !group || (option.isSelected ? isNeeded(group) : hasRoom(group));
  if (option.isSelected) option.whenSelected = new Date();
  setSelectedOptionFromGroup(option, product.optionGroups ?? [], count);
  if (!option.isSelected) return;
  shownGroups(product.optionGroups)
    .filter(({ options }) => has(options, option))
    .forEach(dropEarliest);
}

export function removeOption(option: Option, { optionGroups }: ShownProduct): void {
  option.isSelected = false;
  setSelectedOptionFromGroup(option, optionGroups ?? []);
}

/** The same option can be listed in several places, which show the same choice. */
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
  // Without a half, there is no topping.
  const isHalf = holder.optionGroups.some(
    ({ displayType, options }) => displayType === 'half-and-half' && has(options, option),
  );
  if (isHalf && !option.isSelected) holder.isSelected = false;
  return holder;
}

/** The option is one of a row of buttons, in which nothing opens. */
export function isHalfAndHalfChild(option: Option, groups: OptionGroup[]): boolean {
  return groups.some(
    ({ displayType, options }) =>
      (displayType === 'button-group' && has(options, option)) ||
      (option.optionGroups.length > 0 &&
        options.some(({ optionGroups }) => isHalfAndHalfChild(option, optionGroups))),
  );
}

/** Where the amounts of a group must add up, every choice gets the same. */
function shareOut(option: Option, group: OptionGroup, quantity: number): number {
  const total = sharedTotal(group);
  if (option.isSelected || !total) return quantity;
  const chosen = group.options.filter(({ isSelected }) => isSelected);
  const even = Math.max(Math.floor(total / (chosen.length + 1)), 1);
  const share = Math.min(even, group.maxChoiceQuantity || Infinity);
  chosen.forEach((each) => (each.quantity = share));
  return share;
}

/** What the amounts add up to; 0 where they needn't. */
function sharedTotal({ mandatorySelection, minTotalQuantity, maxTotalQuantity }: OptionGroup): number {
  return (mandatorySelection && minTotalQuantity && maxTotalQuantity) || 0;
}

function isNeeded({ minRequired, options }: OptionGroup): boolean {
  return options.filter((option) => option.isSelected).length === minRequired;
}

function hasRoom({ maxTotalQuantity, options }: OptionGroup): boolean {
  const total = options
    .filter((option) => option.isSelected)
    .reduce((sum, { quantity = 0 }) => sum + quantity, 0);
  return !maxTotalQuantity || total <= maxTotalQuantity;
}

/** A choice too many takes the place of the earliest, so that a group of one works like a radio. */
function dropEarliest(group: OptionGroup): void {
  const chosen = group.options.filter((option) => option.isSelected);
  const most = Math.min(group.maxAllowed || Infinity, sharedTotal(group) || Infinity);
  if (chosen.length <= most) return;
  const time = ({ whenSelected }: Option) => whenSelected?.getTime() ?? 0;
  chosen.reduce((earliest, option) => (time(option) < time(earliest) ? option : earliest)).isSelected = false;
}

function has(options: Option[], { optionID }: Option): boolean {
  return options.some((other) => other.optionID === optionID);
}
