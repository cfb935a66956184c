/*
 * Runs the member's account at Spendgo, from joining to signing out. Requests go through the API
 * service, records and failures are translated by the mapping service, and the session service
 * holds the tokens that later calls ask for. Reading the signed-in member also publishes the token
 * to whoever links the ordering account, and signing out publishes null. Signing in publishes
 * nothing by itself, so listeners hear of a new member only once getLoggedInUserInfo has run.
 */
import { Injectable, inject } from '@angular/core';
import { DeviceService } from '@app/core/platform/device.service';
import { AdditionalUserField } from '@app/records/additional-user-field';
import { LoyaltyProviderType } from '@app/records/loyalty-provider-type';
import { NewAccount } from '@app/records/new-account';
import { ProviderError } from '@app/records/provider-error';
import { markRefusal } from '@app/records/refusal';
import { SSOLogin } from '@app/records/sso-login';
import { User } from '@app/records/user';
import { BehaviorSubject, Observable, catchError, forkJoin, map, of, switchMap, tap, throwError } from 'rxjs';
import { SpendgoAPIService } from './spendgo-api.service';
import { SpendgoMappingService } from './spendgo-mapping.service';
import { SpendgoAccountStatus } from './spendgo-records';
import { SpendgoSessionService } from './spendgo-session.service';

/** Signing in, up and out, and the member's record. */
@Injectable({ providedIn: 'root' })
export class SpendgoAccountService {
  private readonly api = inject(SpendgoAPIService);
  private readonly mapping = inject(SpendgoMappingService);
  private readonly session = inject(SpendgoSessionService);
  private readonly device = inject(DeviceService);
  /**
   * Keeps the latest sign-in, so a late subscriber gets it at once; null until a member has been
   * read and again after signing out.
   */
  private readonly signIns = new BehaviorSubject<SSOLogin | null>(null);

  readonly getSSOLoginSubject = (): Observable<SSOLogin | null> => this.signIns.asObservable();

  /**
   * Looks up the status and the device side by side, and goes on only when all three answers are
   * there. The token answer is then handed to the session, which yields the member's id.
   */
  readonly logIn = (email: string, password: string): Observable<string> =>
    forkJoin([
      this.api.retrieveMemberStatus({ email, check_email_validated_status: true }),
      this.device.getID(),
      this.device.getDetails(),
    ]).pipe(
      switchMap(([{ status }, device_id, device]) => {
        // Thrown inside switchMap, this becomes an error of the stream, and signInMember is never
        // reached. Null means that the member may try the password.
        const refusal = this.mapping.statusError(status);
        if (refusal) throw refusal;
        // The catchError belongs to this call alone. Outside, it would also reword the refusal
        // thrown above and a failed status lookup.
        return this.api
          .signInMember({
            value: email,
            password,
            device_id,
            os_name: device.operatingSystem ?? '',
            os_version: device.osVersion ?? '',
            manufacturer: device.manufacturer ?? '',
          })
          .pipe(catchError((failure) => throwError(() => this.mapping.loginError(failure))));
      }),
      switchMap(this.session.handleTokenResponse),
    );

  /**
   * Needs a session for the member, because the token comes from there and not from the caller.
   * Unlike getLoggedInUserInfo, it announces nothing.
   */
  readonly getUserInfo = (memberID: string): Observable<User> =>
    this.session.getAccessToken().pipe(switchMap((token) => this.readUser(memberID, token)));

  /** Also tells the ordering vendor who the member is. */
  readonly getLoggedInUserInfo = (): Observable<User | null> =>
    this.session.getToken().pipe(
      switchMap((token) => {
        if (!token) return of(null);
        const signIn = { provider: LoyaltyProviderType.spendgo, token: token.access_token };
        // The record and the announcement use the same token. The announcement waits for the
        // record, so a failed read tells the ordering vendor nothing.
        return this.readUser(token.spendgo_id, token.access_token).pipe(tap(() => this.signIns.next(signIn)));
      }),
    );

  readonly createAccount = (
    account: NewAccount,
    additionalFields: AdditionalUserField[],
  ): Observable<User> => {
    // Becomes properties of the request, so the field postalCode with the value 43215 is sent as
    // postalCode: '43215'. They are spread last and would replace a fixed property of the same
    // name.
    const answers = additionalFields.map(({ providerFieldName, value }) => [providerFieldName, value]);
    return this.api
      .createMember({
        email: account.email,
        dob: account.dob,
        first_name: account.firstName,
        last_name: account.lastName,
        password: account.password,
        phone: account.phone,
        email_opt_in: account.emailOptIn,
        sms_opt_in: account.smsOptIn,
        ...Object.fromEntries(answers),
      })
      .pipe(
        catchError((failure) => throwError(() => this.mapping.spendgoErrorToOrvantaError(failure))),
        switchMap(({ status, id }) =>
          this.enterNewAccount(status, account, String(id)).pipe(
            catchError((failure) => {
              // The account exists by now. The mark lets the caller tell a failure to enter it
              // from a refused sign-up, which is caught further up and doesn't get this mark.
              const refusal = this.mapping.spendgoErrorToOrvantaError(failure);
              return throwError(() => markRefusal(refusal, { kind: 'joined' }));
            }),
          ),
        ),
      );
  };

  /**
   * Sends only the contact details and the two opt-ins; a changed birthday, for example, doesn't
   * reach Spendgo from here. The result is the record read back, so it shows what Spendgo has
   * stored.
   */
  readonly updateUserInfo = (user: User): Observable<User> => {
    const memberID = String(user.userID);
    return this.session.getAccessToken().pipe(
      switchMap((token) =>
        this.api
          .updateMember(
            {
              spendgo_id: memberID,
              phone: user.phoneNumber ?? '',
              email: user.email,
              first_name: user.firstName,
              last_name: user.lastName,
              email_opt_in: user.emailOptIn,
              sms_opt_in: user.sMSOptIn,
            },
            token,
          )
          .pipe(
            // The change is made, even if the new record can't be read.
            switchMap(() => this.readUser(memberID, token).pipe(catchError(() => of(user)))),
          ),
      ),
    );
  };

  /** If Spendgo refuses, the member stays signed in. */
  readonly logOut = (): Observable<null> =>
    this.session.getAccessToken().pipe(
      switchMap((token) => this.api.signOut(token)),
      switchMap(this.session.clearTokens),
      tap(() => this.signIns.next(null)),
    );

  readonly forgotPassword = (email: string): Observable<unknown> =>
    this.api
      .resetPassword({ email })
      .pipe(catchError((failure) => throwError(() => this.mapping.passwordResetError(failure))));

  private enterNewAccount(
    status: string,
    { email, password }: NewAccount,
    memberID: string,
  ): Observable<User> {
    // Signing in would be refused until the address is verified, so this ends with an explanation
    // instead. Any other status goes on to the sign-in.
    if (status === SpendgoAccountStatus.WAITING_FOR_VERIFICATION) {
      return throwError(
        () =>
          new ProviderError(
            'Your account has been created, but you must verify your email before you can login. Please check your inbox for the verification email',
          ),
      );
    }
    // The order matters: logIn fills the session from which getUserInfo takes its token.
    return this.logIn(email, password).pipe(switchMap(() => this.getUserInfo(memberID)));
  }

  /**
   * Takes the token from the caller, who has already asked the session for it, so one operation
   * uses one token throughout.
   */
  private readUser(memberID: string, token: string | null): Observable<User> {
    return this.api
      .retrieveMember({ spendgo_id: memberID }, token)
      .pipe(map(this.mapping.retrieveMemberResponseToUser));
  }
}
