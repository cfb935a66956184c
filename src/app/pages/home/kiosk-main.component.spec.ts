import { TestBed } from '@angular/core/testing';
import { startApp } from '@testing/start-app';
import { KioskMainComponent } from './kiosk-main.component';

it.each([
  ['eat there or take it along', 'brinworth', '101', ['Takeout', 'Dine In']],
  ['only take it along', 'solmasa', '302', ['Takeout']],
  ['do neither, as far as the kiosk knows', 'brinworth', '107', ['Takeout', 'Dine In']],
])('offers what the restaurant does, where guests can %s', async (_, brand, location, expected) => {
  const app = await startApp({ brand, path: `/?mode=kiosk&location=${location}` });
  const page = TestBed.createComponent(KioskMainComponent);
  const buttons = () => [...page.nativeElement.querySelectorAll('button')] as HTMLElement[];
  page.detectChanges();
  buttons()[0].click();
  await app.settled();
  page.detectChanges();
  expect(buttons().map(({ textContent }) => textContent!.trim())).toEqual(expected);
});
