/*
 * Gives the desktop list 45 restaurants and moves the focus between cards, to check that only the
 * last card brings more.
 */
import { TestBed } from '@angular/core/testing';
import { Location } from '@app/records/location';
import { startApp } from '@testing/start-app';
import { DesktopLocationListComponent } from './desktop-location-list.component';

it('shows more restaurants to guests who reach the last one with the keyboard', async () => {
  await startApp();
  const fixture = TestBed.createComponent(DesktopLocationListComponent);
  const restaurants = Array.from({ length: 45 }, (_, id) => ({ locationID: `${id}`, isPrivate: false }));
  fixture.componentRef.setInput('sortedLocations', restaurants as Location[]);
  await fixture.whenStable();
  const cards = () => (fixture.nativeElement as HTMLElement).querySelectorAll('li');

  const counts = [cards().length];
  for (const place of [5, -1, -1, -1, -1]) {
    [...cards()].at(place)!.dispatchEvent(new Event('focusin', { bubbles: true }));
    await fixture.whenStable();
    counts.push(cards().length);
  }

  // The limit starts at 20, as the list isn't scrolled. The sixth card leaves it there; each last
  // card adds 10. At limits of 50 and 60 there are still only 45 cards.
  expect(counts).toEqual([20, 20, 30, 40, 45, 45]);
});
