/*
 * Builds the requests to Paytronix and decides which answers count as success. A public method
 * gives a path and a function for the query or body; `get`, `post` and `delete` read the merchant
 * from the CMS settings, call that function and send the result. Paytronix can refuse inside an
 * ordinary answer, so operators behind the request turn such answers, and unclear ones, into
 * errors. Some reads are cached, and those about the member are dropped when `memberChanged`
 * fires, which `changesMember` does after calls that alter the record or balances.
 */
import { Injectable, inject } from '@angular/core';
import { cached } from '@app/core/cms/response-cache';
import { DirectusService } from '@app/core/cms/directus.service';
import { failureText } from '@app/core/messages/failure-text';
import { expecting } from '@app/core/network/expecting';
import { DateTime } from '@app/core/time/date-time';
import { AdditionalUserField } from '@app/records/additional-user-field';
import { AppleSignInResponse } from '@app/records/apple-sign-in-response';
import { PaytronixConfiguration } from '@app/records/cms/paytronix-configuration';
import { GiftCardPriceCalculation, GiftCardRefusal, GiftCardSale } from '@app/records/gift-card-answers';
import { GiftCardProgramType } from '@app/records/gift-card-program-type';
import { NewAccount } from '@app/records/new-account';
import { ProviderError } from '@app/records/provider-error';
import { VendorID } from '@app/records/vendor-id';
import { environment } from '@environments/environment';
import { MonoTypeOperatorFunction, Observable, Subject, map, switchMap, tap } from 'rxjs';
import { expectingList, has } from '../expecting-list';
import { query } from '../vendor-path';
import { isFailure, isSuccess, refusedWith, refuses, unlessRefused, withErrorCode } from './paytronix-errors';
import { PaytronixHttpService } from './paytronix-http.service';
import { PaytronixParamCodec } from './paytronix-param-codec';
import {
  PaytronixAccount,
  PaytronixAnswer,
  PaytronixEnrollment,
  PaytronixGuest,
  PaytronixHistory,
  PaytronixMessage,
  PaytronixReferral,
  PaytronixStore,
  PaytronixToken,
  PaytronixWalletDetails,
} from './paytronix-records';
import { PaytronixCardHistory, PaytronixPricedSale, PaytronixSaleConfig } from './paytronix-sale-records';

/**
 * In milliseconds, the unit of the cache ages below: `300 * second` is 300,000, or five minutes.
 */
const second = 1000;
/**
 * Asked for with a password, with Facebook and on refresh. Sign-in by code or with Apple asks for
 * `readScope`.
 */
const fullScope = 'user_read user_write account_read account_write';
const readScope = 'user_read account_read';
/**
 * Fixed for each build of the app, whereas the integration ID for Apple comes from the CMS
 * settings.
 */
const { fieldsGrantType, facebookIntegration } = environment.paytronix;

// Records lack the fields that are empty, but never all of these.
const guestFields = ['fields', 'accountIds', 'primaryCardNumbers'] as const;
/**
 * `as const` keeps the literal names, so the compiler can check them against the keys of the
 * record when they are spread into `get`.
 */
const accountFields = ['username', 'fields', 'pointBalances', 'rewardBalances', 'tierLabel'] as const;

/**
 * The merchant's data, which every request contains. Most bodies need the id as a number, queries and some
 * bodies as text.
 */
interface Merchant {
  /**
   * Made from `code` by `getMerchant`, so both always name the same merchant.
   */
  id: number;
  code: string;
  /**
   * Empty if the CMS has no settings, so every value in it may be missing.
   */
  settings: Partial<PaytronixConfiguration>;
}

/** The new values of the member's record. */
export interface PaytronixProfile {
  /**
   * Together with `card_number` this says whose record is changed; it isn't a new value itself.
   */
  access_token: string;
  card_number: string;
  /**
   * `updateUser` sends it as the username too, so a new address also changes the name the member
   * signs in with.
   */
  email: string;
  first_name: string;
  last_name: string;
  phone: string;
  email_optin: boolean;
  sms_optin: boolean;
  /** If it is missing, Paytronix keeps the old one. */
  location_code?: string;
  /** "YYYY-MM-DD". If it is missing, Paytronix keeps the old one. */
  date_of_birth?: string;
}

/** One method for each of Paytronix's endpoints. */
@Injectable({ providedIn: 'root' })
export class PaytronixAPIService {
  private readonly http = inject(PaytronixHttpService);
  private readonly directus = inject(DirectusService);

  /**
   * Carries no data, just the signal to drop cached answers. It must stay above the `cached`
   * fields, which take it while the class is being set up and would otherwise get undefined.
   */
  private readonly memberChanged = new Subject<void>();

  // Sign-in and tokens

  readonly logIn = (username: string, password: string, cardTemplateCode: number) =>
    this.requestToken(({ id }) => ({
      authentication: 'b2b',
      fields: { username, password, email: username },
      cardTemplateCode,
      grant_type: fieldsGrantType,
      scope: fullScope,
      merchantId: id,
    }));

  /**
   * `redirectURL` has to be the address for which the code was issued, or the exchange is refused
   * under the OAuth rules.
   */
  readonly loginWithToken = (code: string, redirectURL: string) =>
    this.requestToken(({ id }) => ({
      authentication: 'b2b',
      merchantId: id,
      grant_type: 'authorization_code',
      scope: readScope,
      redirect_uri: redirectURL,
      code,
    }));

  /**
   * The member is found by the Facebook user ID and token; the email address isn't sent.
   */
  readonly loginWithFacebook = (_email: string, accessToken: string, userID: string) =>
    this.requestToken(({ id, settings }) => ({
      authentication: 'b2b',
      cardTemplateCode: toTemplateCode(settings),
      grant_type: fieldsGrantType,
      scope: fullScope,
      merchantId: id,
      fields: {
        externalAccountCode: userID,
        externalIdentifier: facebookIntegration,
        externalAccessToken: accessToken,
      },
    }));

  /**
   * The identity token stands in for an account code and the authorization code for an access
   * token. `toAppleAccount` pairs them the same way when an account is created or linked, so
   * change both together.
   */
  readonly loginWithApple = ({ response }: AppleSignInResponse) =>
    this.requestToken(({ id, settings }) => ({
      authentication: 'b2b',
      grant_type: fieldsGrantType,
      merchantId: id,
      scope: readScope,
      cardTemplateCode: 0,
      fields: {
        externalAccountCode: response.identityToken,
        externalAccessToken: response.authorizationCode,
        externalIdentifier: settings.apple_sign_in_integration_id,
      },
    }));

  /** If it is refused, the sign-in has ended. */
  readonly logInByRefreshToken = (refreshToken: string) =>
    this.requestToken(({ id }) => ({
      authentication: 'b2b',
      refresh_token: refreshToken,
      grant_type: 'refresh_token',
      scope: fullScope,
      merchantId: id,
    }));

  /** A token that Olo accepts for this member. */
  readonly getOloSSOToken = (accessToken: string, printedCardNumber: string) =>
    this.post<{ access_token: string }>('/olo/requestOloGuestToken.json', ({ id }) => ({
      authentication: 'oauth',
      printedCardNumber,
      access_token: accessToken,
      merchantId: id,
    })).pipe(expecting(hasToken));

  // The account

  /**
   * If it is refused, the failure's `error` is the vendor's answer, from which the sign-up form learns what
   * is already taken.
   */
  readonly createUser = (account: NewAccount, additionalFields: AdditionalUserField[]) =>
    this.post<PaytronixEnrollment>('/enrollment/createAndRegister.json', ({ id, settings }) => ({
      authentication: 'b2b',
      merchantId: id,
      cardTemplateCode: toTemplateCode(settings),
      enforceUniqueFields: ['email', 'mobilePhone'],
      setUserFields: {
        style: 'typed',
        optIn: account.emailOptIn,
        firstName: [account.firstName],
        lastName: [account.lastName],
        email: [account.email],
        username: [account.email],
        password: [account.password],
        mobilePhone: [account.phone],
        textCampaignOptIn: account.smsOptIn,
        ...(account.dob && { dateOfBirth: [account.dob] }),
        ...toTypedFields(additionalFields),
      },
      setAccountFields: {
        style: 'typed',
        favoriteStore: account.favoriteLocation?.locationID
          ? [{ code: account.favoriteLocation.locationID }]
          : [],
      },
    })).pipe(map(toNewTokens));

  /**
   * Creates the account and links the Apple ID in one request. Unlike `createUser` it asks for no
   * unique fields, uses template 0 and sends a random password, as the member chooses none.
   */
  readonly signUpWithApple = ({ response }: AppleSignInResponse, appIdentifier: string) =>
    this.post<PaytronixEnrollment>('/enrollment/createAndRegister.json', ({ id, settings }) => ({
      authentication: 'b2b',
      merchantId: id,
      cardTemplateCode: 0,
      activationStoreCode: 'pxweb',
      enforceUniqueFields: [],
      setUserFields: {
        style: 'typed',
        username: [response.email],
        password: [randomPassword()],
        email: [response.email],
        firstName: [response.givenName],
        lastName: [response.familyName],
      },
      setAccountFields: {
        style: 'typed',
        externalAccounts: [toAppleAccount(response, appIdentifier, settings)],
      },
    })).pipe(map(toNewTokens));

  /**
   * Optional values are spread in only if they are set, so their keys are absent from the body,
   * not empty. `createUser` differs here: it sends an empty `favoriteStore` list when none is
   * chosen. The cached record is dropped whether the change is accepted or refused.
   */
  readonly updateUser = (profile: PaytronixProfile, additionalFields: AdditionalUserField[]) =>
    this.post<PaytronixAnswer>('/enrollment/editAccount.json', ({ id }) => ({
      authentication: 'oauth',
      access_token: profile.access_token,
      merchantId: id,
      printedCardNumber: profile.card_number,
      enforceUniqueFields: ['email'],
      setUserFields: {
        style: 'typed',
        optIn: profile.email_optin,
        firstName: [profile.first_name],
        lastName: [profile.last_name],
        email: [profile.email],
        username: [profile.email],
        mobilePhone: [profile.phone],
        textCampaignOptIn: profile.sms_optin,
        ...(profile.date_of_birth && { dateOfBirth: [profile.date_of_birth] }),
        ...toTypedFields(additionalFields),
      },
      setAccountFields: {
        style: 'typed',
        ...(profile.location_code && { favoriteStore: [{ code: profile.location_code }] }),
      },
    })).pipe(this.changesMember(), unlessRefused());

  /**
   * The account is picked by its card number. `accessToken` is Facebook's, not the member's
   * Paytronix token.
   */
  readonly connectWithFacebook = (printedCardNumber: string, accessToken: string, userID: string) =>
    this.post<PaytronixAnswer>('/enrollment/editExternalAccounts.json', ({ id }) => ({
      authentication: 'b2b',
      merchantId: id,
      printedCardNumber,
      constrainByIntegration: facebookIntegration,
      operation: 'set',
      externalAccounts: [{ integration: facebookIntegration, accountCode: userID, accessToken }],
    })).pipe(unlessRefused());

  /**
   * The answer is expected to hold new tokens, so `toNewTokens` judges it and not `unlessRefused`.
   * A link that is confirmed without tokens therefore ends in an error.
   */
  readonly connectWithApple = (
    { response }: AppleSignInResponse,
    appIdentifier: string,
    printedCardNumber: string,
  ) =>
    this.post<PaytronixEnrollment>('/enrollment/editExternalAccounts.json', ({ id, settings }) => ({
      authentication: 'b2b',
      merchantId: id,
      printedCardNumber,
      constrainByIntegration: settings.apple_sign_in_integration_id,
      operation: 'set',
      externalAccounts: [toAppleAccount(response, appIdentifier, settings)],
    })).pipe(map(toNewTokens));

  /**
   * `fields` is spread last and can replace the merchant or the kind of authentication. The
   * merchant is sent as text here.
   */
  readonly editExternalAccounts = (fields: object) =>
    this.post<PaytronixAnswer>('/enrollment/editExternalAccounts.json', ({ code }) => ({
      merchantId: code,
      authentication: 'b2b',
      ...fields,
    })).pipe(unlessRefused());

  /**
   * Kept for one second, enough for calls that follow closely on each other, and dropped sooner if
   * the member changes. An answer with none of the `guestFields` is an error.
   */
  readonly getUserInfo = cached(
    (accessToken: string, username: string) =>
      this.get<PaytronixGuest>(
        '/guest/userInformation.json',
        (merchantId) => ({ access_token: accessToken, username, authentication: 'oauth', merchantId }),
        ...guestFields,
      ),
    { maxAge: second, clearOn: this.memberChanged },
  );

  /**
   * Reads the same kind of record as `getUserInfo`, but with the merchant's authentication, so the
   * card number is enough and no access token is needed.
   */
  readonly getUserInfoByCardNumber = cached(
    (printedCardNumber: string) =>
      this.get<PaytronixGuest>(
        '/guest/userInformationByPrintedCardNumber.json',
        (merchantId) => ({ authentication: 'b2b', printedCardNumber, merchantId }),
        ...guestFields,
      ),
    { maxAge: second, clearOn: this.memberChanged },
  );

  /** Several parts of the app ask for it at once, and share the answer. */
  readonly getAccountInfo = cached(
    (accessToken: string, accountId: string) =>
      this.get<PaytronixAccount>(
        '/guest/accountInformationById.json',
        (merchantId) => ({ access_token: accessToken, accountId, authentication: 'oauth', merchantId }),
        ...accountFields,
      ),
    { maxCount: 0, clearOn: this.memberChanged },
  );

  readonly sendForgotPasswordEmail = (email: string) =>
    this.requestResetCode(({ id }) => ({ authentication: 'b2b', email, merchantId: id }));

  /**
   * Sends the same values to the same endpoint as `sendForgotPasswordEmail`; both get the special
   * message for an unknown address from `requestResetCode`.
   */
  readonly sendResetPasswordEmail = (email: string) =>
    this.requestResetCode(({ id }) => ({ authentication: 'b2b', merchantId: id, email }));

  /**
   * The reset code alone tells Paytronix whose password it is, as neither an email address nor a
   * card number is sent.
   */
  readonly resetPassword = (resetPasswordCode: string | null, newPassword: string) =>
    this.post<PaytronixAnswer>('/guestmanagement/resetGuestPassword.json', ({ id }) => ({
      authentication: 'b2b',
      merchantId: id,
      resetPasswordCode,
      newPassword,
    })).pipe(unlessRefused());

  readonly deleteAccount = (printedCardNumber: string) =>
    this.delete('/enrollment/userByPrintedCardNumber.json', { printedCardNumber });

  // Stores, check-in and visit codes

  readonly getLocations = cached(
    () => this.getStores('/store/stores.json', (merchantId) => ({ merchantId, authentication: 'anonymous' })),
    { maxAge: 300 * second },
  );

  /**
   * Kept for five minutes. `memberChanged` doesn't clear it, since the list doesn't depend on who
   * is signed in.
   */
  readonly getLocationsByGroup = cached(
    (storeGroupCode: string) =>
      this.getStores('/store/storesByStoreGroup.json', (merchantId) => ({
        merchantId,
        storeGroupCode,
        authentication: 'anonymous',
      })),
    { maxAge: 300 * second },
  );

  /**
   * Not cached, as the position changes from call to call. A missing list that passes
   * `expectingList` becomes an empty one, while `getStores` fails without a list.
   */
  readonly getNearbyLocations = (
    latitude: number,
    longitude: number,
    maxDistance: number,
    maxLocations: number,
  ) =>
    this.get<StoreList>('/store/nearbyLocations.json', (merchantId) => ({
      merchantId,
      latitude,
      longitude,
      maxDistance,
      maxLocations,
      authentication: 'b2b',
    })).pipe(
      expectingList('locations'),
      map(({ locations }) => locations ?? []),
    );

  /**
   * The time is taken when the body is built, that is after the settings have arrived, not when
   * the method is called.
   */
  readonly checkInAtStore = (storeCode: VendorID, account: { printedCardNumber: string }) =>
    this.post<PaytronixAnswer & { shortCardNumber: string; expirationTime?: string | null }>(
      '/checkin/checkinAccount.json',
      ({ id }) => ({
        authentication: 'b2b',
        merchantId: id,
        storeCode,
        checkinTime: new DateTime().format('yyyy-MM-dd HH:mm:ss ZZ'),
        account,
      }),
    ).pipe(unlessRefused('shortCardNumber'));

  /**
   * This check-in is a GET request, so the account has to be packed into the query as JSON text.
   * The time is written in UTC, ending in "GMT", whereas `checkInAtStore` formats it with
   * `DateTime`.
   */
  readonly createUserCheckin = (accessToken: string, printedCardNumber: string, time: Date) =>
    this.get<object>('/checkin/checkinAccount.json', (merchantId) => ({
      access_token: accessToken,
      account: JSON.stringify({ printedCardNumber }),
      checkinTime: time.toUTCString(),
      authentication: 'oauth',
      merchantId,
    }));

  /**
   * A code can change what the account holds, so the cached record is dropped before the caller
   * sees the answer and reads again.
   */
  readonly applyVisitCode = (code: string, accountId: string, printedCardNumber: string) =>
    this.post<PaytronixAnswer>('/guest/applyVisitCode.json', ({ id }) => ({
      authentication: 'b2b',
      merchantId: id,
      printedCardNumber,
      accountId,
      code,
    })).pipe(this.changesMember(), unlessRefused());

  // History, rewards and referrals

  readonly getAccountHistory = (accessToken: string, accountId: string) =>
    this.get<PaytronixHistory>('/guest/transactionHistoryByAccount.json', (merchantId) => ({
      access_token: accessToken,
      accountId,
      authentication: 'oauth',
      merchantId,
    })).pipe(expectingList('transactions'));

  /**
   * `keepIf` leaves an answer without `wallets` out of the cache, so the next call asks again and
   * doesn't get the gap for five minutes. At most ten answers are kept.
   */
  readonly getRewardDetails = cached(
    (storeCode: VendorID, walletCodes: VendorID[]) =>
      this.get<{ wallets?: PaytronixWalletDetails[] | null }>('/check/rewardDetails.json', (merchantId) => ({
        authentication: 'b2b',
        merchantId,
        storeCode,
        'walletCodes[]': walletCodes,
      })).pipe(expectingList('wallets')),
    { maxAge: 300 * second, maxCount: 10, keepIf: has('wallets') },
  );

  /**
   * With `maxCount` 0 no finished answer is kept: callers share a request while it is running, and
   * a later call reads the configuration anew.
   */
  readonly getSaleConfigurationForAccount = cached(
    (programType: GiftCardProgramType, printedCardNumber: string) =>
      this.get<PaytronixSaleConfig>(
        '/sale/saleConfigForAccount.json',
        (merchantId) => ({ merchantId, programType, printedCardNumber }),
        'program',
      ),
    { maxCount: 0 },
  );

  /**
   * Adds only the merchant, so `request` must bring the authentication and the card itself. It is
   * spread last and would win over `merchantId`. An accepted answer has to contain the `order`.
   */
  readonly calculatePriceForAccount = (request: object) =>
    this.post<PaytronixPricedSale & PaytronixAnswer>('/sale/calculatePriceForAccount.json', ({ id }) => ({
      merchantId: id,
      ...request,
    })).pipe(unlessRefused('order'));

  /**
   * Takes its request in the same form as `calculatePriceForAccount`. The cached balances are
   * dropped even after a failure, because a lost answer leaves open whether the sale went through.
   */
  readonly executeSaleForAccount = (request: object) =>
    this.post<PaytronixAnswer>('/sale/executeSaleForAccount.json', ({ id }) => ({
      merchantId: id,
      ...request,
    })).pipe(this.changesMember(), unlessRefused());

  readonly getListOfReferralsForUserByPrintedCardNumber = (printedCardNumber: string) =>
    this.get<{ userReferrals?: PaytronixReferral[] }>(
      '/guest/referralsByPrintedCardNumber.json',
      (merchantId) => ({ authentication: 'b2b', merchantId, printedCardNumber }),
    ).pipe(expectingList('userReferrals'));

  readonly addReferralsByPrintedCardNumber = (printedCardNumber: string, emails: string[], message: string) =>
    this.post<PaytronixAnswer & { userReferrals: PaytronixReferral[] }>(
      '/guest/addReferralsByPrintedCardNumber.json',
      ({ id }) => ({ authentication: 'b2b', merchantId: id, printedCardNumber, emails, message }),
    ).pipe(unlessRefused('userReferrals'));

  /**
   * Moves everything from the card `from` to the card `to`. The answer is passed on without a
   * check for refusal, so the caller has to look at its `result`.
   */
  readonly transferBalances = (from: string, regCode: string | null, to: string) =>
    this.post<PaytronixAnswer>('/balancetransfer/transferBalances.json', ({ id }) => ({
      merchantId: id,
      printedCardNumber: to,
      fromPrintedCardNumber: from,
      fromRegCode: regCode,
      mustTransferAllWalletBalances: true,
    })).pipe(this.changesMember());

  // Messages and wallet passes

  readonly getNotificationsForGuestByPrintedCardNumber = (printedCardNumber: string) =>
    this.get<{ messages?: PaytronixMessage[] }>(
      '/message/myMessagesByPrintedCardNumber.json',
      (merchantId) => ({ authentication: 'b2b', merchantId, printedCardNumber }),
    ).pipe(expectingList('messages'));

  readonly deleteNotificationForGuestByPrintedCardNumber = (printedCardNumber: string, messageCode: string) =>
    this.delete('/message/deleteMessageByPrintedCardNumber.json', { printedCardNumber, messageCode });

  /**
   * An answer without `url` is an error, so the caller can open the address without testing it.
   */
  readonly retrieveURLtoPassbookPass = (printedCardNumber: string) =>
    this.get<{ url: string }>(
      '/applepassbook/passbookUrl.json',
      (merchantId) => ({ authentication: 'b2b', merchantId, printedCardNumber }),
      'url',
    );

  /**
   * `url` is the address of the page that is open when the request is sent.
   */
  readonly generateSaveToAndroidPayJWT = (printedCardNumber: string) =>
    this.post<PaytronixAnswer & { jwt: string; theme: string; size: string }>(
      '/googlewallet/generateSaveToAndroidPayJWT.json',
      ({ id }) => ({ authentication: 'b2b', merchantId: id, printedCardNumber, url: location.href }),
    ).pipe(unlessRefused('jwt'));

  /**
   * Takes the merchant as text, unlike most bodies. The answer is passed on as it comes, with no
   * check for refusal.
   */
  readonly saveAndroidPayObjectToLoyaltyAccount = (printedCardNumber: string, objectCode: string) =>
    this.post('/googlewallet/saveAndroidPayObjectToLoyaltyAccount.json', ({ code }) => ({
      merchantId: code,
      printedCardNumber,
      code: objectCode,
    }));

  // Gift cards

  readonly getGiftCardSaleConfig = (programType: GiftCardProgramType) =>
    this.get<PaytronixSaleConfig>(
      '/sale/saleConfig.json',
      (merchantId) => ({ authentication: 'b2b', merchantId, programType }),
      'program',
    );

  /**
   * `request` is spread first here, so the authentication and merchant set below it can't be
   * replaced by the caller.
   */
  readonly calculateGiftCardPrice = (request: object) =>
    this.post<GiftCardPriceCalculation & GiftCardRefusal>('/sale/calculatePrice.json', ({ id }) => ({
      ...request,
      authentication: 'b2b',
      merchantId: id,
    })).pipe(
      tap((answer) => {
        // Paytronix's own message is shown if there is one. `||` also catches an empty message,
        // for which the general text is used.
        if (!answer?.order) throw new ProviderError(answer?.errorMessage || failureText(null));
      }),
    );

  /** An answer with neither an order nor a refusal doesn't say whether the cards are sold. */
  readonly executeGiftCardSale = (request: object) =>
    this.post<GiftCardSale>('/sale/executeSale.json', ({ id }) => ({
      ...request,
      authentication: 'b2b',
      merchantId: id,
    })).pipe(
      withErrorCode('order'),
      expecting((answer) => !!(answer?.order || answer?.errorCode)),
    );

  /** A sound answer may be empty. A `result` that is neither success nor failure doesn't say whether the card paid. */
  readonly rechargeGiftCard = (request: object) =>
    this.post<GiftCardRefusal & PaytronixAnswer>('/payment/recharge.json', ({ id }) => ({
      ...request,
      merchantId: id,
    })).pipe(
      this.changesMember(),
      withErrorCode(),
      expecting((answer) => !answer?.result || isSuccess(answer) || !!answer.errorCode),
    );

  /**
   * Doesn't turn a refusal into an error: the caller must look for one in the answer before using
   * it.
   */
  readonly getGiftCardBalance = (printedCardNumber: string, regCode: string) =>
    this.post<GiftCardRefusal>('/transaction/balanceInquiry.json', ({ id }) =>
      toCardInquiry(id, printedCardNumber, regCode),
    );

  /** `dateStart` is written "YYYY-MM-DD". */
  readonly getTransactionHistory = (printedCardNumber: string, regCode: string, dateStart: string) =>
    this.post<PaytronixCardHistory>('/transaction/transactionHistory.json', ({ id }) => ({
      ...toCardInquiry(id, printedCardNumber, regCode),
      dateStart,
    })).pipe(withErrorCode('svCurrentBalance'));

  /**
   * The empty error handler keeps RxJS from reporting a failed early read as an unhandled error.
   * Nothing is lost by it, as each request asks for the settings itself and passes the failure to
   * its caller.
   */
  constructor() {
    // Read ahead, since the first request needs them.
    this.directus.getPaytronixSettings().subscribe({ error: () => {} });
  }

  /**
   * Tells three cases apart. An answer with a token passes, a failure without one becomes a
   * refusal with status 401, and anything else, such as an empty object, is rejected by
   * `expecting` as unclear. `logInWithApple` depends on this, because it creates an account after
   * a refusal but not after an unclear answer.
   */
  private requestToken(toBody: (merchant: Merchant) => object): Observable<PaytronixToken> {
    return this.post<PaytronixToken & PaytronixAnswer>('/oauth/requestGuestToken.json', toBody).pipe(
      tap((answer) => {
        if (!hasToken(answer) && isFailure(answer)) throw refusedWith(401, answer);
      }),
      expecting(hasToken),
    );
  }

  private requestResetCode(toBody: (merchant: Merchant) => object): Observable<PaytronixAnswer> {
    return this.post<PaytronixAnswer>(
      '/guestmanagement/generateAndSendGuestResetPasswordCode.json',
      toBody,
    ).pipe(
      tap((answer) => {
        // Has to come before `unlessRefused`, which would turn this failure into a general refusal
        // and lose the message about the address.
        if (answer?.result === 'failure' && answer.errorCode === 'deliver_code.no_active_accounts') {
          throw new ProviderError('No account found with that email address.');
        }
      }),
      unlessRefused(),
    );
  }

  /** Also a failed request may have done its work. What is read from now on is read anew. */
  private changesMember<T>(): MonoTypeOperatorFunction<T> {
    // Runs before the answer or error reaches the caller, so a read that the caller starts in
    // response already finds the caches empty.
    const clear = () => this.memberChanged.next();
    return tap({ next: clear, error: clear });
  }

  /**
   * An empty list passes, since an empty array is truthy; a missing or null one is an error. That
   * check is what makes the `!` below it valid.
   */
  private getStores(path: string, toQuery: (merchantId: string) => Parameters<typeof query>[0]) {
    return this.get<StoreList>(path, toQuery).pipe(
      expecting((answer) => !!answer?.locations),
      map(({ locations }) => locations!),
    );
  }

  /** The right answer has at least one of the `fields`, if any are given. */
  private get<T>(
    path: string,
    toQuery: (merchantId: string) => Parameters<typeof query>[0],
    ...fields: (keyof T)[]
  ): Observable<T> {
    // The check for refusal precedes the one for fields, so that Paytronix's reason isn't hidden
    // behind a general error. A field that is null counts as present: with `url` required, `{ url:
    // null }` passes and `{}` fails. With no fields given, any answer that isn't a failure passes,
    // even null.
    return this.getMerchant().pipe(
      switchMap(({ code }) =>
        this.http.get<T & PaytronixAnswer>(path + query(toQuery(code), new PaytronixParamCodec())),
      ),
      tap((answer) => {
        // Reads are refused with status 520, sign-ins with 401 and enrollments with 400, so the
        // status shows which kind of request was refused.
        if (isFailure(answer)) throw refusedWith(520, answer);
      }),
      expecting((answer) => !fields.length || fields.some((field) => answer?.[field] !== undefined)),
    );
  }

  /**
   * Judges nothing: a refusal comes through as a normal answer, and each method adds the check
   * that fits it. `toBody` runs anew for every subscription, so a repeated request gets a fresh
   * time or random password.
   */
  private post<T>(path: string, toBody: (merchant: Merchant) => object): Observable<T> {
    return this.getMerchant().pipe(switchMap((merchant) => this.http.post<T>(path, toBody(merchant))));
  }

  /**
   * Everything goes into the query, as no body is sent. `values` is spread last and must hold
   * text.
   */
  private delete(path: string, values: Record<string, string>): Observable<PaytronixAnswer> {
    return this.getMerchant().pipe(
      switchMap(({ code }) =>
        this.http.delete<PaytronixAnswer>(
          path + query({ authentication: 'b2b', merchantId: code, ...values }, new PaytronixParamCodec()),
        ),
      ),
      unlessRefused(),
    );
  }

  /**
   * Missing settings don't fail here but become an empty object. Failures in reading them do reach
   * the caller of the request.
   */
  private getMerchant(): Observable<Merchant> {
    return this.directus.getPaytronixSettings().pipe(
      map((settings) => {
        const code = settings?.merchant_id ?? '';
        // For the ID "0042", `id` is 42 while `code` stays "0042", which is why the text is kept
        // beside the number.
        return { id: Number(code), code, settings: settings ?? {} };
      }),
    );
  }
}

/**
 * The list may be absent or null even in an answer that isn't a refusal, so it has to be checked
 * before use.
 */
interface StoreList {
  locations?: PaytronixStore[] | null;
}

/**
 * Also false for a null answer and for an empty token, so it can be used before anything else is
 * known about the answer.
 */
const hasToken = <T extends { access_token: string }>(answer: T) => !!answer?.access_token;

/** 0 if the brand has none. */
export function toTemplateCode({ enroll_card_template }: Partial<PaytronixConfiguration>): number {
  // "12" gives 12. A missing value or a text such as "abc" gives NaN, which `||` turns into 0, so
  // NaN never gets into a request.
  return Number(enroll_card_template) || 0;
}

/**
 * The typed style wants each value in a list: the name "size" with the value "L" becomes `{ size:
 * ["L"] }`. If a name occurs twice, the last one wins. The result is spread after the fixed
 * fields, so a field of the same name replaces the fixed one.
 */
function toTypedFields(fields: AdditionalUserField[]): Record<string, unknown[]> {
  return Object.fromEntries(fields.map(({ providerFieldName, value }) => [providerFieldName, [value]]));
}

/**
 * Used both for a new account and for linking an existing one, so that Paytronix gets the Apple ID
 * in the same form each time.
 */
function toAppleAccount(
  { identityToken, authorizationCode }: AppleSignInResponse['response'],
  appIdentifier: string,
  { apple_sign_in_integration_id }: Partial<PaytronixConfiguration>,
) {
  return {
    accountCode: identityToken,
    accessToken: authorizationCode,
    integration: apple_sign_in_integration_id,
    appIdentifier,
  };
}

/**
 * The part that balance and history inquiries share. The merchant goes inside `headerInfo` here,
 * not at the top level as in the other bodies.
 */
function toCardInquiry(merchantId: number, printedCardNumber: string, cardRegCode: string) {
  return {
    authentication: 'b2b',
    headerInfo: {
      merchantId,
      storeCode: 'corp',
      operatorId: '0',
      senderId: 'POS',
      programId: 'PX',
      terminalId: '0',
    },
    cardInfo: { swipeFlag: false, printedCardNumber, cardRegCode },
  };
}

/**
 * Fails like a refused request if Paytronix refuses. Without a clear answer the account may have been
 * created.
 */
function toNewTokens(answer: PaytronixEnrollment | null): PaytronixToken {
  // Tokens are accepted if the answer has no `result` or a successful one; next to any other
  // result they aren't used.
  if (answer?.oauthTokens && (!answer.result || isSuccess(answer))) return answer.oauthTokens;
  // A success without tokens ends here as a plain error, not as a refusal. Callers can thus tell
  // "not created" from "perhaps created" and don't simply try again.
  if (!refuses(answer)) throw new Error('Paytronix answered without tokens.');
  throw refusedWith(400, answer);
}

/** Members who sign in with Apple never need this password. */
function randomPassword(): string {
  // 18 bytes make exactly 24 Base64 characters with no padding, so with the prefix the password
  // has 28. The prefix makes sure that it has an upper-case letter, a lower-case letter, a digit
  // and a sign, whatever the random part contains.
  const bytes = crypto.getRandomValues(new Uint8Array(18));
  return `Aa1!${btoa(String.fromCharCode(...bytes))}`;
}
