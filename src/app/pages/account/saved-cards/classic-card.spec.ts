/*
 * Checks the minute before and the moment at which an April card expires, along with the buttons
 * that the tile then offers.
 */
import { TestBed } from '@angular/core/testing';
import { SavedCard } from '@app/records/saved-card';
import { startApp } from '@testing/start-app';
import { ClassicCardComponent } from './classic-card.component';

// Months count from 0, so 3 is April and 4 is May. A card for 04/27 is valid on 30 April at 23:59
// and expired on 1 May at 0:00.
it.each([
  [new Date(2027, 3, 30, 23, 59), false],
  [new Date(2027, 4, 1), true],
])('shows at %s whether a card for April has expired', async (now, hasExpired) => {
  await startApp();
  // Only `Date` is faked, so real timers keep running. It has to come before the component is
  // created, because the tile takes its time once, at construction.
  vi.useFakeTimers({ toFake: ['Date'], now });
  const fixture = TestBed.createComponent(ClassicCardComponent);
  const card = {
    savedCardID: 1,
    description: 'Visa 4242',
    type: 'Visa',
    lastFourDigits: '4242',
    cardExpiration: new Date(2027, 3),
    isDefault: false,
    isRemovable: true,
  } satisfies SavedCard;
  fixture.componentRef.setInput('card', card);
  fixture.detectChanges();
  const tile: HTMLElement = fixture.nativeElement;
  expect(tile.textContent).toContain('04/27');
  expect(tile.classList.contains('expired')).toBe(hasExpired);
  // An expired card can't become the default.
  expect([...tile.querySelectorAll('button')].map(({ ariaLabel }) => ariaLabel?.split(' ')[0])).toEqual(
    hasExpired ? ['Delete'] : ['Select', 'Delete'],
  );
});
