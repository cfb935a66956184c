import { Option, OptionGroup, Product } from '@app/records/product';

/** The group requires a choice, and nothing is preselected. */
export function checkIfModificationRequired(group: OptionGroup): boolean {
  const needsChoice = group.minRequired > 0 || group.mandatorySelection;
  return needsChoice && !group.options.some(({ isDefault }) => isDefault);
}

/**
 * The default options in groups that require a choice. Those of optional groups aren't included, since the
 * guest may have removed them.
 */
export function defaultModifiers({ optionGroups }: Pick<Product, 'optionGroups'>): Option[] {
  return (optionGroups ?? [])
    .filter(({ minRequired }) => minRequired > 0)
    .flatMap(({ options }) => options.filter(({ isDefault }) => isDefault))
    .flatMap((option) => [option, ...defaultModifiers(option)]);
}

/** The options of all levels, each followed by those below it. */
export function allOptions(groups: OptionGroup[] | null): Option[] {
  return (groups ?? [])
    .flatMap(({ options }) => options)
    .flatMap((option) => [option, ...allOptions(option.optionGroups)]);
}
