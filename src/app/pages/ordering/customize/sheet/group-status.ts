/*
 * Turns an option group into the text, icon and tone of its status, with a missing choice deciding
 * before anything else.
 */
import { OptionGroup } from '@app/records/product';
import { Tone } from '@app/pages/ordering/customize/options/status-badge.component';
import { needsChoice } from '@app/pages/ordering/customize/rules/completion';

export interface GroupStatus {
  text: string;
  /** The icon's class. */
  icon: string;
  tone: Tone;
}

export function statusOf(group: OptionGroup): GroupStatus {
  if (needsChoice(group)) {
    return { text: 'Choices Needed', icon: 'bi-exclamation-circle', tone: 'warning' };
  }
  const isOnlyChoice = group.maxAllowed === 1;
  // With `maxAllowed` 1 and nothing selected, the text stays "Completed" but the tone becomes
  // "secondary" instead of "success".
  const isOpen = isOnlyChoice && !group.options.some(({ isSelected }) => isSelected);
  return {
    ...(isOnlyChoice || group.minRequired
      ? { text: 'Completed', icon: 'bi-check-circle' }
      : { text: 'Optional', icon: 'bi-question-circle' }),
    tone: isOpen ? 'secondary' : 'success',
  };
}
