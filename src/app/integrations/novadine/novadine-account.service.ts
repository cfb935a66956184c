import { Injectable, Injector, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { Failure, isUnanswered, isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { VendorTable } from '@app/core/providers/vendor-table';
import { DateTime } from '@app/core/time/date-time';
import { UtilityService } from '@app/core/utility/utility.service';
import { NewAccount } from '@app/records/new-account';
import { ProviderError } from '@app/records/provider-error';
import { UserProvider } from '@app/records/providers/user-provider';
import { User } from '@app/records/user';
import { VendorID } from '@app/records/vendor-id';
import { Observable, catchError, map, of, retry, switchMap, throwError } from 'rxjs';
import { NovadineAPIService } from './novadine-api.service';
import { NovadineCustomer } from './novadine-customer-records';
import { NovadineMappingService } from './novadine-mapping.service';
import { NovadineSessionService } from './novadine-session.service';

/** The members' accounts. Guests have one, too, without knowing it. */
@Injectable({ providedIn: 'root' })
export class NovadineAccountService {
  private readonly api = inject(NovadineAPIService);
  private readonly mapping = inject(NovadineMappingService);
  private readonly session = inject(NovadineSessionService);
  private readonly directus = inject(DirectusService);
  private readonly utility = inject(UtilityService);
  private readonly injector = inject(Injector);
  private readonly vendors = inject(VendorTable);

  readonly logIn = (email: string, password: string): Observable<string> =>
    this.enter(email, password).pipe(switchMap((customerID) => this.session.saveUserID(customerID)));

  readonly logInAsGuest = (): Observable<string> =>
    this.api
      .logInGuestCustomer(location.hostname)
      .pipe(switchMap((customerID) => this.session.saveUserID(customerID)));

  /** The next visit begins as a new guest's, even if that can't be prepared now. */
  readonly logOut = (): Observable<string | null> =>
    this.api.logOutCustomer().pipe(
      switchMap(() => this.session.removeUserID()),
      switchMap(() => this.logInAsGuest().pipe(catchError(() => of(null)))),
    );

  readonly getUserInfo = (customerID: string): Observable<User> =>
    this.api.getCustomerInfo(customerID).pipe(switchMap(this.withLoyalty));

  /** Without an answer it isn't known whether somebody is signed in, so this fails. */
  readonly getLoggedInUserInfo = (): Observable<User | null> =>
    this.session.getUserID().pipe(
      switchMap((kept) => (kept ? this.api.getLoggedInCustomerInfo() : of(null))),
      switchMap((customer) =>
        customer?.customer_id
          ? this.session.saveUserID(customer.customer_id).pipe(switchMap(() => this.withLoyalty(customer)))
          : of(null),
      ),
      catchError((failure: Failure) => (isVendorsRefusal(failure) ? of(null) : throwError(() => failure))),
    );

  /**
   * NovaDine doesn't sign new members in, and takes a birthday only from members. If that fails, the account is
   * there all the same, and the answer counts as a guest, who then signs in.
   */
  readonly createAccount = (account: NewAccount): Observable<User> => {
    const profile = {
      email: account.email,
      first_name: account.firstName,
      last_name: account.lastName,
      phone: account.phone,
      email_optin: account.emailOptIn,
    };
    const member$ = this.logIn(account.email, account.password).pipe(
      switchMap((customerID) =>
        this.api
          .updateCustomerInfo(customerID, { ...profile, birthdate: account.dob })
          .pipe(catchError(() => this.api.getCustomerInfo(customerID))),
      ),
      switchMap(this.withLoyalty),
      map((user) => ({ ...user, isGuest: false })),
    );
    return this.api
      .registerNewCustomer({
        ...profile,
        password: account.password,
        source: location.hostname,
        platform: 'orvanta',
        auto_login: false,
        email_user: null,
        company_name: null,
        fax: null,
        tax_exempt: null,
        tax_exempt_id: null,
        tax_exempt_exp: null,
        extra: null,
      })
      .pipe(
        switchMap((customer) =>
          member$.pipe(
            retry(1),
            catchError(() => of({ ...this.mapping.toUser(customer, null), isGuest: true })),
          ),
        ),
        catchError((failure) => {
          const failed = throwError(() => this.mapping.regNewCustErr(failure));
          // The account may be there although the answer was lost.
          return isUnanswered(failure) ? member$.pipe(catchError(() => failed)) : failed;
        }),
      );
  };

  readonly updateUserInfo = (user: User): Observable<User> =>
    this.api
      .updateCustomerInfo(String(user.userID), {
        email: user.email,
        first_name: user.firstName,
        last_name: user.lastName,
        phone: user.phoneNumber,
        email_optin: user.emailOptIn,
        birthdate: user.birthday ? new DateTime(user.birthday).format('yyyy-MM-dd') : undefined,
      })
      .pipe(
        switchMap(this.withLoyalty),
        // NovaDine doesn't tell this.
        map((updated) => ({ ...updated, emailOptIn: user.emailOptIn })),
      );

  readonly deleteAccount = (customerID: string | null): Observable<boolean> =>
    this.api.deleteUser(String(customerID)).pipe(map(({ ok }) => ok));

  readonly forgotPassword = (email: string): Observable<unknown> =>
    this.getPasswordKeeper().pipe(
      switchMap((keeper) =>
        keeper ? keeper.forgotPassword(email) : this.api.forgotPassword(email).pipe(map(() => null)),
      ),
    );

  /** The link in the e-mail brings the token. */
  readonly resetPassword = (newPassword: string): Observable<unknown> => {
    if (!newPassword) return throwError(() => new ProviderError("New password can't be blank."));
    return this.getPasswordKeeper().pipe(
      switchMap((keeper) => {
        if (keeper) return keeper.resetPassword(newPassword);
        const token = this.utility.getQueryStringParam('t');
        if (!token) throw new ProviderError('Token parameters missing.');
        return this.api.resetPassword(null, newPassword, token);
      }),
    );
  };

  /** NovaDine doesn't ask for the current password, so it is checked by signing in with it. */
  readonly changePassword = (email: string, currentPassword: string, newPassword: string) =>
    this.enter(email, currentPassword).pipe(
      switchMap(() => this.api.changePassword(email, newPassword)),
      map(() => null),
    );

  /** Members sign in with NovaDine itself or, through it, with another company's account. */
  private enter(email: string, password: string): Observable<VendorID> {
    return this.getLoginProvider().pipe(
      switchMap((provider) =>
        provider === 'novadine'
          ? this.api
              .logInExistingCustomer(email, password)
              .pipe(catchError((failure) => throwError(() => this.mapping.loginError(failure))))
          : this.api
              .logInByForeignAuth(email, password, provider)
              .pipe(catchError((failure) => throwError(() => foreignError(failure)))),
      ),
    );
  }

  /** The company that sends the links for a new password and knows them again. Null if it is NovaDine. */
  private getPasswordKeeper(): Observable<UserProvider | null> {
    return this.getLoginProvider().pipe(
      switchMap((provider) => {
        if (provider === 'novadine') return of(null);
        const vendor = provider === 'paytronix' ? this.vendors.find(provider) : null;
        if (vendor?.serves('user_provider')) return this.injector.get(vendor.provider);
        throw new ProviderError('Your password can’t be changed here. Please contact us.');
      }),
    );
  }

  private getLoginProvider(): Observable<string> {
    return this.directus
      .getNovadineSettings()
      .pipe(map((settings) => settings?.provider?.toLowerCase() || 'novadine'));
  }

  /** If the loyalty record can't be read, only the member's code is missing. */
  private readonly withLoyalty = (customer: NovadineCustomer): Observable<User> =>
    this.api.retrieveCustomerLoyaltyBalances(customer.customer_id).pipe(
      catchError(() => of(null)),
      map((loyalty) => this.mapping.toUser(customer, loyalty)),
    );
}

function foreignError(failure: Failure): Failure {
  return isVendorsRefusal(failure)
    ? new ProviderError('Invalid email/password', { cause: failure })
    : failure;
}
