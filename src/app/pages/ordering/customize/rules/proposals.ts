import { Option, OptionGroup, Product } from '@app/records/product';
import { getSelectedOptions } from './chosen-options';
import { needsChoice, optionGroupIsValid } from './completion';
import { OptionClickEvent, clickOption } from './option-click';
import { isSameOption } from './same-option';
import { shownGroups } from './shown-groups';
import { recursivelySetSelectedOptions } from './start-marks';

/** What the product's page would order if the guest changed nothing there. None if a choice is missing there. */
export function usualOptions(product: Pick<Product, 'optionGroups'>): Option[] {
  // Each proposal is used up when it is made.
  const copy = structuredClone(product);
  const groups = () => shownGroups(copy.optionGroups);
  recursivelySetSelectedOptions(copy);
  choosePreselected(copy, groups);
  return copy.optionGroups?.some(needsChoice) ? [] : getSelectedOptions(groups());
}

/**
 * Chooses what the restaurant proposes in the groups that have appeared, and answers these options. `groups` are
 * those on the screen, which change with every choice.
 */
export function choosePreselected(
  product: Pick<Product, 'optionGroups'>,
  groups: () => OptionGroup[],
  justChosen: Option[] = [],
): Option[] {
  const proposals = takeProposals(groups(), justChosen);
  proposals.forEach((proposal) => clickOption(proposal, product));
  const taken = proposals.map(({ option }) => option).filter(({ isSelected }) => isSelected);
  // The chosen options may have groups with further defaults.
  return taken.length ? [...taken, ...choosePreselected(product, groups, taken)] : [];
}

/**
 * Preselects options when these groups appear: the restaurant's defaults and one of each row of buttons below an
 * option that was chosen just now. Each is only preselected once, so that it stays removed if the guest removes
 * it.
 */
export function takeProposals(groups: OptionGroup[], justChosen: Option[] = []): OptionClickEvent[] {
  const rows = justChosen.flatMap(({ optionGroups }) => optionGroups.slice(0, 1)).filter(isButtonRow);
  const others = groups.filter(
    (group) => !rows.includes(group) && (!group.hideOnEdit || lacksDefault(group)),
  );
  const proposals = [
    ...others.flatMap((group) => defaultsOf(group).map(proposalIn(group))),
    ...rows.flatMap((row) => usualButtons(row).map(proposalIn(row))),
  ];
  dropProposals([...others, ...rows]);
  // A copy of a group would take the choice back, since a click on a chosen option removes it.
  return proposals.filter(
    ({ option }, index) => proposals.findIndex((other) => isSameOption(other.option, option)) === index,
  );
}

/** A basket line has its own choices, so nothing is preselected. */
export function dropProposals(groups: OptionGroup[]): void {
  groups.forEach(({ options }) => options.forEach((option) => (option.isDefault = false)));
}

/** Something must be chosen in a group that guests don't see. */
export function lacksDefault(group: OptionGroup): boolean {
  return !!group.hideOnEdit && !optionGroupIsValid(group);
}

/** None if the guest has already chosen in a copy of the group, such as the sides of another combo. */
function defaultsOf({ options }: OptionGroup): Option[] {
  if (options.some(({ isSelected, isInverted }) => isSelected && !isInverted)) return [];
  return options.filter(({ isDefault, isSelected }) => isDefault && !isSelected);
}

/**
 * Without a default the second button is the usual one, such as "whole" between "left" and "right". If it costs
 * something, guests choose it themselves, unless they have to choose.
 */
function usualButtons(row: OptionGroup): Option[] {
  const { displayType, minRequired, options } = row;
  if (options.some(({ isSelected }) => isSelected)) return [];
  const defaults = defaultsOf(row);
  if (defaults.length) return defaults;
  const isNeeded = displayType === 'half-and-half' || minRequired > 0;
  return options.slice(1, 2).filter(({ addedCents }) => isNeeded || addedCents <= 0);
}

function proposalIn({ minChoiceQuantity }: OptionGroup) {
  return (option: Option) => ({ option, quantity: option.quantity || minChoiceQuantity || 1 });
}

/** The group is shown as buttons in the card of the option above it. */
export function isButtonRow({ displayType, options }: OptionGroup): boolean {
  return (
    displayType === 'half-and-half' || (displayType === 'button-group' && [2, 3].includes(options.length))
  );
}
