import { Option, OptionGroup } from '@app/integrations/records/product';
import { OptionClickEvent } from './option-click';

/**
 * What is chosen for the guest when these groups come on screen: the restaurant's usual options, and below a chosen
 * option the second button of a row, which is the whole of a left, a whole and a right. A usual option is proposed
 * once, so that what the guest took back stays away.
 */
export function takeProposals(groups: OptionGroup[]): OptionClickEvent[] {
  const shown = groups.filter(({ hideOnEdit }) => !hideOnEdit);
  const usual = shown.flatMap((group) =>
    group.options.filter(({ isDefault, isSelected }) => isDefault && !isSelected).map(proposalIn(group)),
  );
  dropProposals(shown);
  const chosen = shown.flatMap(({ options }) => options).filter(({ isSelected }) => isSelected);
  return [...usual, ...chosen.flatMap(buttonBelow)];
}

/** A basket line comes with its own choices. */
export function dropProposals(groups: OptionGroup[]): void {
  groups.forEach(({ options }) => options.forEach((option) => (option.isDefault = false)));
}

function buttonBelow({ optionGroups: [group] }: Option): OptionClickEvent[] {
  if (!group || !isButtonRow(group) || group.options.some(({ isSelected }) => isSelected)) return [];
  return group.options.slice(1, 2).map(proposalIn(group));
}

function proposalIn({ minChoiceQuantity }: OptionGroup) {
  return (option: Option) => ({ option, quantity: option.quantity || minChoiceQuantity || 1 });
}

/** Shown as buttons in the card of the option above. */
export function isButtonRow({ displayType, options }: OptionGroup): boolean {
  return (
    displayType === 'half-and-half' || (displayType === 'button-group' && [2, 3].includes(options.length))
  );
}
