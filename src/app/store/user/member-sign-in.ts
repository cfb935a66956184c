import { Injectable, inject } from '@angular/core';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { ModeService } from '@app/core/mode/mode.service';
import { SavePasswordService } from '@app/core/platform/save-password.service';
import { TokenManagerService } from '@app/core/platform/token-manager.service';
import { UserService } from '@app/core/providers/user.service';
import { remembered } from '@app/core/storage/remembered';
import { isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { NewAccount } from '@app/records/new-account';
import { ProviderError } from '@app/records/provider-error';
import { UserProvider } from '@app/records/providers/user-provider';
import { isRefused, markRefusal } from '@app/records/refusal';
import { User } from '@app/records/user';
import { AppStore } from '@app/actions/app-store';
import {
  ConnectWithApple,
  ConnectWithFacebook,
  CreateAccount,
  InitializeUser,
  SetThirdPartyWrapped,
  SignIn,
  SignInWithApple,
  SignInWithFacebook,
  SignInWithToken,
} from '@app/actions/user.actions';
import { UserContext } from '@app/actions/user-state.model';
import {
  EMPTY,
  Observable,
  Subject,
  catchError,
  defer,
  map,
  of,
  switchMap,
  takeUntil,
  tap,
  throwError,
  throwIfEmpty,
} from 'rxjs';
import { CurrentMember } from './current-member';

/**
 * All ways to sign in. After each the visit begins anew, which loads the member's basket, cards and rewards.
 * A sign-in waits until the first visit has begun, because that may still clear old tokens.
 */
@Injectable({ providedIn: 'root' })
export class MemberSignIn {
  private readonly store = inject(AppStore);
  private readonly userService = inject(UserService);
  private readonly member = inject(CurrentMember);
  private readonly analytics = inject(AnalyticsService);
  private readonly passwords = inject(SavePasswordService);
  private readonly tokens = inject(TokenManagerService);
  private readonly mode = inject(ModeService);
  private readonly stopped = new Subject<void>();

  withPassword(ctx: UserContext, { email, password }: SignIn) {
    return this.signIn('email', (provider) => provider.logIn(email, password)).pipe(
      switchMap(async (user) => {
        await this.passwords.offerToSave(email, password);
        ctx.patchState({ user });
      }),
    );
  }

  withToken(ctx: UserContext, { token, redirectURL, state }: SignInWithToken) {
    // Who comes back from the vendor's sign-in page had left for it from here. Other tokens come from a
    // partner's site around this one.
    const isBack = !!state && state === remembered.oauthState.get();
    return this.signIn(
      '3rdPartyWrapped',
      (provider) => provider.logInWithToken(token, redirectURL, state),
      ...(isBack ? [] : [new SetThirdPartyWrapped(true)]),
    ).pipe(tap((user) => ctx.patchState({ user })));
  }

  withFacebook(ctx: UserContext, { email, accessToken, userID }: SignInWithFacebook) {
    return this.signIn('Facebook', (provider) => provider.logInWithFacebook(email, accessToken, userID)).pipe(
      tap((user) => ctx.patchState({ user })),
    );
  }

  withApple(ctx: UserContext, { appleResponse, redirectURI }: SignInWithApple) {
    return this.signIn('Apple', (provider) => provider.logInWithApple(appleResponse, redirectURI)).pipe(
      tap((user) => ctx.patchState({ user })),
    );
  }

  withNewAccount(ctx: UserContext, { newAccount, additionalFields }: CreateAccount) {
    this.rememberPlace();
    return this.member
      .ask(this.userService, (provider) =>
        provider.createAccount(newAccount, additionalFields).pipe(
          throwIfEmpty(() => new ProviderError('We could not create your account. Do you have one already?')),
          catchError((failure) => {
            const failed = throwError(() => failure);
            if (isVendorsRefusal(failure)) return failed;
            if (isRefused(failure, 'joined')) return enterNewAccount(provider, newAccount);
            // The account may have been created although one of the requests failed. If so, its password signs
            // the member in.
            const { email, password } = newAccount;
            const logIn = defer(() => provider.logIn(email, password));
            return enter(provider, logIn).pipe(catchError(() => failed));
          }),
          switchMap((user) => (user.isGuest ? enterNewAccount(provider, newAccount) : of(user))),
          map((user) => (provider.onlyCreatesAccounts ? null : user)),
        ),
      )
      .pipe(
        takeUntil(this.stopped),
        tap((user) => {
          this.analytics.analyticsOnSignIn('sign_up', 'email');
          if (!user) return;
          // Comes first, since some vendors don't know their new member at the next start.
          ctx.patchState({ user });
          this.store.dispatch(new InitializeUser());
        }),
      );
  }

  /** The vendor may already have given out a token, which would sign the member in on the next visit. */
  stop(): Observable<void> {
    this.stopped.next();
    return this.store.snapshot.user.user?.isGuest ? this.tokens.clearProviderTokens() : EMPTY;
  }

  connectFacebook({ email, accessToken, userID }: ConnectWithFacebook) {
    return this.userService
      .ask((provider) => provider.connectWithFacebook(email, accessToken, userID))
      .pipe(switchMap(() => this.store.dispatch(new InitializeUser())));
  }

  connectApple({ appleResponse, redirectURI }: ConnectWithApple) {
    return this.userService
      .ask((provider) => provider.connectWithApple(appleResponse, redirectURI))
      .pipe(switchMap(() => this.store.dispatch(new InitializeUser())));
  }

  private signIn(
    method: string,
    logIn: (provider: UserProvider) => Observable<string>,
    ...also: object[]
  ): Observable<User> {
    this.rememberPlace();
    return this.member
      .ask(this.userService, (provider) => enter(provider, logIn(provider)))
      .pipe(
        takeUntil(this.stopped),
        tap(() => {
          this.analytics.analyticsOnSignIn('login', method);
          this.store.dispatch([...also, new InitializeUser()]);
        }),
      );
  }

  /**
   * Remembers that the member signed in on a device of the restaurant, which is signed out before its next
   * guest. Members stay signed in on their own phones.
   */
  private rememberPlace(): void {
    const { mode } = this.mode;
    if (mode === 'kiosk') remembered.signedInAtKiosk.set(true);
    if (mode === 'tableside') remembered.signedInAtTable.set(true);
  }
}

/** Some vendors create the account without signing its member in. */
function enterNewAccount(provider: UserProvider, { email, password }: NewAccount): Observable<User> {
  return enter(provider, provider.logIn(email, password)).pipe(
    catchError((cause) =>
      throwError(() =>
        markRefusal(new ProviderError('Your account is ready. Please sign in.', { cause }), {
          kind: 'joined',
        }),
      ),
    ),
  );
}

function enter(provider: UserProvider, token$: Observable<string>): Observable<User> {
  return token$.pipe(switchMap((token) => provider.getUserInfo(token)));
}
