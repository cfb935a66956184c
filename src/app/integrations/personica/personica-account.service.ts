/*
 * Signs members in and out at Personica, creates accounts, and reads and changes the member's
 * record. Signing in only stores the token in the session, from which the other methods get it.
 * Reading the record stores the member's ID as well. `getLoggedInUserInfo` announces the sign-in
 * on `signIns`, and `logOut` takes it back with null.
 */
import { Injectable, inject } from '@angular/core';
import { OrderService } from '@app/core/providers/order.service';
import { currentTime } from '@app/core/time/current-time';
import { AdditionalUserField } from '@app/records/additional-user-field';
import { LoyaltyProviderType } from '@app/records/loyalty-provider-type';
import { NewAccount } from '@app/records/new-account';
import { ProviderError } from '@app/records/provider-error';
import { SSOLogin } from '@app/records/sso-login';
import { User } from '@app/records/user';
import { BehaviorSubject, Observable, catchError, defer, map, of, switchMap } from 'rxjs';
import { isProvider } from '../is-provider';
import { PersonicaAPIService } from './personica-api.service';
import { PersonicaMappingService } from './personica-mapping.service';
import { PersonicaSessionService } from './personica-session.service';

/**
 * In milliseconds, as `getTime` counts, while the login answer gives its lifetime in seconds.
 */
const second = 1000;

/** Signing in, up and out, and the member's record. */
@Injectable({ providedIn: 'root' })
export class PersonicaAccountService {
  private readonly api = inject(PersonicaAPIService);
  private readonly mapping = inject(PersonicaMappingService);
  private readonly session = inject(PersonicaSessionService);
  private readonly orderService = inject(OrderService);
  /**
   * Keeps the latest sign-in, so that a late subscriber gets it at once. Null stands for nobody.
   */
  private readonly signIns = new BehaviorSubject<SSOLogin | null>(null);

  /**
   * Hands out a view without `next`, so that sign-ins are announced only from this class.
   */
  readonly getSSOLoginSubject = (): Observable<SSOLogin | null> => this.signIns.asObservable();

  /**
   * The lifetime becomes a point in time: with `expires` 3600, a login at noon is stored as valid
   * until one o'clock. The access token is answered only after the session has stored it. Nothing
   * is announced on `signIns` yet, which is left to `getLoggedInUserInfo`.
   */
  readonly logIn = (email: string, password: string): Observable<string> =>
    this.api.getMemberAccessToken({ username: email, password }).pipe(
      switchMap(({ accessToken, expires }) =>
        this.session.storeToken({
          access_token: accessToken,
          expires: new Date(currentTime().getTime() + expires * second).toISOString(),
        }),
      ),
      map(({ access_token }) => access_token),
    );

  /** Starts at once, and sends nothing to Personica. */
  readonly logOut = (): Observable<null> =>
    defer(() => {
      this.session.end();
      // Without this, late subscribers would still get the old token from the subject.
      this.signIns.next(null);
      return of(null);
    });

  readonly getUserInfo = (): Observable<User> =>
    this.session.forMember((token) =>
      this.api.getMemberDetail(token).pipe(
        switchMap(async (member) => {
          // Awaited, so that the ID is in place before the caller gets the user. If it can't be
          // stored, the whole read fails.
          await this.session.storeMemberID(member.memberId);
          return this.mapping.memberResponseToUser(member);
        }),
      ),
    );

  /** Also tells the ordering vendor who the member is. */
  readonly getLoggedInUserInfo = (): Observable<User> =>
    this.session.getAuthToken().pipe(
      switchMap((token) => {
        // A missing sign-in is an ordinary answer here and no error. `createAccount` relies on
        // this for its last step.
        if (!token) return of({ userID: null, isGuest: true });
        // Sent before the record is read, so subscribers get the token even if that read fails.
        this.signIns.next({ provider: LoyaltyProviderType.personica, token: token.access_token });
        return this.getUserInfo();
      }),
    );

  /** The new member isn't signed in yet, so this answers a guest. */
  readonly createAccount = (account: NewAccount, additionalFields: AdditionalUserField[]): Observable<User> =>
    this.api.getSignUpToken().pipe(
      switchMap(({ message: token }) =>
        this.api.createMember(this.mapping.newAccountToMember(account, additionalFields), token),
      ),
      switchMap(({ memberID }) => this.session.storeMemberID(memberID)),
      switchMap(this.getLoggedInUserInfo),
    );

  /**
   * The `catchError` belongs to the second read alone. If the update itself fails, the caller gets
   * the error, and not a user that looks saved.
   */
  readonly updateUserInfo = (user: User): Observable<User> =>
    this.session
      .forMember((token) => this.api.updateMember(this.mapping.userToMemberUpdate(user), token))
      // The change is made, even if the new record can't be read.
      .pipe(switchMap(() => this.getUserInfo().pipe(catchError(() => of(user)))));

  /** Members have the same password at Olo, which sends them a new one. */
  readonly forgotPassword = (email: string): Observable<unknown> =>
    this.orderService.getService().pipe(
      switchMap((orders) => {
        // The check also narrows the type to the Olo provider. With another vendor the `throw`
        // reaches the subscriber as an error of the Observable.
        if (isProvider(orders, 'olo')) return orders.forgotPassword(email);
        throw new ProviderError('Passwords can’t be reset here. Please ask the restaurant.');
      }),
    );
}
