/*
 * Signs in at each vendor and moves the clock on, to see that `getAuthToken` answers a new token
 * whenever the old one has ended.
 */
import { ProviderToken } from '@angular/core';
import { UserProvider } from '@app/records/providers/user-provider';
import { startApp } from '@testing/start-app';
import { firstValueFrom as answerOf } from 'rxjs';
import { PersonicaProviderService } from './personica/personica-provider.service';
import { SpendgoProviderService } from './spendgo/spendgo-provider.service';

const hour = 3_600_000;

const vendors: [string, ProviderToken<UserProvider>][] = [
  ['solmasa-spendgo', SpendgoProviderService],
  ['solmasa-personica', PersonicaProviderService],
];

it.each(vendors)(
  'renews an ended token of %s in America, too, where it is still earlier',
  async (brand, vendor) => {
    // New York is behind UTC: 18:05 UTC misread as local time would be 23:05 UTC in winter, and an
    // ended token would pass as valid.
    vi.stubEnv('TZ', 'America/New_York');
    onTestFinished(() => void vi.unstubAllEnvs());
    const provider = (await startApp({ brand })).inject(vendor);
    await answerOf(provider.logIn('ana@example.com', 'sample-password'));

    const tokens = new Set<string>();
    // The steps add up, as `Date.now()` is already faked from the second round on: 0, 2 and then 6
    // hours after the start.
    for (const hours of [0, 2, 4]) {
      vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + hours * hour });
      tokens.add((await answerOf(provider.getAuthToken()))!.access_token);
    }
    expect(tokens.size).toBe(3);
  },
);
