/*
 * Runs the child option selector together with the real click rules, so that a pick in its list or
 * a press goes the whole way to the option records. The show function builds the group, connects
 * optionClick to clickOption and hands back the drawn controls along with readers for the current
 * state. One table of cases picks from lists of four options, the other checks which groups appear
 * as buttons.
 */
import { TestBed } from '@angular/core/testing';
import { Option, OptionGroup } from '@app/records/product';
import { letScreensFollow } from '@app/pages/ordering/customize/rules/live-choices';
import { clickOption } from '@app/pages/ordering/customize/rules/option-click';
import { ChildOptionSelectorComponent } from './child-option-selector.component';

const option = (name: string) => ({ optionID: name, name, optionGroups: [] as OptionGroup[] }) as Option;
const [blue, brie, feta, goat] = ['Blue', 'Brie', 'Feta', 'Goat'].map(option);
/**
 * Selected means left on the product here. The list therefore offers this option as "No Onions"
 * and treats it as picked only while isSelected is false.
 */
const onions = { ...option('Onions'), orderName: 'No Onions', isInverted: true };

/** Opens a choice of cheese below an option. Goat cheese is chosen, and onions come with the product. */
async function show(choices: Option[], more: Partial<OptionGroup>) {
  // The copies keep one case from marking the options of the next, and includes compares with the
  // shared originals, so it has to run on them and not on the copies.
  const options = choices.map((each) => ({ ...each, isSelected: [goat, onions].includes(each) }));
  const group = { displayType: 'button-group', name: 'Cheese', ...more, options } as OptionGroup;
  letScreensFollow([group]);
  const fixture = TestBed.createComponent(ChildOptionSelectorComponent);
  fixture.componentRef.setInput('optionGroup', group);
  const product = { optionGroups: [group] };
  fixture.componentInstance.optionClick.subscribe((each) => clickOption({ option: each }, product));
  await fixture.whenStable();
  const card = fixture.nativeElement as HTMLElement;
  // The button texts are read once, after the first drawing, while marked and drawn are functions
  // because the cases call them after each change. The list is null when the group appears as
  // buttons.
  return {
    buttons: [...card.querySelectorAll('button')].map(({ textContent }) => textContent.trim()),
    list: card.querySelector('select')!,
    marked: () => options.filter(({ isSelected }) => isSelected).map(({ name }) => name),
    drawn: () => fixture.whenStable(),
  };
}

const few = [blue, brie, feta, goat];
const mixed = [blue, brie, onions, goat];

it.each<[string, Option[], Partial<OptionGroup>, string, string[]]>([
  ['takes off what nobody has to choose', few, { minRequired: 0 }, 'None', []],
  ['replaces what is needed', few, { minRequired: 1, maxAllowed: 1 }, 'Blue', ['Blue']],
  ['replaces its choice where several are allowed', few, { minRequired: 1, maxAllowed: 3 }, 'Blue', ['Blue']],
  ['takes as many as are needed', few, { minRequired: 2, maxAllowed: 2 }, 'Blue', ['Blue', 'Goat']],
  ['leaves on what comes with the product', mixed, { minRequired: 0 }, 'Blue', ['Blue', 'Onions']],
  ['takes that off by its own name, and puts it back', mixed, {}, 'No Onions, Blue', ['Blue', 'Onions']],
])('a longer list %s', async (_case, choices, more, picks, expected) => {
  const { list, marked, drawn } = await show(choices, more);
  const texts = () => [...list.options].map(({ text }) => text);
  expect(texts()[0]).toBe(more.minRequired ? 'Blue' : 'None');
  expect(list.selectedOptions[0].text).toBe('Goat');
  // For "No Onions, Blue", the first pick deselects Onions and Goat goes too. The second selects
  // Blue and clicks Onions again, which puts them back, so Blue and Onions are marked at the end.
  for (const pick of picks.split(', ')) {
    list.selectedIndex = texts().indexOf(pick);
    list.dispatchEvent(new Event('change'));
    await drawn();
  }
  expect(marked()).toEqual(expected);
});

// Goat is in none of these groups, so nothing is chosen at the start. A single Blue is offered
// with a minimum of 1, but with a minimum of 0 no button is drawn.
it.each([
  ['several choices', [blue, brie, feta], 0, ['Blue', 'Brie', 'Feta']],
  ['the only one left of a choice that has to be made', [blue], 1, ['Blue']],
  ['no single choice otherwise', [blue], 0, []],
])('buttons offer %s', async (_case, choices, minRequired, expected) => {
  expect((await show(choices, { minRequired })).buttons).toEqual(expected);
});
