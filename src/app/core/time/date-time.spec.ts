/*
 * Checks that DateTime reads the texts of vendors and the CMS, writes them back, and rounds and
 * compares times. The first tests use the device's clock. The later ones give an offset and run in
 * several time zones, where the moment and its texts have to come out the same whatever the
 * device's zone is.
 */
import { DateTime } from './date-time';

const at = (...[hour, minute, second = 0, ms = 0]: number[]) =>
  new Date(2026, 2, 14, hour, minute, second, ms);

describe('DateTime', () => {
  // Fixes today as the 14th, which "18:45:00" needs because it has no date of its own.
  beforeEach(() => void vi.useFakeTimers({ now: at(9, 0), toFake: ['Date'] }));

  it.each([['20260314 18:45'], ['2026-03-14 18:45:00'], ['18:45:00'], [at(18, 45)]])('reads %s', (value) => {
    const date = DateTime.from(value);

    expect(date.instant).toEqual(at(18, 45));
    expect([
      date.toShortDate(),
      date.toLongDate(),
      date.toMonthAndDay(),
      date.toTimeLabel(),
      date.to24HourTime(),
      date.toVendorText(),
      date.toCmsText(),
    ]).toEqual([
      '03/14/2026',
      'Mar 14th, 2026',
      '03/14',
      '6:45 PM',
      '18:45',
      '20260314 18:45',
      '2026-03-14 18:45:00',
    ]);
  });

  // 11 ends in 1 but takes "th", so the last digit alone can't decide.
  it.each([
    [1, '1st'],
    [2, '2nd'],
    [3, '3rd'],
    [11, '11th'],
    [22, '22nd'],
  ])('calls day %s the %s', (day, ordinal) => {
    expect(new DateTime(new Date(2026, 2, day)).toLongDate()).toBe(`Mar ${ordinal}, 2026`);
  });

  // A time on a full quarter still moves on by 15 minutes. 10:07 gains 15 - 7 = 8 minutes and
  // keeps its seconds and milliseconds.
  it.each([
    [at(10, 0), at(10, 15)],
    [at(10, 7, 23, 456), at(10, 15, 23, 456)],
    [at(10, 50), at(11, 0)],
  ])('moves %s on to the next quarter', (from, to) => {
    expect(new DateTime(from).roundUp(15).instant).toEqual(to);
  });

  // At the restaurant it is 6:45 PM of the 14th when it is 23:45 UTC.
  describe.each(['Pacific/Honolulu', 'America/New_York', 'Asia/Tokyo'])('on a device in %s', (zone) => {
    // Node applies a change of TZ to dates made afterwards, so one run can stand for devices in
    // different places.
    beforeEach(() => void vi.stubEnv('TZ', zone));
    afterEach(() => void vi.unstubAllEnvs());

    // Numbers below 16, regardless of sign, count as hours and larger ones as minutes, so -5 and
    // -300 mean the same. With 330 minutes, 18:45 there is 18:45 - 5:30 = 13:15 UTC.
    it.each([
      ['hours', '-5', '2026-03-14T23:45Z'],
      ['hours as a number', -5, '2026-03-14T23:45Z'],
      ['minutes', '-300', '2026-03-14T23:45Z'],
      ['half an hour', '5.5', '2026-03-14T13:15Z'],
      ['minutes with half an hour', 330, '2026-03-14T13:15Z'],
      ['no difference', '0', '2026-03-14T18:45Z'],
    ])('keeps to the restaurant’s clock, %s off UTC', (_case, utcOffset, moment) => {
      const time = DateTime.from('20260314 18:45', utcOffset);

      expect(time.instant).toEqual(new Date(moment));
      expect([time.toVendorText(), time.toLongDate(), time.roundUp(30).toTimeLabel()]).toEqual([
        '20260314 18:45',
        'Mar 14th, 2026',
        '7:00 PM',
      ]);
      // 18:45 plus 5:14 is 23:59 at the restaurant, and one minute more is its midnight. The day
      // has to change there, not at the device's midnight.
      expect(time.isSameDay(time.addMinutes(5 * 60 + 14).instant)).toBe(true);
      expect(time.isSameDay(time.addMinutes(5 * 60 + 15).instant)).toBe(false);
    });

    // An undefined offset gives NaN, so the text is read as the device's local time. That differs
    // from an offset of 0, which means UTC.
    it.each([undefined, ''])('goes by its own clock without an offset', (utcOffset) => {
      expect(DateTime.from('20260314 18:45', utcOffset).instant).toEqual(new Date(2026, 2, 14, 18, 45));
    });
  });
});
