import { Injectable, inject } from '@angular/core';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { remembered } from '@app/core/storage/remembered';
import { Observable, defer, map, switchMap } from 'rxjs';
import { OloAPIService } from '../olo/olo-api.service';
import { OloSessionService } from '../olo/olo-session.service';
import { PunchhAppleUser } from '../punchh/punchh-records';

const {
  PUNCHH_AUTH_TOKEN: memberKey,
  PUNCHH_ACCESS_TOKEN: accessKey,
  PUNCHH_MOBILE_ACCESS_TOKEN: mobileKey,
  PUNCHH_OAUTH_CODE: codeKey,
  PUNCHH_OAUTH_JWT_TOKEN: jwtKey,
  PUNCHH_APPLE_USER_DATA: appleKey,
} = PreferencesKey;

type Token = string | null | undefined;

/** Punchh gives out one of them at least. */
export interface PunchhTokens {
  /** Names the member in Punchh's online API. */
  member: Token;
  /** Does the same. The catering site needs it, too. */
  access?: Token;
  /**
   * Names the member in Punchh's mobile API, and signs the member in again at the next start. If there is none,
   * one of the others does.
   */
  mobile?: Token;
}

/** The member's tokens on the device. Punchh has the member's account, Olo one for the orders. */
@Injectable({ providedIn: 'root' })
export class PunchhOloSessionService {
  private readonly preferences = inject(PreferencesService);
  private readonly olo = inject(OloAPIService);
  private readonly oloSession = inject(OloSessionService);

  /** Finds or opens the member's account at Olo, and answers its token when it is stored. */
  linkOlo(punchhToken: string): Observable<string> {
    return this.olo
      .createOrGetSSOLinkedOLO('punchh', punchhToken, remembered.oloBasketID.get())
      .pipe(switchMap(({ authtoken }) => this.oloSession.storeAuthToken(authtoken)));
  }

  store({ member, access, mobile }: PunchhTokens): Observable<unknown> {
    return defer(() =>
      Promise.all([
        this.keep(memberKey, member),
        this.keep(accessKey, access),
        this.keep(mobileKey, mobile || access || member),
      ]),
    );
  }

  storeMemberToken(token: Token): Observable<void> {
    return defer(() => this.keep(memberKey, token));
  }

  storeOauthAnswer(code: string, jwt: string): Observable<unknown> {
    return defer(() => Promise.all([this.preferences.set(codeKey, code), this.preferences.set(jwtKey, jwt)]));
  }

  readonly getMemberToken = () => this.read(memberKey);
  readonly getAccessToken = () => this.read(accessKey);

  /** Members who signed in at Punchh's own page with an older app have only an access token. */
  readonly getMobileToken = (): Observable<string | null> =>
    defer(async () => {
      const [mobile, code, access] = await Promise.all(
        [mobileKey, codeKey, accessKey].map((key) => this.preferences.get(key)),
      );
      return mobile || (code && access) || null;
    });

  /** What the catering site gets to know of the member. */
  readonly getCateringTokens = () =>
    defer(async () => {
      const [access, jwt, code] = await Promise.all(
        [accessKey, jwtKey, codeKey].map((key) => this.preferences.get(key)),
      );
      return { access, jwt, code };
    });

  /** The person whom Apple last signed in here, if it is this one. */
  getApplePerson(appleID: string | null): Observable<PunchhAppleUser | null> {
    return this.read(appleKey).pipe(
      map((text) => {
        const person = text ? (JSON.parse(text) as PunchhAppleUser) : null;
        return appleID && person?.external_source_id === appleID ? person : null;
      }),
    );
  }

  storeApplePerson(person: PunchhAppleUser): Observable<void> {
    return defer(() => this.preferences.set(appleKey, JSON.stringify(person)));
  }

  end(): Observable<unknown> {
    return defer(() =>
      Promise.all([
        ...[memberKey, accessKey, mobileKey].map((key) => this.preferences.remove(key)),
        this.preferences.set(codeKey, ''),
        this.preferences.set(jwtKey, ''),
      ]),
    ).pipe(switchMap(() => this.oloSession.removeTokens()));
  }

  /** Without a new token, none of a former member stays. */
  private keep(key: PreferencesKey, token: Token): Promise<void> {
    return token ? this.preferences.set(key, token) : this.preferences.remove(key);
  }

  private read(key: PreferencesKey): Observable<string | null> {
    return defer(() => this.preferences.get(key)).pipe(map((token) => token || null));
  }
}
