/*
 * Checks when a card without a picture shows the option's name in its place. The card under test
 * is Corn, the second of two options, and only the picture of its neighbour Slaw differs between
 * the cases.
 */
import { TestBed } from '@angular/core/testing';
import { Option, OptionGroup } from '@app/records/product';
import { OptionCardComponent } from './option-card.component';

it.each([
  ['has its name in place of a missing picture', ['slaw.svg', ''], 'Corn'],
  ['stays low if no other has a picture', ['', ''], undefined],
])('an option %s', async (_case, pictures, expected) => {
  const options = pictures.map(
    (thumbnailImageURL, index) =>
      ({ name: ['Slaw', 'Corn'][index], thumbnailImageURL, optionGroups: [] as OptionGroup[] }) as Option,
  );
  const fixture = TestBed.createComponent(OptionCardComponent);
  fixture.componentRef.setInput('option', options[1]);
  fixture.componentRef.setInput('optionGroup', { options } as OptionGroup);
  await fixture.whenStable();
  const card: HTMLElement = fixture.nativeElement;
  // Without a placeholder the query finds nothing and the result is undefined.
  expect(card.querySelector('.no-image')?.textContent).toBe(expected);
});
