/*
 * Signs members up, in and out at Olo and reads and changes their accounts. Requests go through
 * `OloAPIService`, the tokens they bring are put into `OloSessionService`, and `OloMappingService`
 * turns Olo's records into a `User`. A user's ID serves as the token, and a change of the details
 * replaces it, so a stored token goes before the one in a record. Name, phone number and wishes
 * for news have separate endpoints, which is why reading or updating a member takes several
 * requests.
 */
import { Injectable, inject } from '@angular/core';
import { isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { remembered } from '@app/core/storage/remembered';
import { NewAccount } from '@app/records/new-account';
import { isRefused } from '@app/records/refusal';
import { User } from '@app/records/user';
import { Observable, catchError, forkJoin, map, of, switchMap, throwError } from 'rxjs';
import { OloAPIService } from './olo-api.service';
import { OloMappingService } from './olo-mapping.service';
import { OloSessionService } from './olo-session.service';
import { OloContactOptions, OloFlag } from './olo-user-records';

/** Members who have their account at Olo. */
@Injectable({ providedIn: 'root' })
export class OloAccountService {
  private readonly api = inject(OloAPIService);
  private readonly mapping = inject(OloMappingService);
  private readonly session = inject(OloSessionService);

  /**
   * The error is translated before the token is stored, so `loginError` sees failures of the
   * sign-in and not those of the storage.
   */
  readonly logIn = (email: string, password: string): Observable<string> =>
    this.api.authenticateUser(email, password).pipe(
      catchError((error) => throwError(() => this.mapping.loginError(error))),
      switchMap(({ token }) => this.session.storeAuthToken(token)),
    );

  /**
   * Ends the token at Olo before anything is forgotten here. If that fails, the error skips the
   * step below, and the basket and the tokens stay for another attempt.
   */
  readonly logOut = (userID: string | null): Observable<string | null> =>
    this.endToken(userID).pipe(
      switchMap((token) => {
        remembered.oloBasketID.clear();
        return this.session.removeTokens().pipe(map(() => token));
      }),
    );

  /** If Olo has already ended the token, the member counts as signed out. */
  endToken(userID: string | null): Observable<string | null> {
    // Without a token there is nothing to end: no request is sent, and the answer is null.
    return this.getLatestToken(userID).pipe(
      switchMap((token) => (token ? this.api.disableAuthToken(token) : of({ authtoken: null }))),
      map(({ authtoken }) => authtoken),
      catchError((error) => (isRefused(error, 'signed-out') ? of(null) : throwError(() => error))),
    );
  }

  /**
   * The given token counts just when none is stored.
   */
  readonly getUserInfo = (token: string): Observable<User> =>
    this.getLatestToken(token).pipe(switchMap((latest) => this.readUser(latest)));

  readonly getLoggedInUserInfo = (): Observable<User | null> =>
    this.session.asMember((token) => this.readUser(token));

  /**
   * Creates the account, stores its token and then sends the wishes for news. If one of the last
   * two steps fails, the user still comes back, with both wishes false. A failure of the creation
   * itself reaches the caller.
   */
  readonly createAccount = (account: NewAccount): Observable<User> =>
    this.api
      .createUser({
        emailaddress: account.email,
        firstname: account.firstName,
        lastname: account.lastName,
        contactnumber: account.phone,
        password: account.password,
        reference: '',
        basketid: null,
      })
      .pipe(
        switchMap((created) =>
          this.session.storeAuthToken(created.authtoken).pipe(
            switchMap((token) => this.updateOptIns(token, account.emailOptIn, account.smsOptIn)),
            // The account exists even if this fails. Reporting a failure would make the guest sign up again
            // in vain.
            catchError(() => of({ emailOptIn: false, sMSOptIn: false })),
            map((optIns) => ({ ...this.mapping.createUserResponseToUser(created), ...optIns })),
          ),
        ),
      );

  /** Olo gives the member a new token together with the new details. */
  readonly updateUserInfo = (user: User): Observable<User> =>
    this.getLatestToken(user.userID).pipe(
      switchMap((token) =>
        this.api.updateUserDetails(token, user.firstName ?? '', user.lastName ?? '', user.email ?? ''),
      ),
      switchMap((details) =>
        this.session.storeAuthToken(details.authtoken).pipe(
          switchMap((token) =>
            forkJoin([
              this.api.updateUserContactNumber(token, user.phoneNumber ?? ''),
              this.api
                .getUserCommunicationPreferences(token)
                .pipe(switchMap((kept) => this.updateOptIns(token, user.emailOptIn, user.sMSOptIn, kept))),
            ]),
          ),
          map(([{ contactdetails }, optIns]) => ({
            ...this.mapping.userDetailsToUser(details),
            ...optIns,
            phoneNumber: contactdetails,
          })),
        ),
      ),
    );

  readonly forgotPassword = (email: string): Observable<unknown> =>
    this.api.startForgotPasswordProcess(email);

  /**
   * Signing in with the current password checks it and yields the token for the change. That token
   * isn't stored.
   */
  readonly changePassword = (email: string, currentPassword: string, newPassword: string) =>
    this.api
      .authenticateUser(email, currentPassword)
      .pipe(switchMap(({ token }) => this.api.changePassword(token, currentPassword, newPassword)));

  /**
   * An answer without an error counts as deleted, whatever it contains.
   */
  readonly deleteAccount = (userID: string | null): Observable<boolean> =>
    this.getLatestToken(userID).pipe(
      switchMap((token) => this.api.deleteAccount(token)),
      map(() => true),
    );

  /**
   * The token in a member's record can be out of date, if an update was interrupted. This reads the latest
   * one.
   */
  private getLatestToken(userID: string | null): Observable<string> {
    // With 'b' stored and 'a' in the record, this gives 'b'; with nothing stored, 'a'; with
    // neither, an empty string, which `endToken` takes as signed out.
    return this.session.getAuthToken().pipe(map((token) => token ?? userID ?? ''));
  }

  /**
   * Adds to `readMember` that a refusal ends the session. The tokens are removed first, then the
   * original error is thrown again, so the caller learns of it either way.
   */
  private readUser(token: string): Observable<User> {
    return this.readMember(token).pipe(
      catchError((error) => {
        // A lost connection must not sign the member out.
        const ending = isVendorsRefusal(error) ? this.session.removeTokens() : of(null);
        // `ending` has to emit a value for the error to be thrown again, hence `of(null)` above
        // and not an empty observable.
        return ending.pipe(switchMap(() => throwError(() => error)));
      }),
    );
  }

  /**
   * Sends the three requests side by side and needs all of them: if one fails, there is no user.
   * The session is left alone, unlike in `readUser`.
   */
  readMember(token: string): Observable<User> {
    return forkJoin([
      this.api.getUserDetails(token),
      this.api.getUserContactNumber(token),
      this.api.getUserCommunicationPreferences(token),
    ]).pipe(
      map(([details, { contactdetails }, options]) => ({
        ...this.mapping.userDetailsToUser(details),
        ...toOptIns(options),
        phoneNumber: contactdetails,
      })),
    );
  }

  /** `others` are the e-mails that the app doesn't ask about. New members get them all. */
  updateOptIns(token: string, email?: boolean, sms?: boolean, others = otherEmails): Observable<OptIns> {
    // The flags are sent as a whole. The two wishes come last, so they win over older values in
    // `others`. The result is read from Olo's answer, not from what was sent.
    return this.api
      .updateUserCommunicationPreferences(token, {
        ...others,
        optin: toFlag(email),
        marketingsms: toFlag(sms),
      })
      .pipe(map(toOptIns));
  }
}

/**
 * Can stand below the class, since a default parameter is evaluated at the call.
 */
const otherEmails: Omit<OloContactOptions, 'optin' | 'marketingsms'> = {
  upsell: 'true',
  emailreceipts: 'true',
  followups: 'true',
};

/**
 * A wish that was not given becomes 'false', so silence is no consent.
 */
const toFlag = (value?: boolean): OloFlag => (value ? 'true' : 'false');

type OptIns = Required<Pick<User, 'emailOptIn' | 'sMSOptIn'>>;

/**
 * Anything but the word 'true' reads as false, a missing flag included.
 */
const toOptIns = ({ optin, marketingsms }: OloContactOptions): OptIns => ({
  emailOptIn: optin === 'true',
  sMSOptIn: marketingsms === 'true',
});
