/*
 * Carries each change of rewards from the action to the vendor and back into the order state.
 * Redeeming runs in steps: a former reward makes room if only one fits, the new one is redeemed,
 * and a failure takes it off again and brings the former back. In a group order, only the guest's
 * own part of the basket may be touched, so what is redeemed or removed is noted along with the
 * state. After a failure the basket is read anew, because the vendor's refusal doesn't tell what
 * is on it.
 */
import { Injectable, inject } from '@angular/core';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { LoyaltyProvider } from '@app/records/providers/loyalty-provider';
import { Reward } from '@app/records/reward';
import { AppStore } from '@app/actions/app-store';
import { OrderContext } from '@app/actions/order-state.model';
import {
  AddPromoCode,
  RedeemReward,
  RemovePromoCode,
  RemoveReward,
  UpdateToMostCurrentBasket,
} from '@app/actions/order.actions';
import { SetLoyaltyRewards, SetRewards, UpdateAppliedRewards } from '@app/actions/user.actions';
import { failAfter } from '@app/store/fail-after';
import { EMPTY, Observable, catchError, finalize, map, of, onErrorResumeNext, switchMap, tap } from 'rxjs';
import { BasketQueue } from './basket-queue';
import { BasketChanges } from './basket-changes';
import { CurrentBasket } from './current-basket';
import { OpenOrder } from './open-order';
import { noteRewards, ownPart } from './own-rewards';

const takenByOthers =
  'This group order takes only one reward, and already has one. Please use yours with an order of your own.';

/** Applies loyalty rewards and coupons to the basket, and removes them. */
@Injectable({ providedIn: 'root' })
export class OrderRewards {
  private readonly store = inject(AppStore);
  private readonly basket = inject(CurrentBasket);
  private readonly changes = inject(BasketChanges);
  private readonly loyaltyService = inject(LoyaltyService);
  /**
   * Only returnOwn uses it directly, to wait for changes that are already under way.
   */
  private readonly queue = inject(BasketQueue);

  /** If the basket takes only one reward, the new one replaces the old. */
  redeem(ctx: OrderContext, action: RedeemReward): Observable<unknown> {
    const { reward } = action;
    return this.changes.makeInSteps(ctx, action, (open) =>
      this.loyaltyService.ask((loyalty) => {
        const { basket } = open;
        const { canSupportMultipleRewards, groupOrder } = ctx.getState();
        const own = ownPart(basket, groupOrder);
        // Looks at the whole basket, while the next line looks at the guest's own part. If the
        // only reward is somebody else's, the action fails here, before anything has changed. If
        // it is the guest's own, it becomes the former one.
        const isTaken = !canSupportMultipleRewards && hasReward(loyalty, basket);
        if (isTaken && !hasReward(loyalty, own)) throw new ProviderError(takenByOthers);
        const former = isTaken ? firstReward(own) : undefined;
        // The former reward has to go first, as the basket can't hold two. If its removal fails,
        // the new one isn't tried, and there is nothing to undo.
        const room: Observable<Order> = former
          ? this.changes.ascertain(open, loyalty.removeAppliedReward(former, basket.orderID))
          : of(basket);
        // The cleared basket goes on as the state "before", so that comparing it with a later one
        // shows what was added since. Without a former reward it is the basket as it was opened.
        return room.pipe(
          switchMap((cleared) =>
            this.redeemAndValidateOrRemove(ctx, loyalty, reward, { ...open, basket: cleared }, former),
          ),
        );
      }),
    );
  }

  remove(ctx: OrderContext, action: RemoveReward): Observable<unknown> {
    const { reward } = action;
    return this.changes.makeInSteps(ctx, action, (open) =>
      this.loyaltyService.ask<unknown>((loyalty) => {
        const { groupOrder } = ctx.getState();
        const own = ownPart(open.basket, groupOrder);
        // With no reward of the guest's own on the basket, the vendor isn't asked. This happens
        // when the only reward is removed twice: the second time just brings the list of rewards
        // up to date.
        if (!hasReward(loyalty, own)) return this.store.dispatch(new UpdateAppliedRewards(reward));
        // Searches only the guest's own part, so that a reward of another guest in the group can't
        // be matched.
        const applied = appliedReward(own, reward);
        console.log('removing reward', applied.name);
        return this.changes.ascertain(open, loyalty.removeAppliedReward(applied, own.orderID)).pipe(
          tap((order) => {
            // Noted from the vendor's answer, so that the removed reward doesn't stay on record as
            // the guest's own.
            noteRewards(groupOrder, ownPart(order, groupOrder).appliedRewards);
            ctx.patchState({ order });
            this.store.dispatch(new UpdateAppliedRewards(reward));
          }),
        );
      }),
    );
  }

  /**
   * A former member's rewards pay for nobody else's order. Where rewards are coupons, an ordinary coupon can't be
   * told from them, so it goes, too.
   */
  returnOwn(): Observable<unknown> {
    // One may still be on its way to the basket.
    return this.queue.join({}, of(null)).pipe(
      switchMap(() => this.store.whenSet(({ order }) => order.order)),
      switchMap((basket) =>
        this.loyaltyService.ask((loyalty) => {
          // Rewards that others in the group have redeemed stay on the basket.
          const own = ownPart(basket, this.store.snapshot.order.groupOrder);
          // Each reward gets an action of its own, so one removal that fails doesn't keep the
          // others from being started. Nothing here waits for them.
          own.appliedRewards.forEach((reward) => this.store.tryRun(new RemoveReward(reward)));
          if (own.appliedCouponCode && loyalty.redeemsWithCoupons) this.store.tryRun(new RemovePromoCode());
          return EMPTY;
        }),
      ),
    );
  }

  /** The typed code can belong to one of the member's own rewards. */
  addPromoCode(ctx: OrderContext, action: AddPromoCode): Observable<unknown> {
    // Without a loyalty provider the code goes straight to the vendor as a coupon. A code that
    // matches a reward takes the way of RedeemReward instead, and so also replaces a former reward
    // or is undone on failure.
    const { promoCode } = action;
    return this.loyaltyService.getService().pipe(
      switchMap((loyalty) => (loyalty ? this.findCouponReward(promoCode) : of(undefined))),
      switchMap((reward) =>
        reward
          ? this.store.dispatch(new RedeemReward(reward))
          : this.changes.make(ctx, action, ({ vendor, basket }) =>
              vendor.addCoupon(basket.orderID, promoCode),
            ),
      ),
    );
  }

  /**
   * Gives undefined if the code belongs to no reward, which makes the caller treat it as an
   * ordinary coupon.
   */
  private findCouponReward(code: string): Observable<Reward | undefined> {
    return this.basket.forBasket(({ user, basket }) => {
      // A guest has no rewards to search, so the two requests below are spared.
      if (user.isGuest) return of(undefined);
      // The rewards are read again for the basket's restaurant, and the search uses the state
      // after the second action, not a list from before. Case is ignored: "taco on us" finds "Taco
      // on Us".
      return this.store.dispatch(new SetLoyaltyRewards()).pipe(
        switchMap(() => this.store.dispatch(new SetRewards(user.userID, basket.location.locationID))),
        map((state) =>
          state.user.rewards?.find(
            ({ isCoupon, couponCode }) => isCoupon && couponCode?.toLowerCase() === code.toLowerCase(),
          ),
        ),
      );
    });
  }

  /**
   * Expects a basket that already has room. The error is passed on in the end even if undoing
   * succeeds, so the guest learns of the refusal.
   */
  private redeemAndValidateOrRemove(
    ctx: OrderContext,
    loyalty: LoyaltyProvider,
    reward: Reward,
    open: OpenOrder,
    former?: Reward,
  ): Observable<unknown> {
    const { basket } = open;
    return this.changes.ascertain(open, loyalty.redeemReward(reward)).pipe(
      tap((order) => this.showRedeemed(ctx, reward, basket, order)),
      catchError((error) => {
        // Undoing comes before bringing back, because the basket may have room for only one.
        const undo = this.undoRedemption(ctx, loyalty, reward, basket);
        if (!former) return failAfter(undo, error);
        // Also if it couldn't be found out what has become of the new one.
        return failAfter(onErrorResumeNext(undo, this.bringBack(ctx, loyalty, former, basket)), error);
      }),
    );
  }

  private showRedeemed(ctx: OrderContext, reward: Reward, before: Order, order: Order): void {
    const { groupOrder } = ctx.getState();
    // Worked out before the state is patched, from the basket before and the one after. Joining
    // the result to the own part makes sure that the new reward is noted as the guest's.
    const added = this.findAdded(reward, before, order);
    noteRewards(groupOrder, [...ownPart(order, groupOrder).appliedRewards, ...added]);
    ctx.patchState({ order });
    // Follows the patch, so that the new order is already in the state when this action is
    // handled.
    this.store.dispatch(new UpdateAppliedRewards(reward));
  }

  /** For the reward that has made room. It returns even if the order has another fault. */
  private bringBack(
    ctx: OrderContext,
    loyalty: LoyaltyProvider,
    reward: Reward,
    before: Order,
  ): Observable<unknown> {
    // An error doesn't prove that the reward is missing, so the basket is read and shown as it is.
    // If there is none, the state is left alone.
    return loyalty.redeemReward(reward).pipe(
      catchError(() => this.readBasket()),
      tap((order) => order && this.showRedeemed(ctx, reward, before, order)),
    );
  }

  /** The vendor can refuse a reward and still leave it on the basket. */
  private undoRedemption(
    ctx: OrderContext,
    loyalty: LoyaltyProvider,
    reward: Reward,
    before: Order,
  ): Observable<unknown> {
    // Compares a fresh basket with the one before. If the reward isn't on it, nothing is removed,
    // and the patch is skipped, as EMPTY emits nothing. The list of rewards is updated at the end
    // in either case, also after an error.
    return this.readBasket().pipe(
      switchMap((order) => {
        const [added] = order ? this.findAdded(reward, before, order) : [];
        return added ? loyalty.removeAppliedReward(added, order!.orderID) : EMPTY;
      }),
      tap((order) => ctx.patchState({ order })),
      finalize(() => this.store.dispatch(new UpdateAppliedRewards(reward))),
    );
  }

  private readBasket(): Observable<Order | null> {
    // Null if nobody is known in the user state.
    const userID = this.store.snapshot.user.user?.userID ?? null;
    return this.basket
      .dispatch(new UpdateToMostCurrentBasket(userID))
      .pipe(map(({ order: { order } }) => order));
  }

  /** In a group order, others may have redeemed theirs at the same time. */
  private findAdded(reward: Reward, before: Order, now: Order): Reward[] {
    const { groupOrder } = this.store.snapshot.order;
    // Suppose the group's basket had the reward 1 before and now has 1, 2 and 3, where 3 is
    // another guest's. 1 is old, 3 has a different reference, so only 2 is left. Outside a group
    // order the reference isn't compared.
    return now.appliedRewards.filter(
      ({ rewardID, externalRef }) =>
        !before.appliedRewards.some((old) => old.rewardID === rewardID) &&
        (!groupOrder || externalRef === reward.externalRef),
    );
  }
}

/**
 * Where rewards are coupons, any applied code counts, even that of an ordinary coupon.
 */
function hasReward(loyalty: LoyaltyProvider, { appliedRewards, appliedCouponCode }: Order): boolean {
  return appliedRewards.length > 0 || (loyalty.redeemsWithCoupons && !!appliedCouponCode);
}

/** Where rewards are coupons, the basket knows only the code. */
function firstReward({ appliedRewards: [reward], appliedCouponCode }: Order): Reward {
  // Call it only after hasReward. With no applied reward and the code "TACOTUESDAY", it gives a
  // reward that consists of this redemption code alone, which is enough to remove it or redeem it
  // again.
  return reward ?? { redemptionInfo: { redemptionCode: appliedCouponCode } };
}

/**
 * Rewards of one membership share its id, so they are compared by their own reference first. One that is gone already
 * mustn't take another one along.
 */
function appliedReward({ appliedRewards }: Order, reward: Reward): Reward {
  // Say "b" is to be removed, and only "a" of the same membership is left. No reference equals
  // "b", and since both have one, the membership doesn't count. The reward itself is returned, and
  // "a" stays. Had the applied one no reference, the membership would decide.
  const { externalRef, membershipID } = reward;
  return (
    appliedRewards.find((applied) => externalRef && applied.externalRef === externalRef) ??
    appliedRewards.find(
      (applied) => !(externalRef && applied.externalRef) && applied.membershipID === membershipID,
    ) ??
    reward
  );
}
