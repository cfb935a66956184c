/*
 * Checks which period todaysPickup picks for a given moment. The times carry no offset, so they
 * are read in the device's zone, the same one the function uses to compare days.
 */
import { todaysPickup } from './pickup-window';

const day = (date: number, opening: string, closing: string) => ({
  start: new Date(`2026-03-${date}T${opening}`),
  end: new Date(`2026-03-${date}T${closing}`),
});
const lunch = day(10, '11:00', '14:00');
const dinner = day(10, '17:00', '21:00');
const nextWeek = day(17, '11:00', '14:00');
/**
 * Starts on the 9th, so at 01:00 on the 10th only the overlap can find it, not the day.
 */
const lateNight = { start: new Date('2026-03-09T18:00'), end: new Date('2026-03-10T02:00') };

it.each([
  ['the period under way', [lunch, dinner], '2026-03-10T17:00', dinner],
  ['between two periods, the first', [lunch, dinner], '2026-03-10T15:30', lunch],
  ['after midnight, the night before', [lateNight, lunch], '2026-03-10T01:00', lateNight],
  ['closed today, open on the same weekday next week', [nextWeek], '2026-03-10T12:00', null],
  ['read without hours', null, '2026-03-10T12:00', null],
])('%s', (_, hours, now, expected) => {
  expect(todaysPickup(hours, new Date(now))).toBe(expected);
});
