/*
 * Checks the times at which an order can be ready, and how the vendor's times are read. Most cases
 * call the time functions directly, with a made-up restaurant five hours behind UTC and a clock
 * frozen on or around Thursday, the 24th of December 2026. The last asynchronous ones start the
 * app and go through the provider, to see that a basket keeps or changes its time. Times in the
 * tables are written as day and time, such as 24T14:30.
 */
import { HandoffType } from '@app/records/handoff-type';
import { answerNext } from '@testing/answer-next';
import { home, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { firstValueFrom } from 'rxjs';
import { NovadineAPIService } from './novadine-api.service';
import { toLocation } from './novadine-location-mapping';
import { toOrder } from './novadine-order-mapping';
import { NovadineOrderReply } from './novadine-order-records';
import { NovadineProviderService } from './novadine-provider.service';
import { NovadineStore } from './novadine-store-records';
import { getASAPReadyTime, isOpenDuring, readyDays, readyTimesOn } from './novadine-ready-time';
import { toServiceTypeID } from './novadine-service-types';
import { fromOrderDateString, generateCalendars } from './novadine-time';

const weekdays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/** Five hours behind UTC. Pickups take 20 minutes. */
function store(hours: string, closedDay?: string): NovadineStore {
  // The same hours apply to each weekday but the closed one. Openings are looked up by
  // display_name, so leaving out a name closes that day.
  const [start_time, end_time] = hours.split('-');
  return {
    timezone_offset_mins: -300,
    services: [{ service_type_id: 2, lead_time: 20 }],
    hours: weekdays
      .filter((day) => day !== closedDay)
      .map((display_name, day) => ({ display_name, day_of_week: (day + 6) % 7, start_time, end_time })),
  } as NovadineStore;
}

/** A time on the restaurant's clock. The 24th of December 2026 is a Thursday. */
const at = (text: string) => new Date(`2026-12-${text}:00-05:00`);
/**
 * Shifts the time by five hours and reads it as UTC, so the result doesn't depend on the time zone
 * of the machine. 19:30 UTC on the 24th becomes 24T14:30.
 */
const clock = (time: Date) => new Date(time.getTime() - 5 * 3_600_000).toISOString().slice(8, 16);

// The expected time is now, or the next opening, plus 20 minutes of lead time and 10 more: 14:00
// gives 14:30, and 09:00 gives 11:30. An opening excludes its last minute mark, so at 01:00 the
// next one at 17:00 counts. Equal start and end times mean no opening at all, which leaves now as
// the base.
it.each([
  ['open', '11:00-21:00', '24T14:00', '24T14:30'],
  ['about to open', '11:00-21:00', '24T09:00', '24T11:30'],
  ['closed for today', '11:00-21:00', '24T22:00', '25T11:30'],
  ['closed tomorrow, too', '11:00-21:00', '24T22:00', '26T11:30', 'Friday'],
  ['open until after midnight', '17:00-01:00', '25T00:30', '25T01:00'],
  ['open through the night from Saturday to Sunday', '17:00-01:00', '27T00:30', '27T01:00'],
  ['closed again at night', '17:00-01:00', '25T01:00', '25T17:30'],
  ['never open', '00:00-00:00', '24T14:00', '24T14:30'],
])('has the earliest order ready when the restaurant is %s', (...row) => {
  // Only one row names a closed day. For the others it is undefined, and no weekday is left out.
  const [, hours, now, ready, closedDay] = row;
  vi.useFakeTimers({ toFake: ['Date'], now: at(now) });
  const pickup = toServiceTypeID(HandoffType.pickup);
  expect(clock(getASAPReadyTime(store(hours, closedDay), pickup))).toBe(ready);
});

// A slot has to be more than half an hour after now and after the opening, and more than half an
// hour before closing. Today at 14:00, that excludes 14:30 and 20:30 and leaves 14:45 to 20:15, 23
// slots. With 17:00-02:00, the day before adds 00:15 to 01:15, so 5 and 25 slots make 30.
it.each([
  ['today', '11:00-21:00', '24T12:00', 23, '24T14:45', '24T20:15'],
  ['another day', '11:00-21:00', '25T00:00', 35, '25T11:45', '25T20:15'],
  ['a day that begins before the last one ends', '17:00-02:00', '25T00:00', 30, '25T00:15', '25T23:45'],
  ['a restaurant that never closes', '00:00-23:59', '25T00:00', 95, '25T00:15', '25T23:45'],
  ['hours that are too short', '11:00-11:45', '25T00:00', 0, undefined, undefined],
])('offers quarters of an hour for %s', (_case, hours, day, count, first, last) => {
  vi.useFakeTimers({ toFake: ['Date'], now: at('24T14:00') });
  const times = readyTimesOn(at(day), store(hours)).map(clock);
  expect([times.length, times[0], times.at(-1)]).toEqual([count, first, last]);
});

// The vendor's is_open holds unless an opening or closing time has passed since readAt; then the
// hours decide. Being closed within opening hours ends the day, but closing at 01:00 doesn't, as
// that day still opens at 17:00. The last row needs the daily openings joined, or 23:59 would
// count as closing.
it.each([
  ['opens later', '11:00-21:00', false, '24T08:50', '24T09:00', false, '24T00:00'],
  ['has opened since it was asked', '11:00-21:00', false, '24T10:50', '24T11:00', true, '24T00:00'],
  ['is open', '11:00-21:00', true, '24T13:50', '24T14:00', true, '24T00:00'],
  ['takes no more orders', '11:00-21:00', false, '24T13:50', '24T14:00', false, '25T00:00'],
  ['has closed since it was asked', '11:00-21:00', true, '24T20:50', '24T21:00', false, '25T00:00'],
  ['has closed', '11:00-21:00', false, '24T21:50', '24T22:00', false, '25T00:00'],
  ['has closed after midnight', '17:00-01:00', true, '25T00:50', '25T01:00', false, '25T00:00'],
  ['never closes', '00:00-23:59', true, '24T23:50', '24T23:59', true, '24T00:00'],
])('offers today unless it is over: the restaurant %s', (...row) => {
  const [, hours, is_open, readAt, now, isOpen, first] = row;
  vi.useFakeTimers({ toFake: ['Date'], now: at(now) });
  const restaurant = { ...store(hours), is_open, readAt: at(readAt) };
  expect([toLocation(restaurant).isOpen, clock(readyDays(restaurant)[0])]).toEqual([isOpen, first]);
});

// The vendor's time is 14:20 in both rows. Only the charges differ: a balance of 1607 cents is an
// open basket, a balance of 0 a paid order.
it.each([
  ['moves on with a basket', 0, '24T14:35'],
  ['stays when the order is paid', 1607, '24T14:20'],
])('is a time that %s', (_case, paid_cents, ready) => {
  vi.useFakeTimers({ toFake: ['Date'], now: at('24T14:00') });
  const charges = { paid_cents, balance_cents: 1607 - paid_cents };
  const order = { service_type_id: 2, ready_time: '2026-12-24 14:20:00', charges };
  const { orderReadyTimestamp } = toOrder({ order } as NovadineOrderReply, store('11:00-21:00'), null, null);
  expect(clock(orderReadyTimestamp!)).toBe(ready);
});

// All texts name the same instant, 18:45 UTC. The last one is already the 25th in its own zone,
// yet has to come out as 24T13:45.
it.each([
  ['2026-12-24 13:45:00', '2026-12-24T13:45:00', '2026-12-24T13:45:00.250'],
  ['2026-12-24T18:45:00Z', '2026-12-24 18:45:00 UTC', 'Thu, 24 Dec 2026 18:45:00 GMT'],
  ['2026-12-24 13:45:00-05', '2026-12-24 13:45:00.250000-05:00', 'Thu, 24 Dec 2026 13:45:00 -0500'],
  ['2026-12-24 12:45:00 CST', '2026-12-24T19:45:00+0100', '2026-12-25 00:15+05:30'],
])('is read on the restaurant’s clock unless it names another one: %s', (...texts) => {
  const times = texts.map((text) => clock(fromOrderDateString(text, -300)));
  expect(times).toEqual(texts.map(() => '24T13:45'));
});

it.each([
  ['that the vendor suggests', null],
  ['of the restaurant’s hours, if nobody can read the vendor’s', 'soon'],
])('can be the one %s', async (_case, suggested_ready_time) => {
  const app = await startApp({ brand: 'brinworth-novadine' });
  const { orderID } = await startOrder(app);
  if (suggested_ready_time) {
    const reply = await firstValueFrom(app.inject(NovadineAPIService).getOrderDetails(orderID));
    const body = { ...reply, order: { ...reply.order, suggested_ready_time } };
    // Only the suggested time differs from the reply just read, so nothing else can change the
    // outcome.
    await answerNext({ call: `GET .*/orders/${orderID}$`, status: 200, body });
  }
  const { setTimePreferenceToASAP } = app.inject(NovadineProviderService);
  expect(await firstValueFrom(setTimePreferenceToASAP(orderID, null))).toMatchObject({ isASAP: true });
});

it('keeps the time that the guest has chosen when the order goes elsewhere', async () => {
  const app = await startApp({ brand: 'brinworth-novadine' });
  const { orderID } = await startOrder(app, { handoffType: HandoffType.delivery, address: home });
  const novadine = app.inject(NovadineProviderService);
  const neighbour = { ...home, address2: 'Apt 5' };
  const deliverElsewhere = () =>
    firstValueFrom(novadine.setDispatchOrDeliveryAddress(orderID, null, neighbour, HandoffType.delivery));

  // Rounded up to a full minute, then three hours on: 14:00:20 gives 17:01. The text form of an
  // order's time has no milliseconds, and the same time has to come back.
  const tonight = new Date(Math.ceil(Date.now() / 60_000) * 60_000 + 3 * 3_600_000);
  await firstValueFrom(novadine.setTimePreference(orderID, null, tonight));
  expect(await deliverElsewhere()).toMatchObject({ isASAP: false, orderReadyTimestamp: tonight });
  await firstValueFrom(novadine.setTimePreferenceToASAP(orderID, null));
  expect(await deliverElsewhere()).toMatchObject({ isASAP: true });
});

// Seven days with Friday closed make six openings, and the one after Thursday's is Saturday's.
// Each ends on the following day.
it('shows the opening times of the week ahead, beginning today', () => {
  vi.useFakeTimers({ toFake: ['Date'], now: at('24T14:00') });
  const { hours, timezone_offset_mins } = store('17:00-01:00', 'Friday');
  const week = generateCalendars(hours, timezone_offset_mins);
  expect(week).toHaveLength(6);
  expect(week[0]).toEqual({ start: at('24T17:00'), end: at('25T01:00') });
  expect(week[1]).toEqual({ start: at('26T17:00'), end: at('27T01:00') });
  // The opening of the 24th is still running on the 25th, one minute before it ends.
  expect(isOpenDuring(store('17:00-01:00'), at('25T00:59'))).toBe(true);
});
