/*
 * Carries out what a member does with the loyalty program and keeps the results in the user state.
 * The load methods ask the provider and patch one part of that state each. The methods that move
 * points or money change something at the provider first and then dispatch actions to read the
 * balances and activity again, instead of calculating them here. Nearly all requests go through
 * CurrentMember, which drops their answers when the member signs out.
 */
import { Injectable, inject } from '@angular/core';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { isExpired } from '@app/core/utility/rewards';
import { HistoryEvent } from '@app/records/history-event';
import { Offer } from '@app/records/offer';
import { ProviderError } from '@app/records/provider-error';
import { Reward } from '@app/records/reward';
import { StoredValueCardInfo } from '@app/records/stored-value-card-info';
import { AppStore } from '@app/actions/app-store';
import {
  PurchaseReward,
  SetLoyaltyActivity,
  SetLoyaltyRewards,
  SetRewardsBalances,
} from '@app/actions/user.actions';
import { UserContext } from '@app/actions/user-state.model';
import { EMPTY, Observable, catchError, finalize, from, map, of, switchMap, tap, throwError } from 'rxjs';
import { CurrentMember } from './current-member';
import { newestAnswer } from './newest-answer';

/**
 * Activity types that loadActivity leaves out of the state, compared by their exact text.
 * "Redemption" can't join them, because redeemInStore looks for earlier redemptions in that
 * filtered list.
 */
const hiddenActivity = [
  'Denied Accrual / Redemption',
  'Register',
  'Activate',
  'Denied Transfer Balances To Card',
];

/** The member's balances and rewards in the loyalty program, and how to use them. */
@Injectable({ providedIn: 'root' })
export class LoyaltyAccount {
  private readonly store = inject(AppStore);
  private readonly loyaltyService = inject(LoyaltyService);
  private readonly member = inject(CurrentMember);
  private readonly newestOffers = newestAnswer<Offer[] | null>();
  private readonly newestActivity = newestAnswer<HistoryEvent[] | null>();

  /**
   * finalize also runs after a failure or a sign-out, so hasReadPoints says that the attempt is
   * over, not that rewardPoints has a value.
   */
  loadBalances(ctx: UserContext, userID: string | null) {
    return this.member
      .ask(this.loyaltyService, (provider) => provider.getPointsBalance(userID))
      .pipe(
        tap((rewardPoints) => ctx.patchState({ rewardPoints })),
        finalize(() => ctx.patchState({ hasReadPoints: true })),
      );
  }

  loadOffers(ctx: UserContext, userID: string | null) {
    return this.member
      .ask(this.loyaltyService, (provider) => provider.getOffers(userID))
      .pipe(
        this.newestOffers,
        tap((offers) => ctx.patchState({ offers })),
      );
  }

  /**
   * If the provider doesn't have this optional method, the request completes empty and
   * loyaltyRewards keeps its former value.
   */
  loadRewards(ctx: UserContext) {
    return this.member
      .ask(this.loyaltyService, (provider, userID) => provider.getAvailableLoyaltyRewards?.(userID) ?? EMPTY)
      .pipe(tap((loyaltyRewards) => ctx.patchState({ loyaltyRewards })));
  }

  /**
   * An answer of null stays null and so can be told from an empty list, which means that there is
   * no activity to show.
   */
  loadActivity(ctx: UserContext) {
    return this.member
      .ask(this.loyaltyService, (provider) => provider.getLoyaltyActivity())
      .pipe(
        this.newestActivity,
        tap((events) =>
          ctx.patchState({ activity: events?.filter(({ type }) => !hiddenActivity.includes(type)) ?? null }),
        ),
      );
  }

  loadPurchaseableRewards(ctx: UserContext) {
    return this.member
      .ask(this.loyaltyService, (provider) => provider.getPurchaseableRewards())
      .pipe(tap((purchaseableRewards) => ctx.patchState({ purchaseableRewards })));
  }

  loadTransferPermission(ctx: UserContext) {
    return this.member
      .ask(this.loyaltyService, (provider) => provider.canTransferGiftCardToAccount())
      .pipe(tap((allowsTransferToLoyalty) => ctx.patchState({ allowsTransferToLoyalty })));
  }

  /**
   * Asks the service directly and not through CurrentMember, so it neither waits for a user nor
   * ends at a sign-out. The list is copied first, because sort would change the provider's own
   * array.
   */
  loadLocations(ctx: UserContext) {
    return this.loyaltyService
      .ask((provider) => provider.getLoyaltyLocations())
      .pipe(
        tap((locations) =>
          ctx.patchState({
            loyaltyLocations: [...locations].sort((a, b) => (a.name < b.name ? -1 : Number(a.name > b.name))),
          }),
        ),
      );
  }

  checkIn(ctx: UserContext) {
    return this.member
      .ask(this.loyaltyService, (provider) => provider.checkInAtStore())
      .pipe(tap((checkInCode) => ctx.patchState({ checkInCode })));
  }

  /** Shows the reward's code again if it was already redeemed, and is still valid. */
  redeemInStore(ctx: UserContext, reward: Reward) {
    return this.member
      .ask(this.loyaltyService, (provider): Observable<Reward> => {
        // Without redemption codes there is nothing to look up or request, so the reward is shown
        // as it is.
        if (!provider.hasRedemptionCodes) return of(reward);
        // The basket changes the other id.
        const reference = reward.externalRef ?? reward.rewardID;
        // The activity has to be read before the search, or a code that was issued a moment ago
        // would be missed and the reward redeemed a second time.
        return this.store.dispatch(new SetLoyaltyActivity()).pipe(
          switchMap(({ user }) => {
            // The ids can differ in type, so 7 and "7" have to match as strings. The check for an
            // empty externalID comes before that, because two missing ids would both read
            // "undefined" and match.
            const redemption = user.activity?.find(
              ({ type, externalID, redemptionInfo }) =>
                type === 'Redemption' &&
                externalID &&
                String(externalID) === String(reference) &&
                !isExpired(redemptionInfo),
            );
            return redemption
              ? of({ ...reward, redemptionInfo: redemption.redemptionInfo ?? undefined })
              : provider.redeemInStoreReward(reward);
          }),
        );
      })
      .pipe(tap((inStoreReward) => ctx.patchState({ inStoreReward })));
  }

  // What has been done stays done: if the list can't be read after that, the action doesn't fail.

  redeemPoints(points: number) {
    return this.member.ask(this.loyaltyService, (provider, userID) =>
      this.changeDollars(userID, provider.redeemBankedPoints(points)),
    );
  }

  returnPoints(reward: Reward) {
    return this.member.ask(this.loyaltyService, (provider, userID) =>
      this.changeDollars(userID, provider.voidBankedPoints(reward)),
    );
  }

  /** Reads the dollars again after a failure, too: if only the answer was lost, they have changed. */
  private changeDollars(userID: string | null, change: Observable<unknown>): Observable<unknown> {
    // A function, so that reading begins only once the change has succeeded or failed. Started
    // earlier, it could still fetch the old balances.
    const reload = () =>
      Promise.all([
        this.store.tryRun(new SetLoyaltyActivity()),
        this.store.tryRun(new SetRewardsBalances(userID)),
      ]);
    // After a failure the caller still gets the original error, but only when the reload is done.
    return change.pipe(
      switchMap(reload),
      catchError((failure) => from(reload()).pipe(switchMap(() => throwError(() => failure)))),
    );
  }

  creditScan(barcode: string) {
    return this.member.ask(this.loyaltyService, (provider, userID) =>
      provider.redeemPointsFromScanner(barcode).pipe(switchMap(() => this.reloadBalances(userID))),
    );
  }

  purchase({ reward, variation }: PurchaseReward) {
    return this.member
      .ask(this.loyaltyService, (provider) => provider.purchaseReward(reward, variation))
      .pipe(
        map((isPurchased) => {
          // Dispatched before the check, so the rewards are read again even if the provider
          // answers that nothing was bought. Nobody waits for that list. If the request itself
          // fails, this step is skipped.
          this.store.dispatch(new SetLoyaltyRewards());
          if (!isPurchased) throw new ProviderError('Purchase Unsuccessful');
        }),
      );
  }

  transferGiftCard(from: StoredValueCardInfo) {
    return this.member.ask(this.loyaltyService, (provider, userID) =>
      provider.transferGiftCardBalanceToAccount(from).pipe(
        switchMap(({ success }) => {
          // An answer without success becomes an error, so the balances are read again only after
          // a transfer that went through.
          if (success) return this.reloadBalances(userID);
          throw Object.assign(new Error('Transfer Unsuccessful'), { name: 'Transfer Error' });
        }),
      ),
    );
  }

  /** Also reads the activity, for which nobody has to wait. */
  private reloadBalances(userID: string | null): Promise<unknown> {
    // Not returned, so the caller's wait ends with the balances alone.
    this.store.tryRun(new SetLoyaltyActivity());
    return this.store.tryRun(new SetRewardsBalances(userID));
  }
}
