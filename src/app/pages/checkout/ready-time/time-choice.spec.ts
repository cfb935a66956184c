import { Order } from '@app/integrations/records/order';
import { canBeAsap, plannedTimes, shownEntries } from './time-choice';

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

it.each<[string, object, Date, Date, boolean]>([
  ['an open restaurant', {}, at('16:30'), noonInColumbus, true],
  ['a closed one', { isOpen: false }, at('16:30'), noonInColumbus, false],
  ['one that only plans ahead', { supportsAsapOrders: false }, at('16:30'), noonInColumbus, false],
  ['one that begins tomorrow', {}, new Date('2026-03-15T15:00Z'), noonInColumbus, false],
  ['another day', {}, at('16:30'), new Date('2026-03-15T04:00Z'), false],
])('as soon as possible at %s: %s', (_case, location, earliest, day, isOffered) => {
  expect(canBeAsap(basket(location, earliest), day)).toBe(isOffered);
});

it('offers the times after the earliest one to those who plan ahead', () => {
  const times = [at('16:30'), at('16:45'), at('17:00')];
  expect(plannedTimes(basket({}, at('16:30:40')), times)).toEqual(times.slice(1));
  expect(plannedTimes(basket({ supportsAdvancedOrders: false }), times)).toEqual([]);
});

it.each([
  [1300, -1, 8],
  [1000, -1, 6],
  [500, -1, 4],
  [500, 3, 4],
  [500, 4, 9],
])('a window of %d px, with number %d chosen, begins with %d of 9', (width, chosen, count) => {
  const entries = Array.from({ length: 9 }, (_, i) => i);
  expect(shownEntries(entries, false, chosen, width)).toHaveLength(count);
  expect(shownEntries(entries, true, chosen, width)).toHaveLength(9);
});
