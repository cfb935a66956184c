import { Injectable, inject } from '@angular/core';
import { Observable, from, map } from 'rxjs';
import { PreferencesKey } from './preferences-key';
import { PreferencesService } from './preferences.service';

/** These belong to the device rather than to who is signed in. */
const keptKeys = [
  PreferencesKey.PAYTRONIX_READ_NOTIFICATIONS,
  PreferencesKey.GOOGLE_RWG_TOKEN,
  PreferencesKey.GOOGLE_RWG_TOKEN_EXPIRATION,
];

@Injectable({ providedIn: 'root' })
export class TokenManagerService {
  private readonly preferences = inject(PreferencesService);

  /** Signs out of every vendor on this device; begins at once and answers when all is gone. */
  clearProviderTokens(): Observable<void> {
    const keys = Object.values(PreferencesKey).filter((key) => !keptKeys.includes(key));
    return from(Promise.all(keys.map((key) => this.preferences.remove(key)))).pipe(map(() => undefined));
  }
}
