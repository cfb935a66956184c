import type { OptionFacts, OptionGroupFacts, OptionQuantities } from '../brand';

/** Name, price in cents, and further fields. The options' ids follow from that of their group. */
type Row = [name: string, priceCents?: number, more?: Omit<OptionFacts, 'id' | 'name' | 'priceCents'>];

const toOptions = (groupID: number, rows: Row[]): OptionFacts[] =>
  rows.map(([name, priceCents = 0, more], index) => ({
    id: groupID * 100 + index + 1,
    name,
    priceCents,
    ...more,
  }));

/** The guest has to choose exactly one option. */
export function chooseOne(id: number, name: string, ...rows: Row[]): OptionGroupFacts {
  return { id, name, isRequired: true, min: 1, max: 1, options: toOptions(id, rows) };
}

/** The guest can choose any number of options up to `max`; 0 means no limit. */
export function chooseUpTo(max: number, id: number, name: string, ...rows: Row[]): OptionGroupFacts {
  return { id, name, isRequired: false, min: 0, max, options: toOptions(id, rows) };
}

/** The guest has to choose exactly this many different options. */
export function chooseExactly(count: number, id: number, name: string, ...rows: Row[]): OptionGroupFacts {
  return { id, name, isRequired: false, min: count, max: count, options: toOptions(id, rows) };
}

/** The guest can take an option several times, such as twelve tacos in any mix. */
export function chooseAmounts(
  quantities: OptionQuantities,
  id: number,
  name: string,
  ...rows: Row[]
): OptionGroupFacts {
  const min = quantities.minTotal > 0 ? 1 : 0;
  return { id, name, isRequired: false, min, max: rows.length, quantities, options: toOptions(id, rows) };
}

/** The options of another group once more. */
export function chooseAgain(id: number, name: string, group: OptionGroupFacts): OptionGroupFacts {
  const options = group.options.map((option, index) => ({
    ...option,
    id: id * 100 + index + 1,
    itemID: option.id,
  }));
  return { ...group, id, name, options };
}

/**
 * Ingredients that the guest can leave out. Elsewhere, an option's name may begin with "No" only where guests have to
 * choose, or choose one of several.
 */
export function leaveOut(id: number, ...ingredients: string[]): OptionGroupFacts {
  const rows = ingredients.map((ingredient): Row => [`No ${ingredient}`]);
  return chooseUpTo(0, id, 'Comes with', ...rows);
}

/** `amounts` are keys of groups that open below each half. */
type Topping = [name: string, priceCents: number, amounts?: string[]];

/** Toppings for the left half, the right half or all of a flatbread. A half costs half the price. */
export function halfAndHalf(id: number, name: string, toppings: Topping[]) {
  const rows = toppings.flatMap(([topping, priceCents, optionGroups]): Row[] => [
    [`${topping} - Left`, Math.round(priceCents / 2), { optionGroups }],
    [`${topping} - Whole`, priceCents, { optionGroups }],
    [`${topping} - Right`, Math.round(priceCents / 2), { optionGroups }],
  ]);
  return chooseUpTo(0, id, name, ...rows);
}

/** The same toppings as other vendors list them: the place first, with the toppings below it. */
export function halfAndHalfByPlace(
  key: string,
  id: number,
  name: string,
  toppings: Topping[],
): Record<string, OptionGroupFacts> {
  const groups: Record<string, OptionGroupFacts> = {};
  const places = (['left', 'whole', 'right'] as const).map((place, index): Row => {
    const part = place === 'whole' ? 1 : 0.5;
    const rows = toppings.map(([topping, priceCents, optionGroups]): Row => [
      topping,
      Math.round(priceCents * part),
      { optionGroups },
    ]);
    const toppingsKey = `${key}-${place}`;
    groups[toppingsKey] = chooseUpTo(0, id + 1 + index, name, ...rows);
    return [place[0].toUpperCase() + place.slice(1), 0, { place, optionGroups: [toppingsKey] }];
  });
  return { ...groups, [key]: chooseUpTo(0, id, name, ...places) };
}
