import { TestBed } from '@angular/core/testing';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { checkoutProviders } from '../checkout.providers';
import { ReadyTimeSectionComponent } from './ready-time-section.component';
import { ReadyTimeService } from './ready-time.service';

it.each([
  ['brinworth', '104', true],
  ['brinworth-itwercs', '104', false],
  ['brinworth-tastyigniter', '104', false],
  // Takes no orders ahead.
  ['solmasa', '304', false],
])('says at %s that a restaurant is closed, and offers another day only if there is one', async (...row) => {
  const [brand, locationID, hasDays] = row;
  const app = await startApp({ brand, providers: [menuPageProviders, checkoutProviders] });
  await startOrder(app, { locationID });
  const section = TestBed.createComponent(ReadyTimeSectionComponent);
  section.detectChanges();
  await app.settled();
  section.detectChanges();

  const text: string = section.nativeElement.textContent;
  expect(text).toContain('Restaurant is Currently Closed');
  const offers = ['You can still schedule', 'Schedule Ahead', 'Select a Time', 'Times are shown'];
  expect(offers.map((offer) => text.includes(offer))).toEqual(offers.map(() => hasDays));
  expect(text).not.toContain('Ready at');
  expect(!!app.inject(ReadyTimeService).promisedTime()).toBe(hasDays);
});
