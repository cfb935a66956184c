import { Injectable, inject } from '@angular/core';
import { Observable, debounceTime, filter, from, fromEvent, map } from 'rxjs';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';

/** These belong to the device, not to the member, so they stay after a sign-out. */
const keptKeys = [
  PreferencesKey.PUNCHH_APPLE_USER_DATA,
  PreferencesKey.PAYTRONIX_READ_NOTIFICATIONS,
  PreferencesKey.GOOGLE_RWG_TOKEN,
  PreferencesKey.GOOGLE_RWG_TOKEN_EXPIRATION,
];
const tokenKeys = Object.values(PreferencesKey).filter((key) => !keptKeys.includes(key));

@Injectable({ providedIn: 'root' })
export class TokenManagerService {
  private readonly preferences = inject(PreferencesService);

  /** Emits when another tab has signed out, which also removes the tokens of this one. */
  readonly lost$ = fromEvent<StorageEvent>(window, 'storage').pipe(
    filter(({ key, newValue }) => newValue === null && tokenKeys.some((token) => key?.endsWith(token))),
    debounceTime(100),
  );

  /** Signs out of every vendor on this device. Starts at once, and answers when all tokens are removed. */
  clearProviderTokens(): Observable<void> {
    return from(Promise.all(tokenKeys.map((key) => this.preferences.remove(key)))).pipe(map(() => undefined));
  }
}
