/*
 * Turns calls into requests to Punchh's two APIs, with the member and the brand named where each
 * expects them. The public methods choose address, token and values; read, change and ask build
 * requests for the online API, mobile and changeMobile those for the mobile one. These five go
 * through withClient, which takes the client from the brand's settings and builds the request once
 * somebody subscribes. getOauthToken goes past them and posts directly.
 */
import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { cached } from '@app/core/cms/response-cache';
import { remembered } from '@app/core/storage/remembered';
import { UtilityService } from '@app/core/utility/utility.service';
import { CateringLink } from '@app/records/catering-link';
import { VendorID } from '@app/records/vendor-id';
import { environment } from '@environments/environment';
import { Observable, map, switchMap } from 'rxjs';
import { expectingList, has } from '../expecting-list';
import { path, query } from '../vendor-path';
import { PunchhHttpService } from './punchh-http.service';
import {
  PunchhBalance,
  PunchhEvent,
  PunchhHandOver,
  PunchhLocation,
  PunchhMember,
  PunchhMessage,
  PunchhMobileSignIn,
  PunchhRedemption,
  PunchhSignIn,
  PunchhTokenSignIn,
} from './punchh-records';

const minute = 60_000;

type Token = string | null;
/**
 * May hold empty values, as given leaves them out of the query.
 */
type Values = Record<string, string | number | null | undefined>;

/** One method for each of Punchh's endpoints. Those that begin with "mobile" or take a `bearer` belong to the mobile API. */
@Injectable({ providedIn: 'root' })
export class PunchhAPIService {
  private readonly http = inject(PunchhHttpService);
  private readonly directus = inject(DirectusService);
  private readonly utility = inject(UtilityService);

  // The brand's settings

  readonly getClientID = (): Observable<string> =>
    this.directus.getPunchhSettings().pipe(map((settings) => settings?.punchh_client_id ?? ''));

  /**
   * Missing settings count as switched off.
   */
  readonly isOauthEnabled = (): Observable<boolean> =>
    this.directus.getPunchhSettings().pipe(map((settings) => !!settings?.enable_oauth));

  /**
   * Missing settings give a disabled link with empty strings, so callers get a complete record in
   * either case.
   */
  readonly getCateringLinkConfig = (): Observable<CateringLink> =>
    this.directus.getPunchhSettings().pipe(
      map((settings) => ({
        enabled: !!settings?.enable_catering,
        link: settings?.catering_link ?? '',
        linkGuest: settings?.guest_catering_link ?? '',
        clientId: settings?.punchh_client_id ?? '',
      })),
    );

  /** Opens Punchh's sign-in page. Only who has left for it from here is signed in when coming back. */
  readonly redirectToOauthPage = (): void => {
    // Subscribes here because the method returns nothing that a caller could subscribe to.
    this.directus.getPunchhSettings().subscribe({
      next: (settings) => {
        const { punchhOauthPage, punchhOauthPageProd } = environment;
        const login = this.utility.queryStringify({
          client_id: settings?.punchh_client_id,
          redirect_uri: this.getOauthReturnAddress(),
          response_type: 'code',
          force_logout: 'true',
          sso: '1',
        });
        // Has to be set before the redirect, which leaves the page. followArrivals reads it at the
        // next start and ignores a returning code without it.
        remembered.hasLeftToSignIn.set(true);
        this.utility.redirectTo((settings?.sandbox_mode ? punchhOauthPage : punchhOauthPageProd) + login);
      },
      // If the settings cannot be read, the member stays on the page and hasLeftToSignIn is not
      // set.
      error: () => {},
    });
  };

  // Signing in and up

  readonly logIn = (email: string, password: string) =>
    this.change<PunchhSignIn>('POST', '/customers/sign_in', { user: { email, password } });

  /**
   * Nobody is signed in yet, so the bearer is null and the e-mail address and password in the body
   * name the member.
   */
  readonly mobileLogIn = (email: string, password: string) =>
    this.changeMobile('/users/login', null, { user: { email, password } });

  /**
   * Takes the same kind of token as createAccessTokenForSSO, but the answers differ in shape: here
   * the access token comes under token, beside user, while there both tokens are inside user.
   */
  readonly loginWithSSOToken = (securityToken: string) =>
    this.change<PunchhTokenSignIn>('POST', '/auth/sso', { security_token: securityToken });

  readonly createAccessTokenForSSO = (securityToken: string) =>
    this.change<PunchhHandOver>('POST', '/sso', { security_token: securityToken });

  /**
   * Does not use change, so no client is added to these three fields here. The return address is
   * worked out again and not remembered, so the exchange has to run on the same host from which
   * the member left.
   */
  readonly getOauthToken = (code: string) =>
    this.http.post<{ access_token: string }>('/oauth/token', {
      grant_type: 'authorization_code',
      code,
      redirect_uri: this.getOauthReturnAddress(),
    });

  readonly connectWithFacebook = (email: string, facebookToken: string, facebookUserID: string) =>
    this.change<PunchhSignIn>('POST', '/users/connect_with_facebook', {
      email,
      access_token: facebookToken,
      fb_uid: facebookUserID,
    });

  /**
   * The Facebook token travels inside user, since there is no bearer before this sign-in. The
   * answer brings one in access_token.token.
   */
  readonly mobileConnectWithFacebook = (facebookToken: string) =>
    this.changeMobile<PunchhMobileSignIn>('/users/connect_with_facebook', null, {
      user: { facebook_access_token: facebookToken },
    });

  readonly signInWithApple = (fields: object) => this.change('POST', '/users/connect_with_apple', fields);

  /**
   * Uses mobile and not changeMobile, so the client goes into the query and the body holds nothing
   * but user.
   */
  readonly mobileSignInWithApple = (user: object) =>
    this.mobile<PunchhMobileSignIn>('POST', '/apple_registrations', null, { user });

  readonly createUser = (user: object) => this.change<PunchhMember>('POST', '/customers.json', { user });

  readonly sendForgotPasswordEmail = (email: string) =>
    this.change('POST', '/users/forgot_password', { user: { email } });

  readonly getResetPasswordToken = (email: string, password: string) =>
    this.change('POST', '/users/reset_password_token', { user: { email, password } });

  /**
   * One value fills both fields, so a comparison of two typed passwords has to happen before this
   * call.
   */
  readonly changePassword = (password: string, memberToken: Token) =>
    this.change('PATCH', '/users/change_password', {
      user: { password, password_confirmation: password },
      authentication_token: memberToken,
    });

  // The member's record

  readonly getUserInfo = (memberToken: Token) =>
    this.read<PunchhMember>('/users', { authentication_token: memberToken }, 'id');

  /**
   * Finds the member when a sign-in has given only an access token. The record then brings the
   * member token, which most methods here ask for.
   */
  readonly getUserInfoByAccessToken = (accessToken: Token) =>
    this.read<PunchhMember>('/users', { access_token: accessToken }, 'id');

  /**
   * The flag is sent even if it is false, because change does not filter the body as given filters
   * a query.
   */
  readonly updateUserInfo = (memberToken: Token, user: object, sendComplianceSMS = false) =>
    this.change('PUT', '/users', {
      user,
      authentication_token: memberToken,
      send_compliance_sms: sendComplianceSMS,
    });

  /**
   * Needs the mobile bearer, not the member token that updateUserInfo takes. Both have the type
   * Token, so the compiler does not notice a mix-up.
   */
  readonly deleteAccount = (bearer: Token) => this.mobile('DELETE', '/users', bearer);

  // Points and rewards

  /** The member's record and the forms need it again and again. */
  readonly getMeta = cached(
    () =>
      this.mobile<{ locations?: PunchhLocation[] | null }>('GET', '/meta.json').pipe(
        expectingList('locations'),
      ),
    { maxAge: 5 * minute, keepIf: has('locations') },
  );

  readonly getAccountBalance = (memberToken: Token) =>
    this.read<PunchhBalance>('/checkins/balance', { authentication_token: memberToken }, 'points_balance');

  readonly getUserBalance = (memberToken: Token) =>
    this.read('/users/balance', { authentication_token: memberToken });

  /**
   * The answer is a bare list, so the field named here is its length, which an empty list has as
   * well.
   */
  readonly getAccountHistory = (memberToken: Token) =>
    this.read<PunchhEvent[]>('/accounts', { authentication_token: memberToken }, 'length');

  readonly getAvailableRewards = (memberToken: Token) =>
    this.read('/rewards', { authentication_token: memberToken });

  /**
   * The member goes into the query, the reward and the client into the body. redeemReward(4, 'm')
   * for client c1 posts to /redemptions?authentication_token=m with reward_id 4 and client c1.
   */
  readonly redeemReward = (rewardID: VendorID, memberToken: Token) =>
    this.change<PunchhRedemption>('POST', '/redemptions' + given({ authentication_token: memberToken }), {
      reward_id: rewardID,
    });

  /**
   * Shares its address with redeemReward; the key in the body tells points from a reward.
   */
  readonly redeemPoints = (points: number, memberToken: Token) =>
    this.change<PunchhRedemption>('POST', '/redemptions' + given({ authentication_token: memberToken }), {
      redeemed_points: points,
    });

  /** Names the redemption by its id, or by its code if `isCode` is set. */
  readonly voidPoints = (redemption: VendorID | null, memberToken: Token, isCode: boolean) =>
    this.change('DELETE', '/redemptions', {
      redemption_id: isCode ? null : redemption,
      authentication_token: memberToken,
      redemption_code: isCode ? redemption : null,
    });

  readonly redeemPointsFromScanner = (barcode: string, bearer: Token) =>
    this.changeMobile('/checkins/barcode', bearer, { bar_code: barcode });

  /**
   * Names the member by the access token in the body, whereas the two methods below use the member
   * token in the query.
   */
  readonly createLoyaltyCheckin = (storeNumber: string, accessToken: Token) =>
    this.change('POST', '/checkins', { store_number: storeNumber, access_token: accessToken });

  readonly getLoyaltyCheckin = (externalUID: string, memberToken: Token) =>
    this.ask('GET', '/checkins', memberToken, { external_uid: externalUID });

  readonly deleteLoyaltyCheckin = (externalUID: string, memberToken: Token) =>
    this.ask('DELETE', '/checkins', memberToken, { external_uid: externalUID });

  readonly estimateLoyaltyPointsEarning = (subtotal: number, memberToken: Token) =>
    this.ask('GET', '/loyalty_points_estimator', memberToken, { subtotal_amount: subtotal });

  /**
   * Although this is a POST, ask puts all of these values into the query and sends an empty object
   * as the body.
   */
  readonly pointConversion = (
    ruleID: VendorID,
    sourceValue: number,
    convertedValue: number,
    campaignID: VendorID,
    memberToken: Token,
  ) =>
    this.ask('POST', '/conversions', memberToken, {
      conversion_rule_id: ruleID,
      source_value: sourceValue,
      converted_value: convertedValue,
      social_cause_campaign_id: campaignID,
    });

  readonly getBalanceTimelines = (memberToken: Token) => this.ask('GET', '/balance_timelines', memberToken);

  // Offers

  readonly getAvailableOffers = (memberToken: Token) => this.ask('GET', '/offers', memberToken);

  readonly getApplicableOffers = (memberToken: Token) =>
    this.ask('GET', '/redemptions/applicable_offers', memberToken);

  readonly listAllDeals = (memberToken: Token) => this.ask('GET', '/deals', memberToken);

  readonly getDealDetails = (dealID: VendorID, memberToken: Token) =>
    this.ask('GET', path`/deals/${dealID}`, memberToken);

  readonly saveSelectedDeals = (redeemableUUID: string, memberToken: Token) =>
    this.ask('POST', '/deals', memberToken, { redeemable_uuid: redeemableUUID });

  readonly enrollUser = (itemType: string, itemID: VendorID, memberToken: Token) =>
    this.ask('POST', '/user_enrollments', memberToken, { item_type: itemType, item_id: itemID });

  /**
   * Sends the same address and values as enrollUser, so the method alone makes the difference
   * between joining and leaving.
   */
  readonly deEnrollUser = (itemType: string, itemID: VendorID, memberToken: Token) =>
    this.ask('DELETE', '/user_enrollments', memberToken, { item_type: itemType, item_id: itemID });

  // Messages

  /** This balance contains the messages. Despite its name, it belongs to the online API. */
  readonly mobileFetchUserBalance = (accessToken: Token) =>
    this.read<{ messages?: PunchhMessage[] }>('/users/balance', { access_token: accessToken }).pipe(
      expectingList('messages'),
    );

  readonly mobileFetchMessages = (bearer: Token) => this.mobile('GET', '/messages', bearer);

  /**
   * The message is named in the body here, but in the path when it is deleted. Both methods take
   * the bearer first.
   */
  readonly mobileMarkMessageRead = (bearer: Token, messageID: string) =>
    this.mobile('POST', '/message_readerships', bearer, { user_rich_notifications: messageID });

  readonly mobileDeleteMessage = (bearer: Token, messageID: string) =>
    this.mobile('DELETE', path`/message_readerships/${messageID}`, bearer);

  // Every request names the brand's client: reads in the query, changes in the body, and some the other way.

  private read<T>(address: string, token: Values, field?: keyof T): Observable<T> {
    // The client follows the token in the query. An empty member token is left out, so
    // getUserInfo('') for client c1 asks for /users?client=c1. Typing field as keyof T makes the
    // compiler refuse a name that the answer's type lacks.
    return this.withClient((client) => this.http.get<T>(address + given({ ...token, client }), field));
  }

  private change<T>(method: string, address: string, body: object): Observable<T> {
    // The client is spread last and so wins over a field of that name. Nulls stay in the body:
    // voidPoints with a code sends redemption_id as null.
    return this.withClient((client) => this.http.send<T>(method, address, { ...body, client }));
  }

  /**
   * Puts everything into the query, even for changes: first the member, then the client, then the
   * values. A value called client would replace the brand's, so callers must not pass one. A POST
   * gets an empty object as its body, the other methods get none.
   */
  private ask<T>(method: string, address: string, memberToken: Token, values: Values = {}): Observable<T> {
    return this.withClient((client) =>
      this.http.send<T>(
        method,
        address + given({ authentication_token: memberToken, client, ...values }),
        method === 'POST' ? {} : undefined,
      ),
    );
  }

  /**
   * The client goes into the query even if there is a body, which is passed on as it is. getMeta
   * leaves out the bearer, as its data is not about one member.
   */
  private mobile<T>(method: string, address: string, bearer?: Token, body?: object): Observable<T> {
    return this.withClient((client) =>
      this.http.sendMobile<T>(method, address + given({ client }), bearer, body),
    );
  }

  /**
   * Differs from mobile in the place of the client: it joins the body, and the address stays
   * without a query.
   */
  private changeMobile<T>(address: string, bearer: Token, body: object): Observable<T> {
    return this.withClient((client) => this.http.sendMobile<T>('POST', address, bearer, { ...body, client }));
  }

  /**
   * Relies on the settings arriving once per call; a second value would make switchMap drop the
   * running request and send another. Without settings the client is an empty string, which given
   * leaves out of a query, while a body still carries it.
   */
  private withClient<T>(send: (client: string) => Observable<T>): Observable<T> {
    return this.getClientID().pipe(switchMap(send));
  }

  /** A code is only valid together with exactly the address that the sign-in page got. */
  private getOauthReturnAddress(): string {
    // Used for leaving and for the exchange of the code, so both get the same text. followArrivals
    // looks for the oauth parameter, so a change of its name has to be made there, too.
    return `${this.utility.getMyHost()}/profile?oauth=1`;
  }
}

/** Punchh wants no empty values. */
function given(values: Values): string {
  // Keeps truthy values, so null, undefined, an empty string and the number 0 are dropped. For
  // example, { authentication_token: 'm', client: '' } leaves only the member token.
  return query(Object.fromEntries(Object.entries(values).filter(([, value]) => value)));
}
