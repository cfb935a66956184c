import { Option, OptionGroup } from '@app/records/product';
import { optionGroupIsValid } from './completion';
import { OptionClickEvent } from './option-click';

/**
 * Preselects options when these groups appear: the restaurant's defaults and, in a row of buttons below a
 * chosen option, the second one, which stands for "whole" between "left" and "right". Each default is only
 * preselected once, so that it stays removed if the guest removes it.
 */
export function takeProposals(groups: OptionGroup[]): OptionClickEvent[] {
  const shown = groups.filter((group) => !group.hideOnEdit || lacksDefault(group));
  const usual = shown.flatMap((group) =>
    group.options.filter(({ isDefault, isSelected }) => isDefault && !isSelected).map(proposalIn(group)),
  );
  dropProposals(shown);
  const chosen = shown.flatMap(({ options }) => options).filter(({ isSelected }) => isSelected);
  return [...usual, ...chosen.flatMap(buttonBelow)];
}

/** A basket line has its own choices, so nothing is preselected. */
export function dropProposals(groups: OptionGroup[]): void {
  groups.forEach(({ options }) => options.forEach((option) => (option.isDefault = false)));
}

/** Something must be chosen in a group that guests don't see. */
export function lacksDefault(group: OptionGroup): boolean {
  return !!group.hideOnEdit && !optionGroupIsValid(group);
}

function buttonBelow({ optionGroups: [group] }: Option): OptionClickEvent[] {
  if (!group || !isButtonRow(group) || group.options.some(({ isSelected }) => isSelected)) return [];
  return group.options.slice(1, 2).map(proposalIn(group));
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
