/*
 * Tests the functions that decide which ready times are offered and how many buttons fit, using
 * small hand-made orders. A case names only the location facts it changes; the rest is an open
 * restaurant that takes both kinds of orders. The clock is set before each test because canBeAsap
 * compares with the current time.
 */
import { Order } from '@app/records/order';
import { canBeAsap, columnsOf, plannedTimes, shownChoices } from './time-choice';

/**
 * The Z makes these times UTC. With an offset of -4, the restaurant's clock shows 12:30 at 16:30.
 */
const at = (time: string) => new Date(`2026-03-14T${time}Z`);
const noonInColumbus = at('16:00');
const basket = (location: object, earliest = at('16:30')) =>
  ({
    location: {
      isOpen: true,
      supportsAsapOrders: true,
      supportsAdvancedOrders: true,
      utcOffset: '-4',
      ...location,
    },
    earliestReadyTimestamp: earliest,
  }) as Order;

beforeEach(() => vi.setSystemTime(noonInColumbus));
afterEach(() => vi.useRealTimers());

// The last case shows 04:00 UTC, which is midnight in Columbus, so the earliest time belongs to
// the day before.
it.each<[string, object, Date, Date, boolean]>([
  ['an open restaurant', {}, at('16:30'), noonInColumbus, true],
  ['a closed one', { isOpen: false }, at('16:30'), noonInColumbus, false],
  ['one that only plans ahead', { supportsAsapOrders: false }, at('16:30'), noonInColumbus, false],
  ['one that begins tomorrow', {}, new Date('2026-03-15T15:00Z'), noonInColumbus, false],
  ['another day', {}, at('16:30'), new Date('2026-03-15T04:00Z'), false],
])('as soon as possible at %s: %s', (_case, location, earliest, day, isOffered) => {
  expect(canBeAsap(basket(location, earliest), day)).toBe(isOffered);
});

it('leaves out the earliest time only where “as soon as possible” stands for it', () => {
  const times = [at('16:30'), at('16:45'), at('17:00')];
  const offered = (order: Order, slots = times, day = noonInColumbus) => plannedTimes(order, slots, day);
  // The 40 seconds don't matter, because times are compared by the minute.
  expect(offered(basket({}, at('16:30:40')))).toEqual(times.slice(1));
  expect(offered(basket({ isOpen: false }))).toEqual(times);
  expect(offered(basket({ supportsAsapOrders: false }))).toEqual(times);
  expect(offered(basket({ supportsAdvancedOrders: false }))).toEqual([]);
  const planned = { ...basket({}), orderReadyTimestamp: at('16:30') };
  expect(offered({ ...planned, isASAP: true })).toEqual(times.slice(1));
  expect(offered({ ...planned, isASAP: false })).toEqual(times);
  // The planned time comes from the order itself, so it needs no slot, but it shows only on its
  // own day.
  expect(offered({ ...planned, isASAP: false }, [])).toEqual([at('16:30')]);
  expect(offered({ ...planned, isASAP: false }, [], new Date('2026-03-15T15:00Z'))).toEqual([]);
});

// At 500 px, days get 2 columns and times 3, so two rows hold 4 and 6. A width of 390 is just
// below the limit for times.
it.each([
  [1300, 8, 8],
  [1000, 6, 6],
  [500, 4, 6],
  [390, 4, 4],
])('a window of %d px has room for %d days and %d times', (width, days, times) => {
  expect([columnsOf('days', width) * 2, columnsOf('times', width) * 2]).toEqual([days, times]);
});

// With 9 choices and number 8 chosen, the start is min(8, 9 - 8) = 1, which keeps all 8 places
// filled.
it.each([
  [8, -1, 0, 8, false],
  [9, -1, 0, 8, true],
  [9, 7, 0, 8, true],
  [9, 8, 1, 9, true],
  [30, 12, 12, 20, true],
])(
  'of %d choices with number %d chosen, those from %d to %d are shown',
  (count, chosen, from, to, hasMore) => {
    const choices = Array.from({ length: count }, (_, i) => ({ time: at('17:00'), isChosen: i === chosen }));
    expect(shownChoices(choices, false, 8)).toEqual({ shown: choices.slice(from, to), hasMore });
    expect(shownChoices(choices, true, 8)).toEqual({ shown: choices, hasMore });
  },
);
