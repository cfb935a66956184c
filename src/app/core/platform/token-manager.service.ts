import { Injectable, inject } from '@angular/core';
import { Observable, debounceTime, filter, from, fromEvent, map } from 'rxjs';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';

/** These belong to the device rather than to who is signed in. */
const keptKeys = [
  PreferencesKey.PAYTRONIX_READ_NOTIFICATIONS,
  PreferencesKey.GOOGLE_RWG_TOKEN,
  PreferencesKey.GOOGLE_RWG_TOKEN_EXPIRATION,
];
const tokenKeys = Object.values(PreferencesKey).filter((key) => !keptKeys.includes(key));

@Injectable({ providedIn: 'root' })
export class TokenManagerService {
  private readonly preferences = inject(PreferencesService);

  /** Another tab has signed out, and the tokens are gone from this one, too. */
  readonly lost$ = fromEvent<StorageEvent>(window, 'storage').pipe(
    filter(({ key, newValue }) => newValue === null && tokenKeys.some((token) => key?.endsWith(token))),
    debounceTime(100),
  );

  /** Signs out of every vendor on this device; begins at once and answers when all is gone. */
  clearProviderTokens(): Observable<void> {
    return from(Promise.all(tokenKeys.map((key) => this.preferences.remove(key)))).pipe(map(() => undefined));
  }
}
