import { Option, OptionGroup } from '@app/records/product';

/** The heat levels of sauces. The menu's options have the same names in the same order. */
export const heatLevels = [
  { label: 'Mild', color: '#1C8A5A' },
  { label: 'Medium', color: '#FBB021' },
  { label: 'Hot', color: '#F68838' },
  { label: 'Xtra Hot', color: '#EE3E32' },
  { label: 'Atomic', color: '#710002' },
];

/** The group from which the slider chooses: the first one, unless a single choice isn't enough there. */
export function heatsOf({ optionGroups: [group] }: Option): OptionGroup | null {
  return !group || group.minRequired > 1 ? null : group;
}

/** The number of flames for sauces with a fixed heat, found by words in their names. */
const flames: [words: string[], count: number][] = [
  [['Ghost Pepper'], 5],
  [['Korean'], 4],
  [['Habanero', 'Nashville'], 3],
  [['Thai', 'Cajun', 'Blueberry'], 2],
  [['Teriyaki', 'Lemon Pepper'], 1],
];

/** If the name contains words of several rows, each adds a line of flames. */
export function flamesOf(name: string): number[] {
  return flames.filter(([words]) => words.some((word) => name.includes(word))).map(([, count]) => count);
}
