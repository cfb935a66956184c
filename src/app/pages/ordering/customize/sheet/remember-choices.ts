import { allOptions } from '@app/core/utility/product-options';
import { OptionGroup } from '@app/records/product';

/** Remembers the choices in the groups at all levels. The returned function restores them. */
export function rememberChoices(groups: OptionGroup[]): () => void {
  const options = allOptions(groups);
  const copies = options.map((option) => ({ ...option }));
  return () => options.forEach((option, index) => Object.assign(option, copies[index]));
}
