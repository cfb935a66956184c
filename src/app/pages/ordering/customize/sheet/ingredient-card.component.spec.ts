import { TestBed } from '@angular/core/testing';
import { Option, OptionGroup } from '@app/records/product';
import { IngredientCardComponent } from './ingredient-card.component';

const option = (name: string, optionGroups: OptionGroup[] = []) =>
  ({ name, optionGroups, hasChildren: optionGroups.length > 0 }) as Option;

it.each([
  [false, ['Patty', 'Edit']],
  [true, ['Patty']],
])('leads to the groups below the option, unless they are hidden (%s)', async (hideOnEdit, expected) => {
  const options = ['Fire', 'Grill', 'Pan', 'Oven'].map((name) => option(name));
  const station = { minRequired: 1, hideOnEdit, options } as OptionGroup;
  const fixture = TestBed.createComponent(IngredientCardComponent);
  fixture.componentRef.setInput('option', option('Patty', [station]));
  fixture.componentRef.setInput('optionGroup', { maxAllowed: 1, options: [] });
  await fixture.whenStable();
  const buttons = (fixture.nativeElement as HTMLElement).querySelectorAll('button');
  expect([...buttons].map(({ textContent }) => textContent.trim())).toEqual(expected);
});
