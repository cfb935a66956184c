import { Injectable, inject } from '@angular/core';
import { isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { DateTime } from '@app/core/time/date-time';
import { AdditionalUserField } from '@app/records/additional-user-field';
import { CateringLink } from '@app/records/catering-link';
import { NewAccount } from '@app/records/new-account';
import { markRefusal } from '@app/records/refusal';
import { LoyaltyLocation, User } from '@app/records/user';
import { AppStore } from '@app/actions/app-store';
import { Observable, catchError, forkJoin, map, of, switchMap, throwError } from 'rxjs';
import { OloAccountService } from '../olo/olo-account.service';
import { OloMappingService } from '../olo/olo-mapping.service';
import { OloSessionService } from '../olo/olo-session.service';
import { PunchhAPIService } from '../punchh/punchh-api.service';
import { PunchhMappingService } from '../punchh/punchh-mapping.service';
import { PunchhMember } from '../punchh/punchh-records';
import { PunchhOloSessionService } from './punchh-olo-session.service';
import { PunchhOloSignInService } from './punchh-olo-sign-in.service';

/** The member's record. Olo has the name and the contact data, Punchh the rest. */
@Injectable({ providedIn: 'root' })
export class PunchhOloAccountService {
  private readonly punchh = inject(PunchhAPIService);
  private readonly mapping = inject(PunchhMappingService);
  private readonly olo = inject(OloAccountService);
  private readonly oloMapping = inject(OloMappingService);
  private readonly session = inject(PunchhOloSessionService);
  private readonly oloSession = inject(OloSessionService);
  private readonly signIns = inject(PunchhOloSignInService);
  private readonly store = inject(AppStore);

  /** Null if nobody is signed in. */
  readonly renewOloToken = (): Observable<string | null> =>
    this.session
      .getMobileToken()
      .pipe(switchMap((token) => (token ? this.session.linkOlo(token) : of(null))));

  /** Olo's token may be from the last visit, so each visit gets a new one. */
  readonly getLoggedInUserInfo = (): Observable<User | null> =>
    this.signIns.whenArrived().pipe(
      switchMap(() => this.renewOloToken()),
      switchMap((token) => (token ? this.getUserInfo() : of(null))),
    );

  readonly getUserInfo = (): Observable<User> =>
    forkJoin([
      this.oloSession.getAuthToken().pipe(switchMap((token) => this.olo.readMember(token ?? ''))),
      this.readMember(),
      // If they can't be read, only the favorite restaurant is missing.
      this.getLoyaltyLocations().pipe(catchError(() => of([]))),
    ]).pipe(
      map(([{ userAsBarcode: _, userAsQrCode: __, ...user }, member, locations]) => ({
        ...this.mapping.toUser(member, locations),
        ...user,
      })),
    );

  readonly createAccount = (account: NewAccount, additionalFields: AdditionalUserField[]): Observable<User> =>
    this.punchh
      .createUser({
        email: account.email,
        first_name: account.firstName,
        last_name: account.lastName,
        password: account.password,
        phone: account.phone,
        fav_location_id: account.favoriteLocation?.locationID ?? '',
        ...(account.dob && { birthday: account.dob }),
        ...toFields(additionalFields),
      })
      .pipe(
        catchError((failure) => throwError(() => this.mapping.createAccountError(failure))),
        switchMap((member) => this.enterNew(member, account)),
      );

  /**
   * Each change ends Olo's token. If the answer to the last one got lost, only Olo knows the new token.
   * Punchh comes before Olo, since it can refuse a phone number that another member has.
   */
  readonly updateUserInfo = (user: User, additionalFields: AdditionalUserField[]): Observable<User> =>
    this.renewOloToken().pipe(
      switchMap(() => this.updateMember(user, additionalFields)),
      switchMap(() => this.olo.updateUserInfo(user)),
      // The change is made, even if the new record can't be read.
      switchMap(({ userID }) => this.getUserInfo().pipe(catchError(() => of({ ...user, userID })))),
    );

  readonly logOut = (userID: string | null): Observable<string | null> =>
    this.olo.endToken(userID).pipe(switchMap((token) => this.session.end().pipe(map(() => token))));

  readonly forgotPassword = this.punchh.sendForgotPasswordEmail;

  /** Punchh doesn't ask for the current password, so signing in with it checks it. */
  readonly changePassword = (email: string, currentPassword: string, newPassword: string) =>
    this.punchh.logIn(email, currentPassword).pipe(
      catchError((failure) => throwError(() => this.mapping.loginError(failure))),
      switchMap(({ authentication_token }) => this.punchh.changePassword(newPassword, authentication_token)),
    );

  readonly deleteAccount = (): Observable<boolean> =>
    this.session.getMobileToken().pipe(
      switchMap((token) => this.punchh.deleteAccount(token)),
      map(() => true),
    );

  /** The brand's restaurants in the loyalty program. */
  readonly getLoyaltyLocations = (): Observable<LoyaltyLocation[]> =>
    this.punchh
      .getMeta()
      .pipe(map(({ locations }) => locations?.map(this.mapping.punchhLocationToLoyaltyLocation) ?? []));

  /** Signs the member in at the catering site, too. */
  readonly cateringLink = (): Observable<CateringLink> =>
    forkJoin([this.punchh.getCateringLinkConfig(), this.session.getCateringTokens()]).pipe(
      map(([config, tokens]) => ({
        ...config,
        link: Object.entries({ ...tokens, client: config.clientId }).reduce(
          (link, [name, value]) => link.replace(`{${name}}`, encodeURIComponent(value ?? '')),
          config.link,
        ),
      })),
    );

  /** The account exists, so nothing that fails after Olo's answer may make the member sign up again. */
  private enterNew(created: PunchhMember, account: NewAccount): Observable<User> {
    const { authentication_token: member, access_token: access } = created;
    return this.signIns.enter({ member, access }).pipe(
      catchError((failure) => {
        // A lost answer stays recognisable, so that the member is signed in with the new password.
        const refusal = isVendorsRefusal(failure) ? this.oloMapping.oloError(failure) : failure;
        return throwError(() => markRefusal(refusal, { kind: 'joined' }));
      }),
      switchMap((userID) =>
        forkJoin([
          this.olo
            .updateOptIns(userID, account.emailOptIn, account.smsOptIn)
            .pipe(catchError(() => of({ emailOptIn: false, sMSOptIn: false }))),
          this.getLoyaltyLocations().pipe(catchError(() => of([]))),
        ]).pipe(
          map(([optIns, locations]) => ({ ...this.mapping.toUser(created, locations), ...optIns, userID })),
        ),
      ),
    );
  }

  private readMember(): Observable<PunchhMember> {
    return this.session.getMemberToken().pipe(
      switchMap((token) =>
        token
          ? this.punchh.getUserInfo(token)
          : this.session.getAccessToken().pipe(
              switchMap(this.punchh.getUserInfoByAccessToken),
              switchMap((member) =>
                this.session.storeMemberToken(member.authentication_token).pipe(map(() => member)),
              ),
            ),
      ),
    );
  }

  /** The page shows Olo's name and phone number, so Punchh only gets those that the member has changed. */
  private updateMember(user: User, additionalFields: AdditionalUserField[]) {
    const { favoriteLocation, birthday, firstName, lastName, phoneNumber } = user;
    const shown = this.store.snapshot.user.user;
    const changes = {
      ...(firstName !== shown?.firstName && { first_name: firstName }),
      ...(lastName !== shown?.lastName && { last_name: lastName }),
      ...(phoneNumber !== shown?.phoneNumber && { phone: phoneNumber }),
      ...(birthday && { birthday: new DateTime(birthday).format('yyyy-MM-dd') }),
      ...(favoriteLocation && { favourite_location_ids: favoriteLocation.locationID }),
      ...toFields(additionalFields),
    };
    return Object.keys(changes).length
      ? this.session.getMemberToken().pipe(
          switchMap((token) => this.punchh.updateUserInfo(token, changes)),
          catchError((failure) => throwError(() => this.mapping.createAccountError(failure))),
        )
      : of(null);
  }
}

const toFields = (fields: AdditionalUserField[]) =>
  Object.fromEntries(fields.map(({ providerFieldName, value }) => [providerFieldName, value]));
