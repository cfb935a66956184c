/*
 * Decides at the start of a visit whether the app runs for a member or a guest, and writes the
 * result into the user state. `begin` asks the vendor's provider who is logged in: a user leads to
 * `restore`, no user to a guest session, and a failure to `goOnAfter`, which falls back on the
 * member in the state or on `startOver`. The flag `remembered.hasStartedOver` links one visit to
 * the next. It is set before a restart and cleared once a user is restored, so a lasting failure
 * leads to one restart and not to a loop.
 */
import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { NetworkService } from '@app/core/network/network.service';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { TokenManagerService } from '@app/core/platform/token-manager.service';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { MessagingService } from '@app/core/providers/messaging.service';
import { UserService } from '@app/core/providers/user.service';
import { Failure, isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { remembered } from '@app/core/storage/remembered';
import { UserProvider } from '@app/records/providers/user-provider';
import { User } from '@app/records/user';
import { AppStore } from '@app/actions/app-store';
import { InitializeOrder } from '@app/actions/order.actions';
import {
  RegisterForPushNotifications,
  SetAllowLoyaltyTransfer,
  SetInboxMessages,
  SetLoyaltyActivity,
  SetLoyaltyRewards,
  SetOffers,
  SetPastOrders,
  SetReferrals,
  SetRewardsBalances,
  SetSavedCards,
} from '@app/actions/user.actions';
import { UserContext } from '@app/actions/user-state.model';
import {
  EMPTY,
  Observable,
  catchError,
  defer,
  filter,
  forkJoin,
  map,
  of,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';
import { CurrentMember } from './current-member';
import { FormerMember } from './former-member';
import { Introduction } from './introduction';
import { withoutMember } from './without-member';

/** Finds out who uses the app: a member whom the vendor remembers, or a guest. */
@Injectable({ providedIn: 'root' })
export class UserStart {
  private readonly store = inject(AppStore);
  private readonly userService = inject(UserService);
  private readonly loyaltyService = inject(LoyaltyService);
  private readonly messagingService = inject(MessagingService);
  private readonly directus = inject(DirectusService);
  private readonly tokens = inject(TokenManagerService);
  private readonly preferences = inject(PreferencesService);
  private readonly member = inject(CurrentMember);
  private readonly introduction = inject(Introduction);
  private readonly network = inject(NetworkService);
  private readonly app = inject(AppRestartService);
  private readonly formerMember = inject(FormerMember);

  /**
   * Without a provider there is nobody to ask, so the visit is a guest's with a null ID.
   * `takeUntil` stands last and therefore also ends the fallback: once `left$` emits, a late
   * answer writes no user any more.
   */
  begin(ctx: UserContext): Observable<unknown> {
    return this.userService.getService().pipe(
      switchMap((provider) => (provider ? this.beginWith(provider, ctx) : this.beginAsGuest(null, ctx))),
      // If the device doesn't delete a token, the visit begins all the same.
      catchError(() => {
        // Replaces just the user and leaves the other fields alone, unlike `showGuest`. `EMPTY`
        // then completes the stream, so the failure doesn't reach the caller.
        ctx.patchState({ user: { userID: null, isGuest: true } });
        return EMPTY;
      }),
      takeUntil(this.member.left$),
    );
  }

  /**
   * `defer` turns an exception thrown by the call itself into a failure of the stream.
   * `catchError` comes after both branches, so a failure within `restore` or the guest session
   * also ends up in `goOnAfter`.
   */
  private beginWith(provider: UserProvider, ctx: UserContext) {
    return defer(() => provider.getLoggedInUserInfo()).pipe(
      map((user) => user ?? (provider.forgetsMembers ? memberOf(ctx) : null)),
      switchMap((user) => (user ? this.restore(user, ctx) : this.openGuestSession(provider, ctx))),
      catchError((failure) => this.goOnAfter(failure, ctx)),
    );
  }

  /** The user is set last, because the basket and the past orders wait for it. */
  private restore(user: User, ctx: UserContext) {
    this.formerMember.makeWayFor(user, ctx);
    this.introduction.introduce(user);
    this.store.dispatch(new InitializeOrder(user.userID));
    if (!user.isGuest) this.store.dispatch(new SetPastOrders());
    const member = this.userService.nameOf(user);

    // `forkJoin` emits once, after all sources have completed, and not at all if one completes
    // without a value. That is why a user without a name gets `of(null)` here and not an empty
    // stream. One failing source fails the whole restoration.
    return forkJoin([
      this.loyaltyService.getService(),
      this.messagingService.getService(),
      // These records are merged into the restored basket.
      this.directus.getLocations(),
      this.preferences.set('seenOnboarding', 'true'),
      member ? this.preferences.set(PreferencesKey.MEMBER, member) : of(null),
    ]).pipe(
      tap(([loyalty, messaging]) => {
        // The dispatches below come after the user is in the state. Nobody waits for them here, so
        // their failures don't undo the restoration.
        ctx.patchState({ user });
        remembered.hasStartedOver.clear();
        if (loyalty && !user.isGuest) this.loadMember(user.userID);
        if (messaging) this.store.dispatch(new RegisterForPushNotifications());
      }),
    );
  }

  private loadMember(userID: string | null): void {
    this.store.dispatch([
      new SetLoyaltyActivity(),
      new SetRewardsBalances(userID),
      new SetLoyaltyRewards(),
      new SetInboxMessages(),
      new SetOffers(userID),
      new SetSavedCards(userID, true),
      new SetAllowLoyaltyTransfer(),
      new SetReferrals(),
    ]);
  }

  /**
   * The order gets the guest's ID before the tokens are cleared and before the state shows the
   * guest.
   */
  private openGuestSession(provider: UserProvider, ctx: UserContext) {
    return provider.logInAsGuest().pipe(
      tap((userID) => this.store.dispatch([new InitializeOrder(userID), new RegisterForPushNotifications()])),
      switchMap((userID) => this.beginAsGuest(userID, ctx)),
    );
  }

  private beginAsGuest(userID: string | null, ctx: UserContext) {
    return this.tokens.clearProviderTokens().pipe(tap(() => this.showGuest(userID, ctx)));
  }

  /**
   * `setState` replaces the whole slice, so a field that `withoutMember` leaves out is really
   * gone. `patchState` would keep it.
   */
  private showGuest(userID: string | null, ctx: UserContext): void {
    const user = { userID, isGuest: true };
    this.formerMember.makeWayFor(user, ctx);
    ctx.setState({ ...withoutMember(ctx.getState()), user });
  }

  /**
   * Only a refusal clears the member's tokens. If the vendor didn't answer, a member who has just signed in
   * stays signed in.
   */
  private goOnAfter(failure: Failure, ctx: UserContext): Observable<unknown> {
    if (isVendorsRefusal(failure)) return this.startOver(ctx, this.tokens.clearProviderTokens());

    // At the start of the app the state has no member yet, so a 502 leads to `startOver` with the
    // tokens kept. After a sign-in in the running app, the same 502 restores that member.
    const member = memberOf(ctx);
    return member ? this.restore(member, ctx) : this.startOver(ctx, of(undefined));
  }

  /**
   * Restarts the app once, since the cause may be gone by then. If that doesn't help, the visit goes on as a
   * guest's.
   */
  private startOver(ctx: UserContext, preparation: Observable<void>) {
    // The second failure in a row: no further restart, and no guest login with the vendor either,
    // hence the null ID.
    if (remembered.hasStartedOver.get()) {
      this.store.dispatch(new InitializeOrder(null));
      return preparation.pipe(tap(() => this.showGuest(null, ctx)));
    }
    // Set before the restart, because the next visit reads it. The restart waits until the device
    // is online, and `take(1)` keeps later changes of the network from restarting the app again.
    remembered.hasStartedOver.set(true);
    return preparation.pipe(
      switchMap(() => this.network.networkStatus$),
      filter((isOnline) => isOnline),
      take(1),
      tap(() => this.app.restart()),
    );
  }
}

/** Who is signed in so far. */
function memberOf(ctx: UserContext): User | null {
  const { user } = ctx.getState();
  return user && !user.isGuest ? user : null;
}
