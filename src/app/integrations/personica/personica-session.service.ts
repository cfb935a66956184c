import { Injectable, inject } from '@angular/core';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { currentTime } from '@app/core/time/current-time';
import { ProviderError } from '@app/records/provider-error';
import { Observable, defer, map, of, switchMap } from 'rxjs';
import { renewedToken } from '../stored-token';
import { toExpiry } from '../to-date';
import { PersonicaAPIService } from './personica-api.service';

const {
  PERSONICA_ACCESS_TOKEN: tokenKey,
  PERSONICA_ACCESS_TOKEN_EXPIRATION: expirationKey,
  PERSONICA_MEMBER_ID: memberKey,
} = PreferencesKey;

export interface StoredToken {
  access_token: string;
  /** When the token ends; null if that isn't known. */
  expires: string | null;
}

/** The signed-in member's token and id, which the device keeps. */
@Injectable({ providedIn: 'root' })
export class PersonicaSessionService {
  private readonly api = inject(PersonicaAPIService);
  private readonly preferences = inject(PreferencesService);

  /** Answers the token even if it has expired; null if nobody is signed in. */
  private readonly readToken = (): Observable<StoredToken | null> =>
    defer(async () => {
      const access_token = await this.preferences.get(tokenKey);
      return access_token ? { access_token, expires: await this.preferences.get(expirationKey) } : null;
    });

  /** Answers the token when it is stored. */
  readonly storeToken = (token: StoredToken): Observable<StoredToken> =>
    defer(async () => {
      const { access_token, expires } = token;
      await Promise.all([
        this.preferences.set(tokenKey, access_token),
        this.preferences.set(expirationKey, expires ?? ''),
      ]);
      return token;
    });

  /** Null if nobody is signed in. */
  readonly getAuthToken = renewedToken<StoredToken>({
    read: this.readToken,
    isValid,
    renew: ({ access_token }) =>
      this.api
        .refreshToken(access_token)
        .pipe(map(({ accessToken, expires }) => ({ access_token: accessToken, expires }))),
    store: this.storeToken,
  });

  /** Answers null if nobody is signed in. */
  asMember<T>(request: (token: string, memberID: string) => Observable<T>): Observable<T | null> {
    return this.getAuthToken().pipe(
      switchMap((token) => {
        if (!token) return of(null);
        return defer(() => this.preferences.get(memberKey)).pipe(
          switchMap((memberID) => request(token.access_token, memberID ?? '')),
        );
      }),
    );
  }

  /** Fails if nobody is signed in. */
  forMember<T>(request: (token: string) => Observable<T>): Observable<T> {
    return this.getAuthToken().pipe(
      switchMap((token) => {
        if (token) return request(token.access_token);
        throw new ProviderError('Please sign in once more.');
      }),
    );
  }

  storeMemberID(memberID: number): Promise<void> {
    return this.preferences.set(memberKey, String(memberID));
  }

  /** Starts at once. Callers needn't wait for it. */
  end(): void {
    this.preferences.remove(tokenKey);
    this.preferences.remove(memberKey);
  }
}

function isValid({ expires }: StoredToken): boolean {
  return !expires || !(toExpiry(expires) < currentTime());
}
