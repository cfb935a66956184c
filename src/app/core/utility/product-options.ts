import { OptionGroup, Product } from '@app/integrations/records/product';

/** The group needs a choice that nobody has made in advance. */
export function checkIfModificationRequired(group: OptionGroup): boolean {
  const needsChoice = group.minRequired > 0 || group.mandatorySelection;
  return needsChoice && !group.options.some(({ isDefault }) => isDefault);
}

/**
 * The ids of the options with which a product comes when nothing is chosen: the usual one wherever a choice is needed.
 * A guest who took the bacon off gets none.
 */
export function defaultModifiers({ optionGroups }: Pick<Product, 'optionGroups'>): string[] {
  return (optionGroups ?? [])
    .filter(({ minRequired }) => minRequired > 0)
    .flatMap(({ options }) => options.filter(({ isDefault }) => isDefault))
    .flatMap((option) => [option.optionID, ...defaultModifiers(option)]);
}
