/*
 * Renders the card for a "Patty" option with one group below it and compares the texts of its
 * buttons, to check when an "Edit" button appears.
 */
import { TestBed } from '@angular/core/testing';
import { Option, OptionGroup } from '@app/records/product';
import { IngredientCardComponent } from './ingredient-card.component';

const option = (name: string, optionGroups: OptionGroup[] = []) =>
  ({ name, optionGroups, hasChildren: optionGroups.length > 0 }) as Option;

// Four choices exceed the three that fit on the card, and a quantity up to 4 makes even one choice
// too much for it.
it.each<[string, Partial<OptionGroup>, string[]]>([
  ['four choices', {}, ['Patty', 'Edit']],
  ['hidden ones', { hideOnEdit: true }, ['Patty']],
  ['amounts of a single one', { options: [option('Grill')], maxChoiceQuantity: 4 }, ['Patty', 'Edit']],
])('leads on to what can be chosen below the option: %s', async (_, group, expected) => {
  const options = ['Fire', 'Grill', 'Pan', 'Oven'].map((name) => option(name));
  // `group` is spread last, so the third row's single option replaces the four.
  const station = { minRequired: 1, options, ...group } as OptionGroup;
  const fixture = TestBed.createComponent(IngredientCardComponent);
  fixture.componentRef.setInput('option', option('Patty', [station]));
  fixture.componentRef.setInput('optionGroup', { maxAllowed: 1, options: [] });
  await fixture.whenStable();
  const buttons = (fixture.nativeElement as HTMLElement).querySelectorAll('button');
  expect([...buttons].map(({ textContent }) => textContent.trim())).toEqual(expected);
});
