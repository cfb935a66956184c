/*
 * Gives each Personica endpoint that the app uses a typed method, and leaves the sending to
 * `PersonicaHttpService`. No token is kept here: the caller passes it, and it travels in the
 * `access_token` header. Several answers are checked for the one field that the caller can't do
 * without, so that an empty answer isn't taken for a success.
 */
import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { expecting } from '@app/core/network/expecting';
import { Observable, map } from 'rxjs';
import { expectingList } from '../expecting-list';
import { path } from '../vendor-path';
import { PersonicaHttpService } from './personica-http.service';
import {
  PersonicaActivity,
  PersonicaActivityQuery,
  PersonicaLogin,
  PersonicaMember,
  PersonicaMemberUpdate,
  PersonicaNewMember,
  PersonicaOffers,
  PersonicaPoints,
  PersonicaRenewedToken,
} from './personica-records';

/** One method for each of Personica's endpoints. */
@Injectable({ providedIn: 'root' })
export class PersonicaAPIService {
  private readonly http = inject(PersonicaHttpService);
  private readonly directus = inject(DirectusService);

  /**
   * Without settings this is false, just as when the switch is off.
   */
  readonly isOauthEnabled = (): Observable<boolean> =>
    this.directus.getPersonicaSettings().pipe(map((settings) => !!settings?.enable_oauth));

  // Tokens

  /** The answer's `message` is a token with which one member can be created. */
  getSignUpToken(): Observable<{ message: string }> {
    // An empty `message` counts as missing, because `createMember` couldn't use it as a token.
    return this.http
      .put<{ message: string }>('/mobile/getToken', {})
      .pipe(expecting((answer) => !!answer?.message));
  }

  getMemberAccessToken(body: { username: string; password: string }): Observable<PersonicaLogin> {
    // This request has no token yet, so `access_token` keeps the empty default from
    // `PersonicaHttpService`.
    return this.http
      .post<PersonicaLogin>('/member/login', body, { Application: 'web' })
      .pipe(expecting((answer) => !!answer?.accessToken));
  }

  /** `token` is the one that has expired. */
  refreshToken(token: string): Observable<PersonicaRenewedToken> {
    // The old token goes into the header and the body stays empty. The new one is in
    // `accessToken`, spelled differently from the header.
    return this.http
      .post<PersonicaRenewedToken>('/oauth2/refreshToken', {}, { Application: 'web', access_token: token })
      .pipe(expecting((answer) => !!answer?.accessToken));
  }

  // Members

  createMember(body: PersonicaNewMember, signUpToken: string): Observable<{ memberID: number }> {
    // The sign-up token takes the place of a member's token in the same header, since the new
    // member has none yet.
    return this.http
      .post<{ memberID: number }>('/v1/fbmember/create', body, forMember(signUpToken))
      .pipe(expecting((answer) => !!answer?.memberID));
  }

  getMemberDetail(token: string): Observable<PersonicaMember> {
    return this.http.get('/v1/fbmember/getMember', 'memberId', forMember(token));
  }

  updateMember(body: PersonicaMemberUpdate, token: string): Observable<unknown> {
    // The member is named in the body, by `memberID`, and not in the path.
    return this.http.put('/v1/fbmember/update', body, forMember(token));
  }

  // Loyalty

  getActivity(
    body: PersonicaActivityQuery,
    token: string,
  ): Observable<{ loyaltyActivityList: PersonicaActivity[] }> {
    // Only reads, although it is a POST: the count and the sort order travel in the body.
    return this.http.post('/loyalty/getActivity', body, forMember(token));
  }

  getOfferRewardInfo(memberID: string, token: string): Observable<PersonicaOffers> {
    return this.http
      .get<PersonicaOffers>(path`/mobile/getBasicOfferRewardInfo/${memberID}`, undefined, forMember(token))
      .pipe(expectingList('rewardList'));
  }

  getPointRewardInfo(memberID: string, token: string): Observable<PersonicaPoints> {
    return this.http.get(path`/mobile/getPointRewardInfo/${memberID}`, 'earnedPoints', forMember(token));
  }
}

/**
 * Both values replace the empty defaults of `PersonicaHttpService`. Requests with a member's or a
 * sign-up token go out as `webeup`, but login and renewal as `web`.
 */
function forMember(token: string) {
  return { Application: 'webeup', access_token: token };
}
