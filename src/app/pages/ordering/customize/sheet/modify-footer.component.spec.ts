/*
 * Renders the footer for one open group at a time, clicks its buttons in order and notes where
 * each click leads. The outputs write to one shared variable, which is read right after each
 * click.
 */
import { TestBed } from '@angular/core/testing';
import { Option, OptionGroup } from '@app/records/product';
import { ModifyFooterComponent } from './modify-footer.component';

/**
 * The default `maxAllowed` of 0 counts as several choices, since the footer only treats 1 as a
 * single choice.
 */
const group = (name: string, maxAllowed = 0) =>
  ({ name, maxAllowed, options: [{ name: `First of ${name}` }] }) as OptionGroup;

/**
 * This group is skipped as a step: from "Greens" the next one is "Sauces".
 */
const station = { ...group('Station'), hideOnEdit: true };
const groups = [group('Greens'), station, group('Sauces'), group('Nuts'), group('Bread', 1)];
const salad = { option: { name: 'Salad', optionGroups: groups } as Option, optionGroup: group('Sides') };

/**
 * Without "Bread", "Nuts" is the last step, so its second button leads up to "Salad" itself.
 */
const short = { ...salad, option: { ...salad.option, optionGroups: groups.slice(0, 4) } };

/** The place to which each button leads, from a level below an option of this group. */
it.each<[string, OptionGroup, typeof salad | undefined, string[]]>([
  ['the first of several groups', groups[0], salad, ['Cancel: back, undone', 'Sauces: First of Sauces']],
  ['a group in between', groups[2], salad, ['Previous: First of Greens', 'Nuts: First of Nuts']],
  ['the last of them', groups[3], short, ['Previous: First of Sauces', 'Done: Salad']],
  ['a group of one choice', groups[4], salad, ['Save Choices: back']],
  ['a group of the product', salad.optionGroup, undefined, ['Cancel: back, undone', 'Done: back']],
])('leads on from %s', async (_case, parentOptionGroup, parentStack, expected) => {
  const fixture = TestBed.createComponent(ModifyFooterComponent);
  const inputs = { product: { name: 'Bowl' }, quantity: 1, parentOptionGroup, parentStack };
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  await fixture.whenStable();

  // Outputs emit synchronously, so each click has set this before the text is built.
  let target = '';
  const { instance } = fixture.componentRef;
  instance.continueClick.subscribe(() => (target = 'back'));
  instance.cancelClick.subscribe(() => (target = 'back, undone'));
  instance.goToGroup.subscribe(({ option }) => (target = option.name));
  const buttons = [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
  // Nothing here reacts to `goToGroup`, so the inputs stay the same and the second button is tried
  // from the same group as the first.
  const ways = buttons.map((button) => {
    button.click();
    return `${button.textContent.trim()}: ${target}`;
  });
  expect(ways).toEqual(expected);
});
