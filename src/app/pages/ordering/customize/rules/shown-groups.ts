import { ContentProduct } from '@app/records/cms/content-product';
import { Option, OptionGroup } from '@app/records/product';

/**
 * Each group is followed by the groups below its chosen options. Groups below other options are neither shown
 * nor sent.
 */
export function shownGroups(groups: OptionGroup[] | null): OptionGroup[] {
  return (groups ?? []).flatMap((group) => [
    group,
    ...group.options
      .filter((option) => option.isSelected)
      .flatMap(({ optionGroups }) => shownGroups(optionGroups)),
  ]);
}

/** Groups that the brand has sorted come first. */
export function inBrandOrder(groups: OptionGroup[], content: ContentProduct | null): OptionGroup[] {
  const first = (content?.sort_modifier_groups ?? []).flatMap(
    ({ modGroupId }) => groups.find(({ optionGroupID }) => optionGroupID === String(modGroupId)) ?? [],
  );
  return [...new Set([...first, ...groups])];
}

/**
 * The groups below the option in which guests choose. A row of buttons or a longer list can be hidden as a section
 * of its own, since it is shown on the option's card.
 */
export function choicesBelow({ optionGroups }: Pick<Option, 'optionGroups'>): OptionGroup[] {
  const [first] = optionGroups;
  return optionGroups.filter(
    (group) => !group.hideOnEdit || (group === first && group.displayType === 'button-group'),
  );
}

export function withoutGroupsBelow(
  groups: OptionGroup[] | null | undefined,
  parentIDs: string[] | null | undefined,
): OptionGroup[] | null | undefined {
  if (!parentIDs) return groups;
  return groups?.filter(({ optionGroupParent }) => !parentIDs.includes(optionGroupParent ?? ''));
}

export function hasChoice(groups: OptionGroup[] | null | undefined): boolean {
  return !!groups?.some(({ options }) => options.some((option) => option.isSelected));
}

/** Sorted by the time of the choice, the earliest first. */
export function sortSelectedByTime(groups: OptionGroup[]): Option[] {
  return groups
    .flatMap(({ options }) => options)
    .filter(({ isSelected }) => isSelected)
    .sort((one, other) => chosenAt(one) - chosenAt(other));
}

function chosenAt({ whenSelected }: Option): number {
  return whenSelected?.getTime() ?? 0;
}

/** The names of the options. For groups, those of all their options and of everything below them. */
export function optionNames(entries: (OptionGroup | { name: string })[]): string {
  return entries.flatMap(namesOf).join(', ');
}

function namesOf(entry: OptionGroup | { name: string }): string[] {
  if (!('options' in entry)) return [entry.name];
  return entry.options.flatMap(({ name, optionGroups }) => [name, ...optionGroups.flatMap(namesOf)]);
}
