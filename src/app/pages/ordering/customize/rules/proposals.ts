import { Option, OptionGroup } from '@app/records/product';
import { optionGroupIsValid } from './completion';
import { OptionClickEvent } from './option-click';
import { isSameOption } from './same-option';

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
