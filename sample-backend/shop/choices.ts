/*
 * Matches a flat list of option ids against the nested option groups of a product. `choose` walks
 * the groups, lets `chosenOptions` pick from each and `problemsOf` test the pick, and ticks off
 * what it has used. The result is a flat list again, in which `indent` tells the nesting.
 */
import type { Brand, OptionFacts, OptionGroupFacts, ProductFacts } from '../brand';
import type { Choice } from './basket';

export interface AskedChoice {
  optionID: number;
  quantity?: number;
}

/** The id by which some vendors know the option, whichever group it is in. */
export function itemOf({ id, itemID = id }: OptionFacts): number {
  // The fallback reads `id`, so `id` has to stand before `itemID` in the pattern.
  return itemID;
}

/**
 * Sorts the guest's choices in the menu's order. If a required choice is missing, the default is taken.
 * `problems` are messages for the guest.
 */
export function choose(
  brand: Brand,
  product: ProductFacts,
  asked: AskedChoice[],
): { choices: Choice[]; problems: string[] } {
  // If an option is asked for twice, the last quantity counts; a missing quantity is 1.
  const quantities = new Map(asked.map(({ optionID, quantity }) => [Number(optionID), quantity ?? 1]));
  const choices: Choice[] = [];
  const problems: string[] = [];

  // Goes depth first: an option at indent 0 is followed by the choices of its own groups at indent
  // 1, and only then by its next sibling. Groups below an option that isn't chosen are not
  // visited.
  const walk = (groups: string[], indent: number) => {
    for (const group of groups.map((key) => brand.optionGroups[key])) {
      const chosen = chosenOptions(group, quantities);
      problems.push(...problemsOf(group, chosen));
      for (const { option, quantity } of chosen) {
        // What is still in the map after the walk was matched by no group, for example a topping
        // whose parent option wasn't chosen. The check below relies on this.
        quantities.delete(option.id);
        choices.push({ option, quantity, indent });
        walk(option.optionGroups ?? [], indent + 1);
      }
    }
  };
  walk(product.optionGroups, 0);

  if (quantities.size) {
    problems.push(`${product.name} doesn't come with all of your choices. Please choose again.`);
  }
  return { choices, problems };
}

type ChosenOption = Omit<Choice, 'indent'>;

function chosenOptions(group: OptionGroupFacts, quantities: Map<number, number>): ChosenOption[] {
  const chosen = group.options.flatMap((option) => {
    const quantity = quantities.get(option.id) ?? 0;
    return quantity > 0 ? [{ option, quantity }] : [];
  });
  // The default steps in only if nothing was chosen from a required group. If the group has no
  // default, the list stays empty and `problemsOf` reports it when `min` is above 0.
  const usual = group.options.find(({ isDefault }) => isDefault);
  return chosen.length || !group.isRequired || !usual ? chosen : [{ option: usual, quantity: 1 }];
}

function problemsOf(group: OptionGroupFacts, chosen: ChosenOption[]): string[] {
  const { name, min, max, quantities } = group;
  // `min` and `max` count different options, while the total adds up their quantities: 2 of one
  // and 1 of another are two options with a total of 3.
  const total = chosen.reduce((sum, { quantity }) => sum + quantity, 0);

  if (chosen.length < min) {
    return [min === 1 ? `Please make a choice for "${name}".` : `Please make ${min} choices for "${name}".`];
  }
  if (max && chosen.length > max) {
    return [`Please make no more than ${max} choices for "${name}".`];
  }
  if (quantities && total < quantities.minTotal) {
    return [`Please choose ${quantities.minTotal} in total for "${name}".`];
  }
  if (quantities?.maxTotal && total > quantities.maxTotal) {
    return [`Please choose no more than ${quantities.maxTotal} in total for "${name}".`];
  }
  // Unless the group sets another limit, an option can be taken once. This step can give several
  // messages, one for each option above the limit.
  const maxEach = quantities?.maxEach ?? 1;
  return chosen
    .filter(({ quantity }) => quantity > maxEach)
    .map(
      ({ option }) =>
        `Please choose "${option.name}" no more than ${maxEach === 1 ? 'once' : `${maxEach} times`}.`,
    );
}
