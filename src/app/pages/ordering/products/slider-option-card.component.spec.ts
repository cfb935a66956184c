/*
 * Checks how many heats the slider card offers for a sauce and which label ends its scale,
 * depending on the number of options and on how many of them are needed.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Option } from '@app/records/product';
import { SliderOptionCardComponent } from './slider-option-card.component';

const option = (name: string, more: Partial<Option> = {}) =>
  ({ optionID: name, name, optionGroups: [], ...more }) as Partial<Option> as Option;

it.each([
  [3, 0, '3', 'Hot'],
  [6, 1, '5', 'Atomic'],
  // The slider chooses a single one.
  [3, 2, undefined, undefined],
])('of %i heats, %i of them needed, offers %s, up to "%s"', async (count, minRequired, offered, hottest) => {
  // The options are named by numbers, so labels such as "Hot" can't come from them. Of six options
  // the slider offers five, and the chosen sixth has no place.
  const options = Array.from({ length: count }, (_, index) => option(`${index + 1}`));
  // The last one is chosen, even if it has no place on the slider.
  options[count - 1].isSelected = true;
  const sauce = option('Buffalo', {
    isSelected: true,
    optionGroups: [{ options, minRequired }] as Option['optionGroups'],
  });
  const fixture = TestBed.createComponent(SliderOptionCardComponent, {
    bindings: [inputBinding('option', () => sauce)],
  });
  await fixture.whenStable();
  const card = fixture.nativeElement as HTMLElement;
  // Where two heats are needed there is no slider, so both lookups give undefined.
  expect(card.querySelector('input')?.max).toBe(offered);
  expect(card.querySelector('.labels')?.lastElementChild?.textContent).toBe(hottest);
});
