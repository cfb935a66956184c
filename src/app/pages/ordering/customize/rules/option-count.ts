import { isGroupFull, quantityLeft } from './options';
import { Option, OptionGroup } from '@app/integrations/records/product';

/** How many of an option the guest can have. */
export interface OptionCount {
  /** The chosen number, or the one that a click would choose. */
  count: number;
  least: number;
  most: number;
  /** The group counts its options one by one. */
  isCounted: boolean;
  /** Not chosen, and the group takes no more. */
  isShutOut: boolean;
}

export function countOf(option: Option, group: OptionGroup, chosen: Option[]): OptionCount {
  const least = Math.max(group.minChoiceQuantity ?? 0, 1);
  const left = quantityLeft(option, group, chosen);
  return {
    count: Math.max(Math.min(option.quantity || least, left), least),
    least,
    most: Math.min(group.maxChoiceQuantity || Infinity, left),
    isCounted: !!group.maxChoiceQuantity,
    isShutOut: !option.isSelected && isGroupFull(group),
  };
}
