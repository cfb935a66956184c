/*
 * Checks which period todaysPickup picks, with every time pinned to the restaurant's offset while
 * the device's time zone changes. The same cases must pass in all three zones, so the answer can't
 * depend on the device's calendar day.
 */
import { todaysPickup } from './pickup-window';

/** The restaurant's time, five hours behind UTC. */
const at = (time: string) => new Date(`2026-03-${time}-05:00`);
const day = (date: number, opening: string, closing: string) => ({
  start: at(`${date}T${opening}`),
  end: at(`${date}T${closing}`),
});
const lunch = day(10, '11:00', '14:00');
const dinner = day(10, '17:00', '21:00');
const tomorrow = day(11, '11:00', '14:00');
const nextWeek = day(17, '11:00', '14:00');
const lateNight = { start: at('09T18:00'), end: at('10T02:00') };

describe.each(['Pacific/Honolulu', 'America/New_York', 'Asia/Tokyo'])('on a device in %s', (zone) => {
  beforeEach(() => void vi.stubEnv('TZ', zone));
  afterEach(() => void vi.unstubAllEnvs());

  // At 21:00 dinner is over, because an end is exclusive, and the answer is lunch. In Tokyo that
  // moment is already 11:00 on the 11th, so going by the device's day would pick tomorrow.
  it.each([
    ['the period under way', [lunch, dinner], '10T17:00', dinner],
    ['between two periods, the next', [lunch, dinner], '10T15:30', dinner],
    ['after the last period, the first', [lunch, dinner, tomorrow], '10T21:00', lunch],
    ['after midnight, the night before', [lateNight, lunch], '10T01:00', lateNight],
    ['closed today, open tomorrow', [tomorrow], '10T12:00', null],
    ['closed today, open on the same weekday next week', [nextWeek], '10T12:00', null],
    ['read without hours', null, '10T12:00', null],
  ])('%s', (_, pickupHours, now, expected) => {
    // toBe compares identity: the function has to return the very object from the list, not a
    // copy.
    expect(todaysPickup({ pickupHours, utcOffset: '-5' }, at(now))).toBe(expected);
  });
});
