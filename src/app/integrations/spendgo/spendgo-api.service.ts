/*
 * Ties each Spendgo operation to its path, its request body and the shape of its answer, all as
 * POST requests through the HTTP service. The type arguments check nothing at runtime, so answers
 * that callers can't do without are tested for one telling field.
 */
import { Injectable, inject } from '@angular/core';
import { expecting } from '@app/core/network/expecting';
import { VendorID } from '@app/records/vendor-id';
import { Observable } from 'rxjs';
import { SpendgoHttpService } from './spendgo-http.service';
import {
  SpendgoAccountStatus,
  SpendgoBalance,
  SpendgoMember,
  SpendgoMemberStatus,
  SpendgoNewMember,
  SpendgoProfileChange,
  SpendgoSignIn,
  SpendgoToken,
} from './spendgo-records';

interface MemberID {
  spendgo_id: string;
}

@Injectable({ providedIn: 'root' })
export class SpendgoAPIService {
  private readonly http = inject(SpendgoHttpService);

  retrieveMemberStatus(body: { email: string; check_email_validated_status: true }) {
    return this.http
      .post<{ status: SpendgoMemberStatus }>('/lookup', body)
      .pipe(expecting(({ status }) => !!status));
  }

  /**
   * The id may come as a number or as text, so callers turn it into text before using it as
   * spendgo_id.
   */
  createMember(body: SpendgoNewMember): Observable<{ status: SpendgoAccountStatus; id: VendorID }> {
    return this.http.post('/add', body);
  }

  updateMember(body: SpendgoProfileChange, token: string | null): Observable<unknown> {
    return this.http.post('/update', body, token);
  }

  retrieveMemberBalance(body: MemberID, token: string | null): Observable<SpendgoBalance> {
    // Compared with undefined because a balance of 0 is a proper answer.
    return this.http
      .post<SpendgoBalance>('/balance', body, token)
      .pipe(expecting(({ quantity }) => quantity !== undefined));
  }

  signInMember(body: SpendgoSignIn): Observable<SpendgoToken> {
    return this.http.post<SpendgoToken>('/signin', body).pipe(expectingToken());
  }

  refreshToken(refreshToken: string): Observable<SpendgoToken> {
    // The refresh token travels where the access token otherwise does, in the Authorization
    // header, and the body stays empty.
    return this.http.post<SpendgoToken>('/signin/refreshtoken', {}, refreshToken).pipe(expectingToken());
  }

  retrieveMember(body: MemberID, token: string | null): Observable<SpendgoMember> {
    return this.http
      .post<SpendgoMember>('/get', body, token)
      .pipe(expecting(({ spendgo_id }) => spendgo_id !== undefined));
  }

  signOut(token: string | null): Observable<unknown> {
    return this.http.post('/signoff', {}, token);
  }

  resetPassword(body: { email: string }): Observable<unknown> {
    return this.http.post('/forgotPassword', body);
  }
}

/**
 * Shared by sign-in and renewal; an empty token fails the test just like a missing one.
 */
function expectingToken() {
  return expecting<SpendgoToken>(({ access_token }) => !!access_token);
}
