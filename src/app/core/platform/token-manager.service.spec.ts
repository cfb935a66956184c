/*
 * Fills the preferences under every known key and one foreign key, clears the vendors' tokens, and
 * checks which values are left and which key was removed last.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { TokenManagerService } from './token-manager.service';

it('clears the vendors’ tokens, and nothing else', async () => {
  const preferences = TestBed.inject(PreferencesService);
  // `projectKey` stands for an entry that isn't in `PreferencesKey` and so must survive.
  const keys = [...Object.values(PreferencesKey), 'projectKey'] as const;
  await Promise.all(keys.map((key) => preferences.set(key, 'x')));
  const removed = vi.spyOn(preferences, 'remove');

  await firstValueFrom(TestBed.inject(TokenManagerService).clearProviderTokens());

  // Keeps the order of `keys`, so the expected list follows `PreferencesKey`, with `projectKey` at
  // the end.
  const left = await Promise.all(keys.map(async (key) => ((await preferences.get(key)) ? key : null)));
  expect(left.filter(Boolean)).toEqual([
    'PunchhAppleUserData',
    'PaytronixReadNotifications',
    'rwg_token',
    'rwg_token_expiration',
    'projectKey',
  ]);
  // Other tabs then look for the tokens.
  expect(removed.mock.lastCall).toEqual([PreferencesKey.MEMBER]);
});
