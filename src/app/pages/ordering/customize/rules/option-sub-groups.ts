import { Option, OptionGroup } from '@app/records/product';

/** An ingredient that the restaurant sells as several options, such as "Light Onions" and "Extra Onions". */
export interface OptionSubGroup {
  /** A name such as "Onions". */
  name: string;
  type: 'button-group' | 'half-and-half';
  subOptions: SubOption[];
}

export interface SubOption {
  /** A name such as "Light". */
  name: string;
  option: Option;
}

type Fix = [word: string, place: 'before' | 'after', type: OptionSubGroup['type']];

/** The first match counts. */
const fixes: Fix[] = [
  [' - Whole Pie', 'after', 'half-and-half'],
  [' - Left Half', 'after', 'half-and-half'],
  [' - Right Half', 'after', 'half-and-half'],
  [' - Extra', 'after', 'button-group'],
  [' - Remove', 'after', 'half-and-half'],
  [' - Remove Left Half', 'after', 'half-and-half'],
  [' - Remove Right Half', 'after', 'half-and-half'],
  ['Light ', 'before', 'button-group'],
  ['Regular ', 'before', 'button-group'],
  ['Extra ', 'before', 'button-group'],
];

/**
 * Finds the ingredients of a group that is shown as buttons. Options whose names contain no variant are left
 * out.
 */
export function generateSubgroups({ displayType, options }: OptionGroup): OptionSubGroup[] {
  const subGroups: OptionSubGroup[] = [];
  if (displayType !== 'button-group') return subGroups;
  for (const option of options) {
    const fix = fixes.find((each) => fits(option, each));
    if (!fix) continue;
    const name = withoutFix(option, fix);
    const subOption = { name: fix[0].replace(' - ', '').trim(), option };
    const subGroup = subGroups.find((each) => each.name === name);
    if (subGroup) subGroup.subOptions.push(subOption);
    else subGroups.push({ name, type: fix[2], subOptions: [subOption] });
  }
  return subGroups;
}

function fits({ name }: Option, [word, place]: Fix): boolean {
  const [text, part] = [name.toLowerCase(), word.toLowerCase()];
  return place === 'after' ? text.endsWith(part) : text.startsWith(part);
}

/**
 * The space before a dash stays, so that "Ham - Extra" and "Light Ham" don't count as the same ingredient.
 */
function withoutFix({ name }: Option, [word, place]: Fix): string {
  return place === 'after' ? name.slice(0, 1 - word.length) : name.slice(word.length);
}
