/*
 * Exchanges the member's credentials for Paytronix tokens and hands these to the session, which
 * keeps the sign-in for later calls. Calls on behalf of a member go through `session.forMember`,
 * which supplies the card number, access token, guest and account ID. The record is joined from
 * guest, account and restaurants, and mapped to a `User`. Tokens have to be stored before the
 * record is read, and the kept record forgotten after a change, because reading starts from the
 * session.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { DeviceService } from '@app/core/platform/device.service';
import { remembered } from '@app/core/storage/remembered';
import { DateTime } from '@app/core/time/date-time';
import { AdditionalUserField } from '@app/records/additional-user-field';
import { AppleSignInResponse } from '@app/records/apple-sign-in-response';
import { LoyaltyProviderType } from '@app/records/loyalty-provider-type';
import { NewAccount } from '@app/records/new-account';
import { ProviderError } from '@app/records/provider-error';
import { SSOLogin } from '@app/records/sso-login';
import { LoyaltyLocation, User } from '@app/records/user';
import {
  BehaviorSubject,
  Observable,
  catchError,
  defer,
  forkJoin,
  map,
  of,
  switchMap,
  tap,
  throwError,
} from 'rxjs';
import { PaytronixAPIService, toTemplateCode } from './paytronix-api.service';
import { isSignInRefusal } from './paytronix-errors';
import { PaytronixMappingService } from './paytronix-mapping.service';
import { checkOauthState, oauthReturnAddress } from './paytronix-oauth';
import { PaytronixToken } from './paytronix-records';
import { PaytronixSessionService } from './paytronix-session.service';

/** Signing in, up and out, and the member's record. */
@Injectable({ providedIn: 'root' })
export class PaytronixAccountService {
  private readonly api = inject(PaytronixAPIService);
  private readonly mapping = inject(PaytronixMappingService);
  private readonly session = inject(PaytronixSessionService);
  private readonly directus = inject(DirectusService);
  private readonly device = inject(DeviceService);
  /**
   * Holds the latest announcement, so a late subscriber gets it at once. It is filled when the
   * record is asked for, not by `logIn` itself, and goes back to null in `logOut`.
   */
  private readonly signIns = new BehaviorSubject<SSOLogin | null>(null);

  readonly getSSOLoginSubject = (): Observable<SSOLogin | null> => this.signIns.asObservable();

  /**
   * The settings come first because the card template is taken from them; without settings the
   * template code is 0. `signedIn` stands last, so a failure to read the settings passes through
   * `loginError` too.
   */
  readonly logIn = (email: string, password: string): Observable<string> =>
    this.directus.getPaytronixSettings().pipe(
      switchMap((settings) => this.api.logIn(email, password, toTemplateCode(settings ?? {}))),
      this.signedIn(),
    );

  /** Uses the code of a partner's site, or of Paytronix's own sign-in page if the brand uses that. */
  readonly logInWithToken = (code: string, redirectURL: string, state?: string | null): Observable<string> =>
    this.directus.getPaytronixSettings().pipe(
      switchMap((settings) => {
        if (!settings?.enable_oauth) return this.api.loginWithToken(code, redirectURL);
        // A throw in here becomes an error of the stream, so a state that is rejected stops the
        // sign-in before the code is sent.
        checkOauthState(state);
        // OAuth wants the same return address here as when the code was requested, so the caller's
        // `redirectURL` isn't used in this case.
        return this.api.loginWithToken(code, oauthReturnAddress());
      }),
      this.signedIn(),
    );

  /**
   * The `true` tells `loginError` that the failure comes from a Facebook sign-in.
   */
  readonly logInWithFacebook = (email: string, accessToken: string, facebookUserID: string) =>
    this.api.loginWithFacebook(email, accessToken, facebookUserID).pipe(this.signedIn(true));

  /**
   * If Paytronix doesn't know the Apple ID, an account is created. After a lost answer that isn't certain, so
   * none is.
   */
  readonly logInWithApple = (response: AppleSignInResponse): Observable<string> =>
    this.api.loginWithApple(response).pipe(
      catchError((failure) =>
        isSignInRefusal(failure)
          ? defer(() => this.device.getApp()).pipe(
              switchMap(({ id }) => this.api.signUpWithApple(response, id)),
            )
          : throwError(() => failure),
      ),
      switchMap(this.session.storeAuthToken),
    );

  readonly connectWithFacebook = (_email: string, accessToken: string, facebookUserID: string) =>
    this.session.forMember(({ cardNumber }) =>
      this.api.connectWithFacebook(cardNumber, accessToken, facebookUserID),
    );

  /**
   * Unlike the Facebook link, this one is answered with new tokens, and they must replace the
   * stored ones before the caller goes on.
   */
  readonly connectWithApple = (response: AppleSignInResponse): Observable<string> =>
    this.session.forMember(({ cardNumber }) =>
      defer(() => this.device.getApp()).pipe(
        switchMap(({ id }) => this.api.connectWithApple(response, id, cardNumber)),
        switchMap(this.session.storeAuthToken),
      ),
    );

  /** Starts at once, and sends nothing to Paytronix. */
  readonly logOut = (): Observable<null> =>
    defer(() => {
      // Subscribers of `signIns` run during `next`, so the session ends first and they find it
      // already closed.
      this.session.end();
      this.signIns.next(null);
      return of(null);
    });

  /** Also tells the ordering vendor who the member is. */
  readonly getLoggedInUserInfo = (): Observable<User | null> =>
    this.session.keepFor<User | null>((token) => {
      if (!token) return of(null);
      // Announced before the record is read, so subscribers have the token even if that reading
      // fails.
      this.signIns.next({ provider: LoyaltyProviderType.paytronix, token: token.access_token });
      return this.readUser();
    });

  /**
   * For callers that can't go on without a member: where `getLoggedInUserInfo` gives null, this
   * fails.
   */
  readonly getUserInfo = (): Observable<User> =>
    this.getLoggedInUserInfo().pipe(
      map((user) => {
        if (!user) throw new ProviderError('Please sign in once more.');
        return user;
      }),
    );

  /**
   * The tokens are stored first, since `getUserInfo` takes them from the session. A failure can
   * also come from that reading, so it doesn't prove that no account was made.
   */
  readonly createAccount = (account: NewAccount, additionalFields: AdditionalUserField[]): Observable<User> =>
    this.api
      .createUser(account, additionalFields)
      .pipe(switchMap(this.session.storeAuthToken), switchMap(this.getUserInfo));

  /**
   * Needs the complete user: a missing name or phone number is sent as empty text and a missing
   * opt-in as false. Only the favorite restaurant and the birthday are left out when they are
   * missing.
   */
  readonly updateUserInfo = (user: User, additionalFields: AdditionalUserField[]): Observable<User> =>
    this.session
      .forMember(({ accessToken, cardNumber }) =>
        this.api.updateUser(
          {
            access_token: accessToken,
            card_number: cardNumber,
            email: user.email ?? '',
            first_name: user.firstName ?? '',
            last_name: user.lastName ?? '',
            phone: user.phoneNumber ?? '',
            email_optin: user.emailOptIn ?? false,
            sms_optin: user.sMSOptIn ?? false,
            location_code: user.favoriteLocation?.locationID,
            date_of_birth: user.birthday ? new DateTime(user.birthday).format('yyyy-MM-dd') : undefined,
          },
          additionalFields,
        ),
      )
      .pipe(
        tap(() => this.session.forgetUserInfo()),
        // The change is made, even if the new record can't be read.
        switchMap(() => this.getUserInfo().pipe(catchError(() => of(user)))),
      );

  /**
   * Never gives false, since a refusal arrives as an error. It doesn't call `logOut`; that is up
   * to the caller.
   */
  readonly deleteAccount = (): Observable<boolean> =>
    this.session.forMember(({ cardNumber }) => this.api.deleteAccount(cardNumber)).pipe(map(() => true));

  /**
   * These can be handed on without a wrapper because they are arrow functions bound to the API
   * service. `api` must stay declared above them, as fields are set in order.
   */
  readonly forgotPassword = this.api.sendForgotPasswordEmail;
  readonly getResetPasswordCode = this.api.sendResetPasswordEmail;

  /**
   * The code is looked up at the time of the call, and may be null if none is remembered.
   */
  readonly resetPassword = (newPassword: string) =>
    this.api.resetPassword(remembered.resetPasswordCode.get(), newPassword);

  readonly getOloSSOToken = (accessToken: string): Observable<{ access_token: string }> =>
    this.session.forMember(({ cardNumber }) => this.api.getOloSSOToken(accessToken, cardNumber));

  /** The brand's restaurants in the loyalty program, or those of one group. */
  readonly getLoyaltyLocations = (): Observable<LoyaltyLocation[]> =>
    this.directus.getPaytronixSettings().pipe(
      switchMap((settings) =>
        settings?.store_group_code
          ? this.api.getLocationsByGroup(settings.store_group_code)
          : this.api.getLocations(),
      ),
      map((stores) => stores.map(this.mapping.ptxStoreToLoyaltyLocation)),
    );

  /**
   * Both readings run side by side and the user is built when both are complete. A failure of the
   * member's part fails the whole; `guest` travels along with `account` because the mapping needs
   * both.
   */
  private readUser(): Observable<User> {
    return forkJoin([
      this.session.forMember(({ guest, accessToken, accountID }) =>
        this.api.getAccountInfo(accessToken, accountID).pipe(map((account) => ({ guest, account }))),
      ),
      // If they can't be read, only the favorite restaurant is missing.
      this.getLoyaltyLocations().pipe(catchError(() => of([]))),
    ]).pipe(map(([{ guest, account }, locations]) => this.mapping.infoToUser(guest, account, locations)));
  }

  /**
   * The failure is translated before the token is stored, so an error of `storeAuthToken` keeps
   * its own form and isn't shown as a refused sign-in.
   */
  private signedIn(facebook = false) {
    return (token$: Observable<PaytronixToken>): Observable<string> =>
      token$.pipe(
        catchError((failure: HttpErrorResponse) =>
          throwError(() => this.mapping.loginError(failure, facebook)),
        ),
        switchMap(this.session.storeAuthToken),
      );
  }
}
