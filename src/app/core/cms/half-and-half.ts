import { toSlug } from '@app/core/utility/slug';
import { MetadataEntry, Option, OptionGroup } from '@app/records/product';
import { named } from './content-search';

/*
 * Vendors sell toppings for half a pizza in two ways: as one flat list ("Ham - Left", "Ham - Whole", ...), or as the
 * options left, whole and right with a list of toppings each. The app turns both into toppings, each with a choice of
 * place.
 */

const places = ['left', 'whole', 'right'] as const;
type Place = (typeof places)[number];

export function isHalfAndHalfParent(group: OptionGroup): boolean {
  const isPositionGroup =
    group.optionGroupID.trim().toLowerCase().endsWith('-positions') ||
    group.name.trim().toLowerCase() === 'position selection';
  return !isPositionGroup && (isMarkedSingle(group) || !!nestedPlaces(group) || namesPlaces(group));
}

/** Null if the group doesn't consist of such toppings, or if a place is missing. */
export function halfAndHalfOptions(group: OptionGroup): Option[] | null {
  const nested = isMarkedSingle(group) ? null : nestedPlaces(group);
  return (nested && constructNewOptionGroup(...nested)) ?? constructFromSingle(group);
}

function constructFromSingle({ options }: OptionGroup): Option[] | null {
  const toppings = new Map<string, Option[]>();
  for (const option of options) {
    const [name] = option.name.split(' - ');
    toppings.set(name, [...(toppings.get(name) ?? []), option]);
  }

  const combined = [...toppings].map(([name, variants]) => {
    // Only the part after the name is searched, because names can contain a place: "Bright Peppers".
    const variantAt = (place: Place) =>
      variants.find((option) => option.name.slice(name.length).toLowerCase().includes(place));
    const [left, whole, right] = places.map(variantAt);
    return left && whole && right && combine(name, whole, [left, whole, right]);
  });
  return combined.every((option) => option !== undefined) ? combined : null;
}

/** A topping that one of the sides lacks is left out. */
function constructNewOptionGroup(left: Option, whole: Option, right: Option): Option[] | null {
  const toppingsOf = ({ optionGroups }: Option) => named(optionGroups[0]?.options ?? []);

  const combined = toppingsOf(whole).flatMap((topping) => {
    const twinIn = (place: Option) =>
      toppingsOf(place).find(({ name }) => toSlug(name) === toSlug(topping.name));
    const [onLeft, onRight] = [twinIn(left), twinIn(right)];
    if (!onLeft || !onRight) return [];
    return combine(topping.name, topping, [
      { ...onLeft, name: `Left: ${onLeft.name}`, additionalOptions: [left] },
      { ...topping, name: `Whole: ${topping.name}`, additionalOptions: [whole] },
      { ...onRight, name: `Right: ${onRight.name}`, additionalOptions: [right] },
    ]);
  });
  return combined.length ? combined : null;
}

function isMarkedSingle({ metadata }: OptionGroup): boolean {
  return isMarked(metadata, 'half-and-half-type', 'single');
}

function namesPlaces({ options }: OptionGroup): boolean {
  return options.every(({ name }) => places.some((place) => name.toLowerCase().includes(` - ${place}`)));
}

/** The options left, whole and right; null if the group has others. */
function nestedPlaces({ options }: OptionGroup): [Option, Option, Option] | null {
  const [left, whole, right] = places.map((place) =>
    options.find(({ metadata }) => isMarked(metadata, 'half-and-half', place)),
  );
  return options.length === 3 && left && whole && right ? [left, whole, right] : null;
}

function isMarked(metadata: MetadataEntry[] | undefined, key: string, value: string): boolean {
  return !!metadata?.some((entry) => entry.key === key && entry.value === value);
}

/** One topping for the guest to see. Its id is never sent to the vendor. */
function combine(name: string, whole: Option, options: Option[]): Option {
  return {
    optionID: `${whole.optionID}-combined`,
    brandOptionID: whole.brandOptionID,
    name,
    nameSlug: toSlug(name),
    addedCents: 0,
    isDefault: false,
    isSelected: false,
    quantity: 1,
    hasChildren: true,
    optionGroups: [positionGroup(name, whole, options)],
    parentOptionGroupID: whole.parentOptionGroupID,
    modifierCategoryID: 0,
    isInverted: false,
    additionalOptions: [],
    selectionTriggers: [],
    hideOnDisplay: false,
    nutritionInfo: whole.nutritionInfo,
    standardImageURL: whole.standardImageURL,
    thumbnailImageURL: whole.thumbnailImageURL,
  };
}

function positionGroup(name: string, whole: Option, options: Option[]): OptionGroup {
  return {
    optionGroupID: `${whole.optionID}-positions`,
    brandOptionGroupID: whole.parentOptionGroupID ?? undefined,
    name: 'Position Selection',
    nameSlug: 'position-selection',
    description: `Choose the position for ${name}`,
    options,
    mandatorySelection: false,
    minRequired: 0,
    maxAllowed: 1,
    minTotalQuantity: 0,
    maxTotalQuantity: 0,
    minChoiceQuantity: 0,
    maxChoiceQuantity: 0,
    incrementValue: 1,
    displayType: 'half-and-half',
    showPricing: true,
    hideCost: true,
    hideOnEdit: true,
    metadata: [],
  };
}
