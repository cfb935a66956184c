import { Observable } from 'rxjs';
import { AdditionalUserField } from '../additional-user-field';
import { AppleSignInResponse } from '../apple-sign-in-response';
import { CateringLink } from '../catering-link';
import { NewAccount } from '../new-account';
import { SSOLogin } from '../sso-login';
import { User } from '../user';
import { Provider } from './provider-keys';

/**
 * A vendor that keeps the members' accounts. Every operation answers once or fails, unless its comment says
 * otherwise. Signing in answers a token, with which `getUserInfo` is called next.
 */
export interface UserProvider extends Provider {
  logIn(email: string, password: string): Observable<string>;
  /**
   * Signs in with a one-time code, or with the token of another site that shows this one. `state` comes with
   * the code if the guest was on the sign-in page of `redirectToOauthPage`.
   */
  logInWithToken(token: string, redirectURL: string, state?: string | null): Observable<string>;
  logInWithFacebook(email: string, accessToken: string, facebookUserID: string): Observable<string>;
  logInWithApple(response: AppleSignInResponse, redirectURI: string): Observable<string>;
  /** Answers an id for the guest, or null. */
  logInAsGuest(): Observable<string | null>;
  logOut(userID: string | null): Observable<unknown>;

  getUserInfo(token: string): Observable<User>;
  /** Null if nobody is signed in. */
  getLoggedInUserInfo(): Observable<User | null>;
  createAccount(account: NewAccount, additionalFields: AdditionalUserField[]): Observable<User>;
  updateUserInfo(user: User, additionalFields: AdditionalUserField[]): Observable<User | null>;
  deleteAccount(userID: string | null): Observable<boolean>;
  connectWithFacebook(email: string, accessToken: string, facebookUserID: string): Observable<unknown>;
  connectWithApple(response: AppleSignInResponse, redirectURI: string): Observable<unknown>;

  forgotPassword(email: string): Observable<unknown>;
  getResetPasswordCode(email: string): Observable<unknown>;
  resetPassword(newPassword: string): Observable<unknown>;
  changePassword(email: string, currentPassword: string, newPassword: string): Observable<unknown>;

  /** Guests can join, but not sign in. So they are members only until the app starts again. */
  readonly forgetsMembers: boolean;
  /** Who joins stays a guest, since nobody signs in. */
  readonly onlyCreatesAccounts: boolean;
  /** The ordering vendor uses the same ids for the members. */
  readonly hasOrderingAccounts: boolean;
  /** The stored token, renewed if it has expired; null if nobody is signed in. */
  getAuthToken(): Observable<{ access_token: string } | null>;
  /** Exchanges a token for one that Olo accepts. Undefined if Olo accepts the vendor's own. */
  readonly getOloSSOToken: ((accessToken: string) => Observable<{ access_token: string }>) | undefined;
  /**
   * Stays open: emits null first, then every sign-in to which an account at the ordering vendor can be
   * linked.
   */
  getSSOLoginSubject(): Observable<SSOLogin | null>;
  isOauthEnabled(): Observable<boolean>;
  /** Leaves the app for the vendor's sign-in page. */
  redirectToOauthPage(): void;
  cateringLink(): Observable<CateringLink>;
  /** The app is shown by a partner's app or site, which has signed the member in. */
  is3rdPartyWrapped(): boolean;
}
