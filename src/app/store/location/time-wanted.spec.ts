/*
 * Checks the earliest delivery time against a table of the present time, the opening hours and the
 * expected result, with three windows that the rows combine.
 */
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { calculateTimeWanted } from './time-wanted';

/** A day and a time, such as "1 11:00". */
const at = (text: string) => new Date(`2026-06-0${text.replace(' ', 'T')}:00`);
const lunch = { start: at('1 11:00'), end: at('1 14:00') };
const dinner = { start: at('1 17:00'), end: at('1 21:00') };
const tomorrow = { start: at('2 11:00'), end: at('2 14:00') };

// At 10:00 the 45 minutes end at 10:45, so the opening at 11:00 counts. At 10:30 they end at
// 11:15, which is later than the opening.
it.each([
  ['1 10:00', [lunch], '1 11:00'],
  ['1 10:30', [lunch], '1 11:15'],
  ['1 12:00', [lunch], '1 12:00'],
  ['1 15:00', [lunch], '1 15:00'],
  ['1 15:00', [lunch, dinner], '1 17:00'],
  ['1 16:30', [lunch, dinner], '1 17:15'],
  ['1 18:00', [lunch, dinner], '1 18:00'],
  ['1 21:30', [lunch, dinner, tomorrow], '2 11:00'],
  ['1 21:30', [lunch, dinner], '1 21:30'],
  ['2 12:00', [lunch, dinner, tomorrow], '2 12:00'],
  ['1 12:00', null, '1 12:00'],
])('at %s', (now, dispatchHours, expected) => {
  const location = { deliveryHours: null, dispatchHours } as Location;
  expect(calculateTimeWanted(location, HandoffType.dispatch, at(now))).toEqual(at(expected));
});
