/*
 * Loads the rewards, marks those that the current order already uses and stores them in the user
 * state. Depending on the two vendors, a read goes out with the given user id, or waits for the
 * linked Olo token and then keeps only what the loyalty account holds. Answers pass a shared
 * filter that drops late ones. When the order changes, the marks can be worked out again from the
 * stored list without asking the vendor.
 */
import { Injectable, inject } from '@angular/core';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { OrderService } from '@app/core/providers/order.service';
import { remembered } from '@app/core/storage/remembered';
import { LoyaltyReward } from '@app/records/loyalty-reward';
import { Order } from '@app/records/order';
import { LoyaltyProvider } from '@app/records/providers/loyalty-provider';
import { Reward } from '@app/records/reward';
import { AppStore } from '@app/actions/app-store';
import { StageReward } from '@app/actions/order.actions';
import { SetRewards } from '@app/actions/user.actions';
import { UserContext } from '@app/actions/user-state.model';
import { Observable, filter, forkJoin, map, of, switchMap, take, tap, timeout } from 'rxjs';
import { ownPart } from '@app/store/order/own-rewards';
import { CurrentMember } from './current-member';
import { newestAnswer } from './newest-answer';
import { OloLink } from './olo-link';
import { OrderAccount } from './order-account';

/** Milliseconds in which the sign-in normally links the member to an account at Olo. */
const linkPatience = 10_000;

/** The rewards that can be applied to the basket. */
@Injectable({ providedIn: 'root' })
export class Rewards {
  private readonly store = inject(AppStore);
  private readonly loyaltyService = inject(LoyaltyService);
  private readonly orderService = inject(OrderService);
  private readonly member = inject(CurrentMember);
  private readonly account = inject(OrderAccount);
  private readonly oloLink = inject(OloLink);
  /**
   * Created once for the service, since its counters must be shared by all loads; one made inside
   * `load` would drop nothing. If reads 1 and 2 overlap and 2 answers first, 1 is no longer above
   * the last shown number and is ignored.
   */
  private readonly newest = newestAnswer<Reward[] | null>();

  load(ctx: UserContext, action: SetRewards): Observable<unknown> {
    return this.member
      .ask(this.loyaltyService, (provider, memberID) => this.read(provider, memberID, action))
      .pipe(
        this.newest,
        tap((rewards) => {
          // A null answer stages nothing and is stored as null, so it stays distinct from an empty
          // list.
          this.stageLinked(rewards);
          ctx.patchState({ rewards: rewards && this.markOwn(rewards) });
        }),
      );
  }

  updateApplied(ctx: UserContext): Observable<unknown> {
    // The patch happens when the method is called, not on subscription. Rewards that were never
    // loaded become an empty list.
    return of(ctx.patchState({ rewards: this.markOwn(ctx.getState().rewards ?? []) }));
  }

  private markOwn(rewards: Reward[]): Reward[] {
    const { order, groupOrder } = this.store.snapshot.order;
    // Without an order, null is passed on and every reward comes out as not applied.
    return markApplied(rewards, order && ownPart(order, groupOrder));
  }

  private read(provider: LoyaltyProvider, memberID: string | null, { userID, locationID }: SetRewards) {
    // Both ways of reading go through here, so a refusal over an ended token leads to one renewal
    // and one more attempt.
    const readFor = (accountID: string | null) =>
      this.oloLink.keepFor(provider.getRewards(accountID, locationID));
    return this.orderService.getService().pipe(
      switchMap((orders) => {
        // Without Olo tokens or a linked account there is nothing to wait for, and the basket's
        // rewards are returned without comparing them with the account.
        if (!orders?.oloAuthToken$ || !provider.usesLinkedAccount) return readFor(userID);
        // Runs only after the wait has timed out. `getID` looks for a token once more before it
        // renews the link, so one that has just arrived is used.
        const relink = () => this.account.getID(orders, userID, () => this.oloLink.renew());
        // Null means not linked yet. The filter stands before the timeout so that a null doesn't
        // count as the first value and end the 10,000 ms wait. Taking one token keeps a later
        // renewal from starting the read again.
        return orders.oloAuthToken$.pipe(
          filter((token) => token !== null),
          timeout({ first: linkPatience, with: relink }),
          take(1),
          switchMap((token) =>
            forkJoin([readFor(token), provider.getAvailableLoyaltyRewards?.(memberID) ?? of(null)]),
          ),
          map(([rewards, held]) => heldRewards(rewards ?? [], held ?? [])),
        );
      }),
    );
  }

  /** A link into the app can name a reward to begin with. */
  private stageLinked(rewards: Reward[] | null): void {
    // The reference is cleared only once its reward was found, so it outlasts a load that doesn't
    // contain it and is tried again on the next one. Clearing it afterwards keeps later loads from
    // staging the reward twice.
    const reference = remembered.linkedReward.get();
    const linked = reference && rewards?.find(({ externalRef }) => externalRef === reference);
    if (!linked) return;
    this.store.dispatch(new StageReward(linked));
    remembered.linkedReward.clear();
  }
}

/**
 * Adds what the loyalty account knows to the basket's rewards. Those that the account doesn't hold are left
 * out.
 */
export function heldRewards(rewards: Reward[], held: LoyaltyReward[]): Reward[] {
  // The result follows the order of the account's list, and an empty list there leaves nothing.
  // The account's fields are spread last and win: 'Free burger' with reference 7 becomes 'Burger
  // on us' if the account calls it so.
  return held.flatMap((heldReward) =>
    rewards
      .filter(
        ({ externalRef, name }) =>
          isSame(externalRef, heldReward.externalReferenceID) || isSame(name, heldReward.name),
      )
      .map((reward) => ({ ...reward, ...heldReward })),
  );
}

/** Marks the rewards that are on the basket, found by their reference or by the typed code. */
export function markApplied(rewards: Reward[], order: Order | null): Reward[] {
  const { appliedRewards = [], appliedCouponCode } = order ?? {};
  return rewards.map((reward) => {
    const isTypedIn = isSame(appliedCouponCode, reward.redemptionInfo?.redemptionCode);
    // With no applied rewards only the typed code counts, and `rewardID` keeps its earlier value
    // even when the mark is removed.
    if (!appliedRewards.length) return { ...reward, isApplied: isTypedIn };

    const applied = appliedRewards.find(({ externalRef }) => isSame(externalRef, reward.externalRef));
    // Here the id is always rewritten, so a reward that left the basket loses its old one. A
    // reward marked only by its code gets null.
    return { ...reward, isApplied: !!applied || isTypedIn, rewardID: applied?.rewardID ?? null };
  });
}

/** Vendors write the same id as a number or a text. Two missing ids are not the same. */
function isSame(value: unknown, other: unknown): boolean {
  // The number 7 and the text '7' both become '7' and match. Checking the first value is enough to
  // keep two missing ones apart, and an empty text counts as missing too.
  return value !== null && value !== undefined && value !== '' && String(value) === String(other);
}
