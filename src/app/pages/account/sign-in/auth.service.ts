/*
 * Stands between the sign-in forms and the store: each way in runs a store action, then either
 * introduces the member to tracking or turns the failure into errorMessage. Password, sign-up,
 * code and reset requests share carryOut and isLoading; Facebook and Apple have a signal of their
 * own. These signals are also the means to cancel: stopSignIn lowers them, and a method that was
 * waiting checks its signal before it goes on. The constructor follows the store to learn which
 * ways in to offer.
 */
import { Injectable, Injector, inject, signal } from '@angular/core';
import { TrackingService } from '@app/core/analytics/tracking.service';
import { withoutTokens } from '@app/core/analytics/without-tokens';
import { DirectusService } from '@app/core/cms/directus.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { AppleSignInService } from '@app/core/platform/apple-sign-in.service';
import { BiometryKind } from '@app/core/platform/biometry.service';
import { DeviceService } from '@app/core/platform/device.service';
import { FacebookLoginService, wholeAccount } from '@app/core/platform/facebook-login.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { ErrorService } from '@app/core/messages/error.service';
import { failureText } from '@app/core/messages/failure-text';
import { VendorTable } from '@app/core/providers/vendor-table';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { AdditionalUserField } from '@app/records/additional-user-field';
import { MainSettings } from '@app/records/cms/main-settings';
import { VendorSetup } from '@app/records/cms/vendor-setup';
import { NewAccount } from '@app/records/new-account';
import { ProviderError } from '@app/records/provider-error';
import { User } from '@app/records/user';
import { AppStore } from '@app/actions/app-store';
import { StoreModel } from '@app/actions/store.model';
import {
  CreateAccount,
  LogOut,
  SendPasswordResetCode,
  SignIn,
  SignInWithApple,
  SignInWithFacebook,
  SignInWithToken,
  StopSignIn,
} from '@app/actions/user.actions';
import { OloLink } from '@app/store/user/olo-link';
import { Observable } from 'rxjs';

/** Signs members in and out for all pages, and holds what their forms show of it. */
@Injectable({ providedIn: 'root' })
export class AuthService {
  private readonly store = inject(AppStore);
  private readonly injector = inject(Injector);
  private readonly vendors = inject(VendorTable);
  private readonly oloLink = inject(OloLink);
  private readonly directus = inject(DirectusService);
  private readonly navigation = inject(NavigationService);
  private readonly errors = inject(ErrorService);
  private readonly toast = inject(ToastService);
  private readonly tracking = inject(TrackingService);
  private readonly platform = inject(PlatformService);
  private readonly device = inject(DeviceService);
  private readonly facebook = inject(FacebookLoginService);
  private readonly apple = inject(AppleSignInService);

  readonly errorMessage = signal('');
  /** A sign-in with a password, a sign-up or a request for a reset code is at work. */
  readonly isLoading = signal(false);
  codeLoading = false;
  readonly facebookLoading = signal(false);
  readonly appleLoading = signal(false);
  readonly forgotPasswordSuccess = signal(false);
  biometryType: BiometryKind | null = null;

  readonly showFacebookLogin = signal(false);
  readonly enableAppleSignIn = signal(false);
  /** The device has Sign in with Apple. */
  readonly showAppleSignIn = signal(false);
  /** Members check in at the restaurant with a code. */
  readonly isCheckin = signal(false);
  /** The app wraps Olo's own ordering pages. */
  readonly isWrapped = signal(false);
  /** A partner's site wraps the app. */
  readonly isThirdPartyWrapped = signal(false);

  /** That page itself decides where members go after the sign-in. */
  isLandingPageOpen = false;

  readonly user = signal<User | null>(null);
  readonly loggedIn = signal(false);
  readonly vendorSetup = signal<VendorSetup | null>(null);

  /**
   * The subscriptions have no end of their own, which fits a service that is provided in root and
   * lives as long as the app.
   */
  constructor() {
    this.store.whenSet(({ app }) => app.mainSettings).subscribe((settings) => this.useSettings(settings));
    this.store.select(({ app }) => app.vendorSetup).subscribe((setup) => setup && this.useVendors(setup));
    this.store
      .select(({ user }) => user.user)
      .subscribe((user) => {
        if (user) this.user.set(user);
        if (user?.userID) this.loggedIn.set(true);
      });
    this.store
      .select(({ user }) => user.thirdPartyWrapped)
      .subscribe((isWrapped) => this.isThirdPartyWrapped.set(!!isWrapped));

    if (this.platform.name === 'ios' && !this.apple.isMissing) {
      // Only the main number counts: '13.7' becomes 13 and fails, '14.0' becomes 14 and passes. A
      // version that can't be read becomes NaN, which is not greater than 13, so the button stays
      // hidden.
      this.device.getOSVersion().then((version) => this.showAppleSignIn.set(parseInt(version, 10) > 13));
    }
  }

  /** Whether it worked. At the checkout no question follows, and the next requests still send reCAPTCHA's token. */
  async signInWithUsernameAndPassword(
    email: string,
    password: string,
    { isAtCheckout = false } = {},
  ): Promise<boolean> {
    this.errorMessage.set('');
    const state = await this.carryOut(new SignIn(email, password), (error) => this.errors.loginError(error));
    // No state means failed or stopped; carryOut has already set the message if there is one to
    // show.
    if (!state) return false;
    this.introduce(state);
    // Not awaited, so the form learns of the sign-in without waiting for the biometric question.
    // At the checkout a stored password is still renewed, and just the question is left out.
    if (this.platform.isNative) this.updateBiometrics(email, password, !isAtCheckout);
    if (isAtCheckout) return true;
    remembered.recaptchaToken.clear();
    return true;
  }

  /** Whether it worked. */
  async signUpWithUsernameAndPassword(
    newAccount: NewAccount,
    additionalFields: AdditionalUserField[],
  ): Promise<boolean> {
    this.errorMessage.set('');
    // Differs from the sign-in in its error texts, and leaves both biometrics and the reCAPTCHA
    // token alone.
    const state = await this.carryOut(new CreateAccount(newAccount, additionalFields), (error) =>
      this.errors.registerError(error),
    );
    if (state) this.introduce(state);
    return !!state;
  }

  /**
   * `codeLoading` stays set after a success, since the page then leads on. `vendorState` ties the code to a
   * sign-in that began in this browser.
   */
  async signInWithToken(token: string, redirectURL: string, vendorState?: string): Promise<void> {
    this.codeLoading = true;
    const state = await this.carryOut(new SignInWithToken(token, redirectURL, vendorState), (error) =>
      this.errors.loginError(error),
    );
    if (state) this.introduce(state);
    else this.codeLoading = false;
  }

  async forgotPasswordWithEmail(email: string): Promise<void> {
    this.errorMessage.set('');
    // Success is announced only with a state in hand. A failed request shows the general failure
    // text, since no message function is passed.
    if (await this.carryOut(new SendPasswordResetCode(email))) this.forgotPasswordSuccess.set(true);
  }

  /** `unreached` is what to say when Facebook itself lets nobody in. */
  async facebookLogin(unreached = 'Facebook Sign In Error'): Promise<void> {
    // The old message goes and the signal rises before the first wait, so the form reacts at once
    // and stopSignIn has something to lower.
    this.errorMessage.set('');
    this.facebookLoading.set(true);
    try {
      const account = await this.facebook.logIn();
      // Who has signed in meanwhile doesn't become somebody else.
      if (!this.facebookLoading() || this.store.snapshot.user.user?.isGuest === false) return;
      // Thrown instead of shown directly, so that it takes the same way through the catch block as
      // a vendor's failure. It comes after the check for a stop, so who has given up sees no
      // message.
      if (!account) throw new ProviderError(unreached);

      const { userID, token, email } = wholeAccount(account);
      // Read before the vendor is asked: a landing page that closes during the sign-in still
      // decides where the member goes.
      const isLedOn = this.isLandingPageOpen;
      this.introduce(await this.store.run(new SignInWithFacebook(email, token, userID)));
      // Checks the signal a second time, because the form may have been closed while the vendor
      // was answering; then the page stays where it is.
      if (this.facebookLoading() && !isLedOn) await this.navigation.navigateToProfilePage();
    } catch (error) {
      this.fail(error);
    } finally {
      // Runs after the early return too, so no way out leaves the form loading.
      this.facebookLoading.set(false);
    }
  }

  async signInWithApple(): Promise<void> {
    this.errorMessage.set('');
    this.appleLoading.set(true);
    try {
      const authorization = await this.apple.authorize();
      // Without an authorization, or after a stop, nothing is sent and no message appears; the
      // finally block still ends the loading.
      if (authorization && this.appleLoading()) {
        const { response, redirectURI } = authorization;
        this.introduce(await this.store.run(new SignInWithApple(response, redirectURI)));
      }
    } catch (error) {
      this.fail(
        error,
        'There was an error signing you in with Apple. If you already have an account with the email that is connected to your Apple ID, please connect the accounts in your profile after logging in.',
      );
    } finally {
      this.appleLoading.set(false);
    }
  }

  /** Who closes the form without waiting for the answer stays a guest. */
  stopSignIn(): void {
    // With nothing at work there is nothing to stop, so closing an idle form sends no action to
    // the store.
    if (!this.isLoading() && !this.facebookLoading() && !this.appleLoading()) return;
    // The signals fall before the action is dispatched, so a sign-in that ends during the dispatch
    // already counts as stopped.
    this.isLoading.set(false);
    this.facebookLoading.set(false);
    this.appleLoading.set(false);
    this.store.dispatch(new StopSignIn());
  }

  logOut(): void {
    this.logOutOfFacbook();
    // Facebook's log-out isn't awaited, so this starts at once. The login page opens only after
    // the store has succeeded; a failure leaves the member on the page with a toast.
    this.store.dispatch(new LogOut()).subscribe({
      next: () => this.navigation.navigateToLoginPage(),
      error: (error) => this.toast.danger(failureText(error)),
    });
  }

  logOutOfFacbook(): Promise<void> {
    return this.facebook.logOut();
  }

  /** Links the member's loyalty sign-in to an Olo account once more. */
  refreshSSO(): Observable<unknown> {
    return this.oloLink.renew();
  }

  private useSettings({ enable_sign_in_with_apple, fb_app_id }: MainSettings): void {
    this.enableAppleSignIn.set(enable_sign_in_with_apple);
    // Without an app id or the Facebook service there is no button, no preparation and no look at
    // the referrer.
    if (!fb_app_id || this.facebook.isMissing) return;
    this.showFacebookLogin.set(true);
    this.facebook.prepare(fb_app_id);
    if (document.referrer.includes('facebook')) {
      // The user may not be in the store yet when the settings arrive, and only a guest is to be
      // signed in this way.
      this.store
        .whenSet(({ user }) => user.user)
        .subscribe(({ isGuest }) => isGuest && this.signInFromFacebook());
    }
  }

  /**
   * Nobody has asked for this, so the guest hears of no failure and waits for nothing. A browser that blocks
   * Facebook's window leaves it without an answer.
   */
  private async signInFromFacebook(): Promise<void> {
    // Null becomes an empty object, so all three values are undefined and the check below ends the
    // method.
    const { userID, token, email } = (await this.facebook.logIn()) ?? {};
    // Determined after Facebook's answer, since the guest may have started another sign-in while
    // the window was open. That one takes precedence, and so does a member who is signed in by
    // then.
    const isSigningIn = this.isLoading() || this.facebookLoading() || this.appleLoading();
    if (!userID || !token || !email || isSigningIn || !this.store.snapshot.user.user?.isGuest) return;
    // Goes past carryOut and fail, so neither a loading signal nor errorMessage changes whatever
    // the outcome.
    const state = await this.store.tryRun(new SignInWithFacebook(email, token, userID));
    if (state) this.introduce(state);
  }

  private useVendors(setup: VendorSetup): void {
    this.vendorSetup.set(setup);
    this.directus
      .getOloSettings()
      .subscribe((settings) => this.isWrapped.set(settings?.wrap_olo_serve ?? false));
    // A vendor without offersCheckIn ends the whole chain here, the subscription included, and
    // isCheckin keeps its value.
    this.vendors
      .factsOf(setup.loyalty_provider)
      .offersCheckIn?.(this.directus)
      .subscribe((isOffered) => this.isCheckin.set(isOffered));
  }

  private async updateBiometrics(email: string, password: string, mayAsk: boolean): Promise<void> {
    // Loaded on demand, so the biometric code is fetched only after a password sign-in in the
    // phone app. The class is unknown until then, which is why it comes from the injector and not
    // from a field.
    const { BiometricSignIn } = await import('./biometric-sign-in');
    const biometrics = this.injector.get(BiometricSignIn);
    // Renewing comes before the offer, so a member who is already enrolled has the new password
    // stored whether or not a question follows.
    await biometrics.renew(email, password);
    // When there is nothing to ask, the answer is null and the earlier kind stays.
    if (mayAsk) this.biometryType = (await biometrics.offer(email, password)) ?? this.biometryType;
  }

  /** Null when it was stopped or failed, which the form then says. */
  private async carryOut(
    action: object,
    messageOf: (error: unknown) => string = failureText,
  ): Promise<StoreModel | null> {
    this.isLoading.set(true);
    try {
      const state = await this.store.run(action);
      // The signal is raised above and lowered by stopSignIn. If the form closes while the action
      // runs, the result is dropped here, and callers see null without a message.
      return this.isLoading() ? state : null;
    } catch (error) {
      this.fail(error, messageOf(error));
      return null;
    } finally {
      this.isLoading.set(false);
    }
  }

  /**
   * Works on the state that the action returned, so it needs no wait for the user signal. Guests
   * are not reported to tracking.
   */
  private introduce({ user: { user } }: StoreModel): void {
    if (user && !user.isGuest) this.tracking.userInitialization(user);
  }

  private fail(error: unknown, message = failureText(error)): void {
    // The log gets the error's own text, stripped of tokens, while the form gets the friendlier
    // message. Thrown strings and null have no message and are logged as they are.
    console.warn(withoutTokens(String((error as Error | null)?.message ?? error)));
    this.errorMessage.set(message);
  }
}
