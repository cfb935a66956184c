/** How hot a sauce can be. The menu's options are named the same, in this order. */
export const heatLevels = [
  { label: 'Mild', color: '#1C8A5A' },
  { label: 'Medium', color: '#FBB021' },
  { label: 'Hot', color: '#F68838' },
  { label: 'Xtra Hot', color: '#EE3E32' },
  { label: 'Atomic', color: '#710002' },
];

/** The flames of sauces that come in one strength, by a word of their name. */
const flames: [words: string[], count: number][] = [
  [['Ghost Pepper'], 5],
  [['Korean'], 4],
  [['Habanero', 'Nashville'], 3],
  [['Thai', 'Cajun', 'Blueberry'], 2],
  [['Teriyaki', 'Lemon Pepper'], 1],
];

/** A name with words of several rows has a line of flames for each. */
export function flamesOf(name: string): number[] {
  return flames.filter(([words]) => words.some((word) => name.includes(word))).map(([, count]) => count);
}
