import { Option, OptionGroup } from '@app/integrations/records/product';

/** Calling the result brings back what is chosen in the groups now, at any depth. */
export function rememberChoices(groups: OptionGroup[]): () => void {
  const options = allOptions(groups);
  const copies = options.map((option) => ({ ...option }));
  return () => options.forEach((option, index) => Object.assign(option, copies[index]));
}

function allOptions(groups: OptionGroup[]): Option[] {
  return groups
    .flatMap(({ options }) => options)
    .flatMap((option) => [option, ...allOptions(option.optionGroups)]);
}
