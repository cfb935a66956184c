import { OptionGroup, Product } from '@app/integrations/records/product';

/** The group needs a choice that nobody has made in advance. */
export function checkIfModificationRequired(group: OptionGroup): boolean {
  const needsChoice = group.minRequired > 0 || group.mandatorySelection;
  return needsChoice && !group.options.some(({ isDefault }) => isDefault);
}

/** The ids of the options that a product comes with, those of default options' own groups included. */
export function defaultModifiers({ optionGroups }: Product): string[] {
  const ids = new Set<string>();
  const groups = [...(optionGroups ?? [])];
  while (groups.length) {
    for (const option of groups.pop()!.options) {
      if (option.isDefault || option.isInverted) ids.add(option.optionID);
      if (option.isDefault) groups.push(...option.optionGroups);
    }
  }
  return [...ids];
}
