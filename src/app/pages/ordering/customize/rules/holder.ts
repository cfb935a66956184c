import { Option, OptionGroup } from '@app/records/product';

/** The product or the option whose groups contain this option. */
export function holderOf<T extends { optionGroups: OptionGroup[] | null }>(
  option: Option,
  holder: T,
): T | Option | null {
  const options = (holder.optionGroups ?? []).flatMap((group) => group.options);
  if (options.includes(option)) return holder;
  for (const each of options) {
    const found = holderOf(option, each);
    if (found) return found;
  }
  return null;
}
