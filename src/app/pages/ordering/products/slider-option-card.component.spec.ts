import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Option } from '@app/records/product';
import { SliderOptionCardComponent } from './slider-option-card.component';

const option = (name: string, more: Partial<Option> = {}) =>
  ({ optionID: name, name, optionGroups: [], ...more }) as Partial<Option> as Option;

it.each([
  [3, 3, 'Hot'],
  [6, 5, 'Atomic'],
])('of %i heats lets the guest choose %i, up to "%s"', async (count, offered, hottest) => {
  const options = Array.from({ length: count }, (_, index) => option(`${index + 1}`));
  // The last one is chosen, even if it has no place on the slider.
  options[count - 1].isSelected = true;
  const sauce = option('Buffalo', {
    isSelected: true,
    optionGroups: [{ options }] as Option['optionGroups'],
  });
  const fixture = TestBed.createComponent(SliderOptionCardComponent, {
    bindings: [inputBinding('option', () => sauce)],
  });
  await fixture.whenStable();
  const card = fixture.nativeElement as HTMLElement;
  expect(card.querySelector('input')?.max).toBe(`${offered}`);
  expect(card.querySelector('.labels')?.lastElementChild?.textContent).toBe(hottest);
});
