/*
 * Turns the wheels to a date and reads it back, with 15 June 2025 as the latest day, since months
 * count from 0.
 */
import { dateOn, wheelsAt } from './date-wheels';

it.each([
  ['the latest day itself', [2025, 5, 15], 6, 15],
  ['an earlier month of that year', [2025, 3, 30], 6, 30],
  ['an earlier year', [2024, 1, 29], 12, 29],
] as const)('%s', (_case, date, months, days) => {
  const wheels = wheelsAt([...date], new Date(2025, 5, 15));
  expect(dateOn(wheels)).toEqual(date);
  expect(wheels[1].rows).toHaveLength(months);
  expect(wheels[2].rows).toHaveLength(days);
});

it.each([
  ['a shorter month', [2023, 1, 31], [2023, 1, 28]],
  ['the latest month', [2025, 11, 10], [2025, 5, 10]],
  ['the latest day', [2026, 5, 20], [2025, 5, 15]],
] as const)('stops at the end of %s', (_case, date, nearest) => {
  // Limits apply from year to day: 20 June 2026 first becomes 2025, then stops at the 15th.
  expect(dateOn(wheelsAt([...date], new Date(2025, 5, 15)))).toEqual(nearest);
});
