import { Injectable, inject } from '@angular/core';
import { Observable, filter, from, fromEvent, merge, switchMap } from 'rxjs';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';

/** These belong to the device, not to the member, so they stay after a sign-out. */
const keptKeys = [
  PreferencesKey.PUNCHH_APPLE_USER_DATA,
  PreferencesKey.PAYTRONIX_READ_NOTIFICATIONS,
  PreferencesKey.GOOGLE_RWG_TOKEN,
  PreferencesKey.GOOGLE_RWG_TOKEN_EXPIRATION,
];
const tokenKeys = Object.values(PreferencesKey).filter(
  (key) => key !== PreferencesKey.MEMBER && !keptKeys.includes(key),
);

@Injectable({ providedIn: 'root' })
export class TokenManagerService {
  private readonly preferences = inject(PreferencesService);

  /**
   * Answers who is signed in on this device, or null, whenever another tab may have changed that. A page that
   * the browser brings back from its cache has heard nothing of it.
   */
  readonly member$ = merge(
    fromEvent<StorageEvent>(window, 'storage').pipe(
      filter(({ key }) => !!key?.endsWith(PreferencesKey.MEMBER)),
    ),
    fromEvent<PageTransitionEvent>(window, 'pageshow').pipe(filter(({ persisted }) => persisted)),
  ).pipe(switchMap(() => this.preferences.get(PreferencesKey.MEMBER)));

  /**
   * Signs out of every vendor on this device. Starts at once, and answers when all tokens are removed. The member
   * comes last, since other tabs then look for the tokens.
   */
  clearProviderTokens(): Observable<void> {
    const tokens = Promise.all(tokenKeys.map((key) => this.preferences.remove(key)));
    return from(tokens.then(() => this.preferences.remove(PreferencesKey.MEMBER)));
  }
}
