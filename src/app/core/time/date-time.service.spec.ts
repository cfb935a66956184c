/*
 * Checks the entries of the date and time pickers against a fixed clock. Each test builds its
 * service with openAt, which sets the time and gives the service an order for a restaurant that is
 * open from 10 AM to 10 PM. The expected lists start with the prompt that precedes the real
 * choices.
 */
import { HandoffType } from '@app/records/handoff-type';
import { Location, TimeFrame } from '@app/records/location';
import { Order } from '@app/records/order';
import { DateTimeService } from './date-time.service';

/** The 13th is a Friday. */
const friday = 13;
/**
 * Months count from 0, so 2 is March. The times are those of the device's own zone.
 */
const at = (day: number, hour: number, minute = 0) => new Date(2026, 2, day, hour, minute);
const open = (day: number): TimeFrame => ({ start: at(day, 10), end: at(day, 22) });

describe('DateTimeService', () => {
  function openAt(now: Date, order: Partial<Order> = {}) {
    vi.useFakeTimers({ now, toFake: ['Date'] });
    const service = new DateTimeService();
    // Thursday the 12th to Sunday the 15th. Thursday's period is there to be left out, as it began
    // before today.
    const location = { pickupHours: [-1, 0, 1, 2].map((days) => open(friday + days)) } as Location;
    // The overrides come last, so that a test can replace the handoff type or add a ready time.
    service.order = { handoffType: HandoffType.pickup, location, ...order } as Order;
    return service;
  }

  // Today needs a full slot of 15 minutes before 22:00 to be called "Today". At 21:50 it goes by
  // its weekday instead, and from 22:01 it is gone.
  it.each([
    ['while it is open', at(friday, 12), ['3/13 (Today)', '3/14 (Tomorrow)', '3/15 (Sunday)']],
    ['shortly before it closes', at(friday, 21, 50), ['3/13 (Friday)', '3/14 (Tomorrow)', '3/15 (Sunday)']],
    ['after it has closed', at(friday, 22, 1), ['3/14 (Tomorrow)', '3/15 (Sunday)']],
  ])('offers the days %s', (_case, now, days) => {
    expect(
      openAt(now)
        .getDates()
        .map(({ key }) => key),
    ).toEqual(['Select a date', ...days]);
  });

  it('offers no day for a handoff without hours', () => {
    // The location has only pickup hours, so delivery falls back to an empty list of periods.
    const service = openAt(at(friday, 12), { handoffType: HandoffType.delivery });
    expect(service.getDates()).toEqual([{ key: 'Select a date', value: null }]);
  });

  it('offers the times of a day, today’s from when the order can be ready', () => {
    // 21:20 rounds up to 21:30. The closing time of 22:00 is no choice itself, so 21:45 is the
    // last.
    const service = openAt(at(friday, 21), { earliestReadyTimestamp: at(friday, 21, 20) });
    expect(service.getTimes(open(friday))).toEqual([
      { key: 'Select a time', value: '' },
      { key: '9:30 PM', value: at(friday, 21, 30).toISOString() },
      { key: '9:45 PM', value: at(friday, 21, 45).toISOString() },
    ]);
    // Index 0 is the prompt. The ready time counts only for today, so another day starts when the
    // restaurant opens.
    expect(service.getTimes(open(friday + 1))[1].key).toBe('10:00 AM');
    expect(service.getTimes(null)).toEqual([]);
  });

  // From 23:50 the next slot is midnight, which no longer belongs to today. With no time left to
  // choose, the deadline becomes midnight itself.
  it.each([
    [at(friday, 23, 20), ['Select a time', '11:30 PM', '11:45 PM'], at(friday, 23, 45)],
    [at(friday, 23, 50), ['Select a time'], at(friday + 1, 0)],
  ])('closes a table’s group order today, seen from %s', (now, times, deadline) => {
    const service = openAt(now);
    expect(service.getTimesToday().map(({ key }) => key)).toEqual(times);
    expect(service.getTablesideDeadline()).toBe(deadline.toISOString());
  });
});
