import { Observable } from 'rxjs';
import { AdditionalUserField } from '../additional-user-field';
import { AppleSignInResponse } from '../apple-sign-in-response';
import { CateringLink } from '../catering-link';
import { NewAccount } from '../new-account';
import { SSOLogin } from '../sso-login';
import { User } from '../user';
import { Provider } from './provider-keys';

/**
 * Where members have their accounts. Every operation delivers one value or fails, unless it says otherwise.
 * A sign-in answers a token, with which `getUserInfo` is called next.
 */
export interface UserProvider extends Provider {
  logIn(email: string, password: string): Observable<string>;
  /** Signs in with a one-time code or the token of a wrapping site. */
  logInWithToken(token: string, redirectURL: string): Observable<string>;
  logInWithFacebook(email: string, accessToken: string, facebookUserID: string): Observable<string>;
  logInWithApple(response: AppleSignInResponse, redirectURI: string): Observable<string>;
  /** An id for the guest, or null. */
  logInAsGuest(): Observable<string | null>;
  logOut(userID: string | null): Observable<unknown>;

  getUserInfo(token: string): Observable<User>;
  /** Null when nobody is signed in. */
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

  /** The ordering vendor knows the members by the ids that they have here. */
  readonly hasOrderingAccounts: boolean;
  /** The stored token record, refreshed when it has expired; null when signed out. */
  getAuthToken(): Observable<{ access_token: string } | null>;
  /** Exchanges a token for one that Olo accepts. Callers test whether the vendor's own isn't accepted. */
  readonly getOloSSOToken: ((accessToken: string) => Observable<{ access_token: string }>) | undefined;
  /** Lasts: null, then every sign-in to which an ordering account can be linked. */
  getSSOLoginSubject(): Observable<SSOLogin | null>;
  isOauthEnabled(): Observable<boolean>;
  /** Leaves the app for the vendor's sign-in page. */
  redirectToOauthPage(): void;
  cateringLink(): Observable<CateringLink>;
  /** The app runs inside a partner's, which signed the member in. */
  is3rdPartyWrapped(): boolean;
}
