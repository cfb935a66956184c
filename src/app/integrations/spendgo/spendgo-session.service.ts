/*
 * Keeps the member's Spendgo tokens in the device's preferences and hands out an access token that
 * is still valid. A sign-in's answer enters through `handleTokenResponse`, is turned into text by
 * `toKeptToken` and is written part by part. `getToken` reads the parts back, and `renewedToken`
 * decides whether they will do or the refresh token must fetch new ones, which are stored the same
 * way.
 */
import { Injectable, inject } from '@angular/core';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { currentTime } from '@app/core/time/current-time';
import { Observable, defer, map } from 'rxjs';
import { renewedToken } from '../stored-token';
import { toExpiry } from '../to-date';
import { SpendgoAPIService } from './spendgo-api.service';
import { SpendgoToken } from './spendgo-records';

/** Where the device keeps each part of a token, in the order in which they are written. */
const places = {
  access_token: PreferencesKey.SPENDGO_ACCESS_TOKEN,
  access_token_expires_on: PreferencesKey.SPENDGO_ACCESS_TOKEN_EXPIRATION,
  refresh_token: PreferencesKey.SPENDGO_REFRESH_TOKEN,
  refresh_token_expires_on: PreferencesKey.SPENDGO_REFRESH_TOKEN_EXPIRATION,
  spendgo_id: PreferencesKey.SPENDGO_MEMBER_ID,
} satisfies Record<keyof SpendgoToken, PreferencesKey>;

type KeptToken = Record<keyof SpendgoToken, string>;

/** The signed-in member's tokens on the device. */
@Injectable({ providedIn: 'root' })
export class SpendgoSessionService {
  private readonly api = inject(SpendgoAPIService);
  private readonly preferences = inject(PreferencesService);

  /** Null if nobody is signed in, or both tokens have expired. */
  readonly getToken = renewedToken<KeptToken>({
    // `defer` starts a fresh read for each subscription, so `renewedToken` sees what is stored by
    // then when it reads again after renewing.
    read: () => defer(() => this.read()),
    isValid: (token) => this.isAhead(token.access_token_expires_on),
    renew: (expired) => this.api.refreshToken(expired.refresh_token).pipe(map(toKeptToken)),
    store: (token) => defer(() => this.keep(token)),
  });

  readonly getAccessToken = (): Observable<string | null> =>
    this.getToken().pipe(map((token) => token?.access_token ?? null));

  /** Answers the member's id when all is stored. */
  readonly handleTokenResponse = (answer: SpendgoToken): Observable<string> =>
    defer(() => this.keep(toKeptToken(answer))).pipe(map(({ spendgo_id }) => spendgo_id));

  readonly clearTokens = (): Observable<null> =>
    defer(async () => {
      for (const place of Object.values(places)) await this.preferences.remove(place);
      return null;
    });

  private async read(): Promise<KeptToken | null> {
    const parts = Object.entries(places).map(async ([part, place]) => [
      part,
      (await this.preferences.get(place)) ?? '',
    ]);
    // The parts keep the order of `places`, whichever read ends first. `renewedToken` compares two
    // reads as JSON, where another order would look like another token.
    const token: KeptToken = Object.fromEntries(await Promise.all(parts));
    // An ended access token is still answered while the refresh token lasts, since it can be
    // renewed.
    const isUsable =
      (token.access_token && this.isAhead(token.access_token_expires_on)) ||
      (token.refresh_token && this.isAhead(token.refresh_token_expires_on));
    return isUsable ? token : null;
  }

  private async keep(token: KeptToken): Promise<KeptToken> {
    for (const [part, place] of Object.entries(places)) {
      await this.preferences.set(place, token[part as keyof SpendgoToken]);
    }
    return token;
  }

  /** A missing time counts as past. */
  private isAhead(time: string): boolean {
    // `Date.parse` gives NaN for an empty text, and no comparison with NaN is true.
    return Date.parse(time) > currentTime().getTime();
  }
}

/**
 * If the answer has no refresh token, "" is kept, which `read` takes for none.
 */
function toKeptToken(answer: SpendgoToken): KeptToken {
  return {
    access_token: answer.access_token,
    access_token_expires_on: toUtcText(answer.access_token_expires_on),
    refresh_token: answer.refresh_token ?? '',
    refresh_token_expires_on: toUtcText(answer.refresh_token_expires_on),
    spendgo_id: String(answer.spendgo_id),
  };
}

/** To the second, such as "2026-01-31T18:05:00Z"; "" if there is no such time. */
function toUtcText(text: string | undefined): string {
  const time = toExpiry(text ?? '');
  // The check comes first, since `toISOString` throws on an invalid date. Cutting the milliseconds
  // turns "18:05:00.000Z" into "18:05:00Z", and the Z makes it the same moment in every time zone.
  return isNaN(time.getTime()) ? '' : time.toISOString().replace(/\.\d+/, '');
}
