import { optionGroupIsValid } from '@app/pages/ordering/customize/rules/options';
import { OptionGroup } from '@app/integrations/records/product';
import { shownGroups } from '@app/pages/ordering/customize/rules/option-click';
import { Tone } from '@app/pages/ordering/customize/options/status-badge.component';

export interface GroupStatus {
  text: string;
  /** The glyph's class. */
  icon: string;
  tone: Tone;
}

/** The restaurant wants more from the group, or from what lies below its chosen options. */
export function needsChoice(group: OptionGroup): boolean {
  return !shownGroups([group]).every((shown) => optionGroupIsValid(shown) && hasEnough(shown));
}

export function statusOf(group: OptionGroup): GroupStatus {
  if (needsChoice(group)) {
    return { text: 'Choices Needed', icon: 'bi-exclamation-circle', tone: 'warning' };
  }
  const isOnlyChoice = group.maxAllowed === 1;
  const isOpen = isOnlyChoice && !group.options.some(({ isSelected }) => isSelected);
  return {
    ...(isOnlyChoice || group.minRequired
      ? { text: 'Completed', icon: 'bi-check-circle' }
      : { text: 'Optional', icon: 'bi-question-circle' }),
    tone: isOpen ? 'secondary' : 'success',
  };
}

/** "Choose 2", "Choose Up To 3" */
export function wantedChoices({ minRequired, minTotalQuantity, maxAllowed, options }: OptionGroup): string {
  if (!minRequired) return `Choose Up To ${maxAllowed || options.length}`;
  return `Choose ${minTotalQuantity || minRequired}`;
}

/** Twelve tacos, whatever the mix. */
function hasEnough({ minTotalQuantity = 0, options }: OptionGroup): boolean {
  const chosen = options.filter(({ isSelected }) => isSelected);
  return chosen.reduce((total, { quantity = 1 }) => total + quantity, 0) >= minTotalQuantity;
}
