import { Injectable, inject } from '@angular/core';
import { cached } from '@app/core/cms/response-cache';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { remembered } from '@app/core/storage/remembered';
import { ProviderError } from '@app/records/provider-error';
import { Observable, Subject, catchError, defer, map, of, switchMap, tap, throwError } from 'rxjs';
import { renewedToken } from '../stored-token';
import { PaytronixAPIService } from './paytronix-api.service';
import { isOwnRefusal } from './paytronix-errors';
import { PaytronixGuest, PaytronixToken } from './paytronix-records';

const { PAYTRONIX_AUTH_TOKEN: tokenKey, PAYTRONIX_ACCESS_TOKEN: accessTokenKey } = PreferencesKey;

/** The data with which most requests name the member. */
export interface PaytronixMember {
  accessToken: string;
  accountID: string;
  cardNumber: string;
  /** The card that the app shows. Most members have only this one. */
  shownCardNumber: string;
  guest: PaytronixGuest;
}

/** The signed-in member: the tokens on the device, and the record that belongs to them. */
@Injectable({ providedIn: 'root' })
export class PaytronixSessionService {
  private readonly api = inject(PaytronixAPIService);
  private readonly preferences = inject(PreferencesService);
  private readonly memberChanged = new Subject<void>();
  /** The access token that Paytronix has refused before its time. */
  private refusedToken: string | null = null;

  /** Null if nobody is signed in. */
  readonly getAuthToken = renewedToken<PaytronixToken>({
    read: () => defer(() => this.preferences.get(tokenKey)).pipe(map(readToken)),
    isValid: ({ access_token, expires_date }) =>
      access_token !== this.refusedToken && !!expires_date && expires_date > Date.now(),
    renew: (expired) =>
      this.api
        .logInByRefreshToken(expired.refresh_token)
        .pipe(map((answer) => ({ ...expired, expires_date: undefined, ...answer }))),
    store: (token) => this.keep(token),
  });

  /**
   * Paytronix may refuse a read because the sign-in has ended, or for a reason that passes. So it is repeated with a
   * new token, which nobody gets whose sign-in has ended.
   */
  keepFor<T>(read: (token: PaytronixToken | null) => Observable<T>): Observable<T> {
    return this.getAuthToken().pipe(
      switchMap((token) =>
        read(token).pipe(
          catchError((refusal) => {
            if (!token || !isOwnRefusal(refusal)) throw refusal;
            this.refusedToken = token.access_token;
            return this.getAuthToken().pipe(switchMap(read));
          }),
        ),
      ),
    );
  }

  /** The signed-in member's record, which is read only once. */
  readonly loadOrGetUserInfo = cached(
    (): Observable<PaytronixGuest> =>
      this.getAuthToken().pipe(
        switchMap((token) => {
          if (token?.username) return this.api.getUserInfo(token.access_token, token.username);
          const [cardNumber] = [token?.printedCardNumber].flat();
          if (cardNumber) return this.api.getUserInfoByCardNumber(String(cardNumber));
          return throwError(() => new ProviderError('No username or card number found'));
        }),
      ),
    { clearOn: this.memberChanged },
  );

  /** Answers null if nobody is signed in. */
  asMember<T>(request: (member: PaytronixMember) => Observable<T>): Observable<T | null> {
    return this.getMember().pipe(switchMap((member) => (member ? request(member) : of(null))));
  }

  /** Fails if nobody is signed in. */
  forMember<T>(request: (member: PaytronixMember) => Observable<T>): Observable<T> {
    return this.getMember().pipe(
      switchMap((member) => {
        if (member) return request(member);
        throw new ProviderError('Please sign in once more.');
      }),
    );
  }

  /**
   * Stores the token of a new sign-in, and forgets the last member. Answers the access token when it is
   * stored.
   */
  readonly storeAuthToken = (token: PaytronixToken): Observable<string> =>
    this.keep(token).pipe(
      tap(() => this.forgetUserInfo()),
      map(({ access_token }) => access_token),
    );

  /** Called when the record has changed or belongs to another member. */
  forgetUserInfo(): void {
    this.memberChanged.next();
  }

  /** Starts at once. Callers needn't wait for it. */
  end(): void {
    const { OLO_AUTH_TOKEN, OLO_ACCESS_TOKEN } = PreferencesKey;
    for (const key of [tokenKey, OLO_AUTH_TOKEN, OLO_ACCESS_TOKEN]) this.preferences.remove(key);
    remembered.paytronixCardNumber.clear();
    remembered.paytronixAccountID.clear();
    this.forgetUserInfo();
  }

  private getMember(): Observable<PaytronixMember | null> {
    return this.getAuthToken().pipe(
      switchMap((token) =>
        token ? this.loadOrGetUserInfo().pipe(map((guest) => toMember(token, guest))) : of(null),
      ),
    );
  }

  private keep(answer: PaytronixToken): Observable<PaytronixToken> {
    this.refusedToken = null;
    const token = { ...answer, expires_date: answer.expires_date ?? Date.now() + 1000 * answer.expires_in };
    return defer(async () => {
      await this.preferences.set(accessTokenKey, token.access_token);
      await this.preferences.set(tokenKey, JSON.stringify(token));
      return token;
    });
  }
}

/** A damaged token counts as missing. */
function readToken(text: string | null): PaytronixToken | null {
  try {
    return text ? JSON.parse(text) : null;
  } catch {
    return null;
  }
}

function toMember({ access_token }: PaytronixToken, guest: PaytronixGuest): PaytronixMember {
  const [accountID = remembered.paytronixAccountID.get() ?? ''] = guest.accountIds ?? [];
  const cards = guest.primaryCardNumbers ?? [];
  const keptCard = remembered.paytronixCardNumber.get() ?? '';
  return {
    accessToken: access_token,
    accountID: String(accountID),
    cardNumber: String(cards[0] ?? keptCard),
    shownCardNumber: String(cards.at(-1) ?? keptCard),
    guest,
  };
}
