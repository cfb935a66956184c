/*
 * Five spellings of 18:45 UTC have to give the same moment, though the clock is set to New York.
 */
import { toExpiry } from './to-date';

it.each([
  '2026-03-14T18:45:00',
  '2026-03-14 18:45',
  '3/14/2026 6:45:00 PM',
  '2026-03-14 14:45:00 -0400',
  'Sat, 14 Mar 2026 18:45:00 GMT',
])('reads when "%s" is, also in America', (text) => {
  vi.stubEnv('TZ', 'America/New_York');
  onTestFinished(() => void vi.unstubAllEnvs());
  expect(toExpiry(text)).toEqual(new Date(Date.UTC(2026, 2, 14, 18, 45)));
});
