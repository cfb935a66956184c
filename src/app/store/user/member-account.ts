import { Injectable, inject } from '@angular/core';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { TokenManagerService } from '@app/core/platform/token-manager.service';
import { UserService } from '@app/core/providers/user.service';
import { isUnanswered, isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { forget } from '@app/core/storage/remembered';
import { ProviderError } from '@app/records/provider-error';
import { UserProvider } from '@app/records/providers/user-provider';
import { AppStore } from '@app/actions/app-store';
import { ClearOrder } from '@app/actions/order.actions';
import { InitializeUser, LogOut, UpdateProfileInfo } from '@app/actions/user.actions';
import { UserContext } from '@app/actions/user-state.model';
import { Observable, catchError, of, switchMap, tap, throwError } from 'rxjs';
import { CurrentMember } from './current-member';
import { Introduction } from './introduction';
import { withoutMember } from './without-member';

/** The member's profile, signing out, and deleting the account. */
@Injectable({ providedIn: 'root' })
export class MemberAccount {
  private readonly store = inject(AppStore);
  private readonly userService = inject(UserService);
  private readonly member = inject(CurrentMember);
  private readonly tokens = inject(TokenManagerService);
  private readonly preferences = inject(PreferencesService);
  private readonly introduction = inject(Introduction);

  /** Some vendors answer null, since they can't change what they know. */
  update(ctx: UserContext, { user, additionalFields }: UpdateProfileInfo) {
    return this.member
      .ask(this.userService, (provider) => provider.updateUserInfo(user, additionalFields))
      .pipe(
        tap((updated) => {
          if (!updated) throw new ProviderError('Your details can’t be changed here. Please contact us.');
          ctx.patchState({ user: updated });
        }),
      );
  }

  logOut(ctx: UserContext) {
    return this.store
      .whenSet(({ user }) => user.user)
      .pipe(
        switchMap(({ userID }) =>
          this.userService.ask((provider) => (provider.forgetsMembers ? of(null) : provider.logOut(userID))),
        ),
        switchMap(() => this.forgetMember(ctx)),
      );
  }

  /**
   * The vendor may refuse to sign out a member whose account is gone. The member is signed out on this device
   * all the same.
   */
  delete(ctx: UserContext) {
    const userID = ctx.getState().user?.userID ?? null;
    return this.userService
      .ask((provider) =>
        provider
          .deleteAccount(userID)
          .pipe(
            catchError((failure) =>
              isUnanswered(failure) ? lookForAccount(provider, failure) : throwError(() => failure),
            ),
          ),
      )
      .pipe(
        switchMap(() => this.store.dispatch(new LogOut()).pipe(catchError(() => this.forgetMember(ctx)))),
      );
  }

  private forgetMember(ctx: UserContext) {
    this.member.leave();
    // This comes first, so that nothing more is asked for the member.
    ctx.setState({ ...withoutMember(ctx.getState()), user: { userID: null, isGuest: true } });
    forget('member');
    this.store.dispatch(new ClearOrder());
    this.introduction.takeBack();
    return this.tokens.clearProviderTokens().pipe(
      switchMap(() => this.store.dispatch(new InitializeUser())),
      switchMap(() => this.preferences.remove('seenOnboarding')),
    );
  }
}

/** The account may be gone although its deletion failed. If so, the vendor no longer knows the member. */
function lookForAccount(provider: UserProvider, failure: unknown): Observable<boolean> {
  return provider.getLoggedInUserInfo().pipe(
    catchError((refusal) => {
      if (isVendorsRefusal(refusal)) return of(null);
      const unknown =
        'We can’t tell whether your account was deleted. Please open your profile again in a minute.';
      throw new ProviderError(unknown, { cause: failure });
    }),
    switchMap((user) => (user ? throwError(() => failure) : of(true))),
  );
}
