/*
 * Checks the dropdown by itself, with a group of two cheeses of which Goat is chosen. The entry
 * "None" must appear only if the group has no minimum, and the clicks are collected by name
 * instead of being applied to records.
 */
import { TestBed } from '@angular/core/testing';
import { Option, OptionGroup } from '@app/records/product';
import { DropdownSelectorComponent } from './dropdown-selector.component';

it.each([
  ['what nobody has to choose can be taken off', 0, ['None', 'Blue', 'Goat']],
  ['what is needed can only be replaced', 1, ['Blue', 'Goat']],
])('%s', async (_case, minRequired, expected) => {
  const options = ['Blue', 'Goat'].map(
    (name) => ({ optionID: name, name, isSelected: name === 'Goat' }) as Option,
  );
  const fixture = TestBed.createComponent(DropdownSelectorComponent);
  fixture.componentRef.setInput('optionGroup', { name: 'Cheese', minRequired, options } as OptionGroup);
  const clicked: string[] = [];
  fixture.componentInstance.optionClick.subscribe(({ name }) => clicked.push(name));
  await fixture.whenStable();

  const list = (fixture.nativeElement as HTMLElement).querySelector('select')!;
  expect([...list.options].map(({ text }) => text)).toEqual(expected);
  expect(list.selectedOptions[0].text).toBe('Goat');
  list.selectedIndex = 0;
  // Setting selectedIndex from code fires no event, so the change has to be dispatched by hand.
  list.dispatchEvent(new Event('change'));
  expect(clicked).toEqual([minRequired ? 'Blue' : 'Goat']);
});
