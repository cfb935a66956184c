/*
 * Checks what the ready-time section shows once it has been rendered in a started app. Each test
 * starts an order before it creates the component, because the component's computed values read
 * the order without a null check. Creating the component or injecting `ReadyTimeService` also
 * starts the loading of days and times, so the tests wait for `app.settled()` before they look at
 * the result. Where text is read after that wait, a further `detectChanges()` brings the loaded
 * values into the page.
 */
import { TestBed } from '@angular/core/testing';
import { StartOrderForDelivery } from '@app/actions/order.actions';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { HandoffType } from '@app/records/handoff-type';
import { answerNext } from '@testing/answer-next';
import { home, riverside, run, startOrder } from '@testing/orders';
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
  // Comparing lists demands that all four texts appear or that none does. A failure also shows
  // which one differs.
  expect(offers.map((offer) => text.includes(offer))).toEqual(offers.map(() => hasDays));
  expect(text).not.toContain('Ready at');
  // Otherwise the restaurant's card would promise that guests can order ahead.
  expect(app.store.snapshot.order.order!.location.supportsAdvancedOrders).toBe(hasDays);
  // Where no orders are taken ahead, `hasNoChoice()` is true for a closed restaurant, so
  // `promisedTime()` is null.
  expect(!!app.inject(ReadyTimeService).promisedTime()).toBe(hasDays);
});

it('offers as soon as possible also when nothing later is left today', async () => {
  // Has to come before the component is created, as that already asks for the times.
  await answerNext({ call: 'GET .*availabletimes', status: 200, body: { times: [] } });
  const app = await startApp({ providers: [menuPageProviders, checkoutProviders] });
  // Where it is almost midnight, the earliest time is tomorrow's.
  await startOrder(app, { locationID: new Date().getUTCHours() < 6 ? '108' : riverside });
  const section = TestBed.createComponent(ReadyTimeSectionComponent);
  section.detectChanges();
  await app.settled();
  section.detectChanges();
  const text: string = section.nativeElement.textContent;
  expect([text.includes('ASAP'), text.includes('no more times')]).toEqual([true, false]);
});

it('asks for no other day where nothing can be planned, also just before midnight', async () => {
  const app = await startApp({ providers: [menuPageProviders, checkoutProviders] });
  await startOrder(app);
  await run(app, new StartOrderForDelivery('107', HandoffType.delivery, home));
  app.inject(ReadyTimeService);
  await app.settled();
  // As if the order were ready tomorrow.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - 86_400_000 });
  // Only the date went back by 24 hours. The service had loaded under the real one, so the order's
  // time now lies a day ahead.
  const section = TestBed.createComponent(ReadyTimeSectionComponent);
  section.detectChanges();
  const text: string = section.nativeElement.textContent;
  expect([text.includes('Ready at'), text.includes('another day')]).toEqual([true, false]);
});

it('shows the times of now when the guest comes back to a page that was put aside', async () => {
  const app = await startApp({ providers: [menuPageProviders, checkoutProviders] });
  await startOrder(app);
  const section = TestBed.createComponent(ReadyTimeSectionComponent);
  section.detectChanges();
  await app.settled();
  const readyTime = app.inject(ReadyTimeService);
  const former = readyTime.availableTimes();
  // The steps add up, because `Date.now()` is already the faked time on the second call: 1 and
  // then 60 minutes make 61.
  const comeBack = async (minutes: number) => {
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + minutes * 60_000 });
    document.dispatchEvent(new Event('visibilitychange'));
    await app.settled();
  };
  // Within five minutes of the last loading `keepUp()` returns at once, so even the array is the
  // same one.
  await comeBack(1);
  expect(readyTime.availableTimes()).toBe(former);
  await comeBack(60);
  expect(readyTime.availableTimes()).not.toBe(former);
});
