/*
 * Starts, updates, reads, joins and leaves a group order, and writes each outcome to `groupOrder`
 * and `order` in the order state. Requests that change something wait for their turn through
 * `BasketChanges` or `CurrentBasket`. `refresh` sets the poll going and `leave` stops it. The name
 * a guest has joined under is remembered from `join` until `leave`, because it alone tells their
 * lines from the others'. When a guest moves on to another group, their old lines are removed in
 * the background, whereas `leave` waits for the removal.
 */
import { Injectable, inject } from '@angular/core';
import { remembered } from '@app/core/storage/remembered';
import { currentTime } from '@app/core/time/current-time';
import { GroupOrder, isFriend } from '@app/records/group-order';
import { OrderProvider } from '@app/records/providers/order-provider';
import { AppStore } from '@app/actions/app-store';
import { OrderContext } from '@app/actions/order-state.model';
import {
  CancelGroupOrder,
  JoinGroupOrder,
  SetCanSupportMultipleRewards,
  StartGroupOrder,
  UpdateGroupOrder,
} from '@app/actions/order.actions';
import { failAfter } from '@app/store/fail-after';
import { EMPTY, Observable, catchError, concat, concatMap, from, switchMap, tap } from 'rxjs';
import { BasketChanges } from './basket-changes';
import { CurrentBasket, basketOf, locationNumber } from './current-basket';
import { FormerGroup, isOpen } from './former-group';
import { GroupPoll } from './group-poll';
import { MemberSession } from './member-session';
import { nameInGroup } from './name-in-group';
import { Visit } from './open-order';
import { beginAsFriend, friendsRewards } from './own-rewards';
import { isSameContent } from './same-content';

/** Group orders: one basket that several guests fill. */
@Injectable({ providedIn: 'root' })
export class GroupOrders {
  private readonly store = inject(AppStore);
  private readonly basket = inject(CurrentBasket);
  private readonly changes = inject(BasketChanges);
  private readonly session = inject(MemberSession);
  private readonly groupPoll = inject(GroupPoll);
  private readonly formerGroup = inject(FormerGroup);

  refresh(ctx: OrderContext, name: string | null): Observable<unknown> {
    return this.basket.forBasket(({ vendor, basket }) =>
      vendor.getCurrentGroupOrder(locationNumber(basket), basket.orderID, name).pipe(
        tap((group) => {
          const { order, groupOrder } = ctx.getState();
          // An answer that arrives after the order has gone from the state must not set the poll
          // going again.
          if (order) this.groupPoll.start(name);
          // Once the group is closed, friends can change nothing more.
          const isFinal = isFriend(group) && !group?.groupOrderIsOpen && order?.orderID === basket.orderID;
          // The guest has changed the basket in the meantime, so this answer is out of date. The next one
          // will hold everything.
          if (order !== basket && !isFinal) return;
          // If there is no group any more, `groupOrder` becomes null but the order stays, so the
          // guest keeps their basket.
          ctx.patchState({
            groupOrder: keptIfSame(groupOrder, group),
            order: group ? keptIfSame(order, group.order) : order,
          });
        }),
      ),
    );
  }

  /**
   * `former` is what the guest had before this order. Their part in it is removed only once the
   * new group stands. If the group can't be started, `returnTo` takes them back there, and the
   * failure is still reported.
   */
  start(ctx: OrderContext, action: StartGroupOrder): Observable<unknown> {
    const { note, members, deadline, name, former } = action;
    return this.changes.makeInSteps(ctx, action, ({ vendor, basket }) => {
      const place = [locationNumber(basket), basket.orderID] as const;
      const request = vendor.startGroupOrder(...place, deadline, members, note, name);
      return this.session.keepFor(request).pipe(
        tap((groupOrder) => {
          ctx.patchState({ groupOrder });
          if (former) this.formerGroup.removeOwnPart(vendor, former.groupOrder, former.name);
        }),
        catchError((failure) => failAfter(this.returnTo(ctx, vendor, former), failure)),
      );
    });
  }

  update(ctx: OrderContext, action: UpdateGroupOrder): Observable<unknown> {
    const { note, members, deadline, name } = action;
    return this.store
      .whenSet(({ order }) => order.groupOrder)
      .pipe(
        switchMap(({ groupOrderID }) =>
          this.changes.makeInSteps(ctx, action, ({ vendor, basket }) => {
            // The basket is the one at hand when this change has its turn, not the one at the time
            // of the call.
            const place = [locationNumber(basket), basket.orderID] as const;
            const request = vendor.updateGroupOrder(...place, groupOrderID, deadline, members, note, name);
            return this.session.keepFor(request).pipe(tap((groupOrder) => ctx.patchState({ groupOrder })));
          }),
        ),
      );
  }

  /**
   * Joining can replace a group the guest is in already, so the old group and the old name are
   * both read before anything is overwritten.
   */
  join(ctx: OrderContext, action: JoinGroupOrder): Observable<unknown> {
    const { groupID, name, basketID } = action;
    return this.basket.inTurn(action, ({ vendor, user }) =>
      vendor.joinGroupOrder(groupID, name, basketID).pipe(
        tap((groupOrder) => {
          const former = ctx.getState().groupOrder;
          // This must come before the new name is remembered. Somebody who was "Ben #12" in the
          // old group and joins as "Cleo #34" has lines there under the first name only.
          const formerName = nameInGroup(user);
          // Without a group in the answer, the spread adds nothing: `groupOrder` becomes null, the
          // order stays, and the rest is skipped.
          ctx.patchState({ groupOrder, ...(groupOrder && { order: groupOrder.order }) });
          if (!groupOrder) return;
          remembered.joinedAs.set(name);
          // Opening the invitation to the same group again must not remove the guest's lines from
          // it. If there was no former group, `removeOwnPart` returns at once.
          if (former?.groupOrderID !== groupID) this.formerGroup.removeOwnPart(vendor, former, formerName);
          if (isFriend(groupOrder)) beginAsFriend(groupOrder);
          this.store.dispatch(new SetCanSupportMultipleRewards());
        }),
      ),
    );
  }

  /** Leaves the group, and removes the guest's own lines if the group's basket can still be changed. */
  leave(ctx: OrderContext, action: CancelGroupOrder): Observable<unknown> {
    return this.basket.inTurnOfAllTabs(action, (visit) => {
      const { vendor } = visit;
      // The state is read only now that it is this action's turn, since earlier actions may have
      // changed it while this one was waiting.
      const { order, groupOrder } = ctx.getState();
      // A guest who turns down an invitation can have a basket of their own, which stays.
      const isInGroup = !!order && order.orderID === groupOrder?.order.orderID;
      // Each part starts when the one before has completed, and a failure ends the chain. `EMPTY`
      // completes at once, so parts that don't apply are passed over.
      return concat<unknown[]>(
        // This comes first: if it fails, the guest is still in the group after a reload.
        isInGroup && isOpen(groupOrder, currentTime()) ? this.removeOwnPart(ctx, visit, groupOrder) : EMPTY,
        vendor.clearGroupOrder().pipe(tap(() => this.groupPoll.stop())),
        // Otherwise the next visit would go on with everybody's lines.
        isInGroup ? vendor.clearOrder() : EMPTY,
      ).pipe(
        tap({
          // The parts may emit nothing at all or several times, so the state is cleared on
          // completion. After a failure it stays as it was, and the guest can try again.
          complete: () => {
            remembered.joinedAs.clear();
            ctx.patchState({ groupOrder: null, ...(isInGroup && { order: null }) });
          },
        }),
      );
    });
  }

  /**
   * Takes the guest back to the order they had before. Without a former order, or with a vendor
   * that has no way to return to one, it completes without doing anything.
   */
  private returnTo(
    ctx: OrderContext,
    vendor: OrderProvider,
    former: StartGroupOrder['former'],
  ): Observable<unknown> {
    if (!former || !vendor.returnToOrder) return EMPTY;
    const { order, groupOrder, name } = former;
    return vendor.returnToOrder(order.orderID, groupOrder?.groupOrderID).pipe(
      tap(() => {
        // The name goes with the group. Without it, the guest's lines there couldn't be told from
        // the others'.
        if (groupOrder && name) remembered.joinedAs.set(name);
        ctx.patchState({ groupOrder });
        this.basket.takeUp(ctx, order);
      }),
    );
  }

  private removeOwnPart(ctx: OrderContext, visit: Visit, group: GroupOrder): Observable<unknown> {
    const rewardIDs = friendsRewards(group) ?? [];
    const name = nameInGroup(visit.user);
    // The removals are listed once, from the basket as it is at the start, rewards before dishes.
    // They run one at a time, and each gets the basket that the one before has left in the state.
    // With one reward and two dishes, the third request works on the basket after the second.
    return from(this.formerGroup.removalsOf(visit.vendor, basketOf(ctx), name, rewardIDs)).pipe(
      concatMap((request) => this.changes.ascertain({ ...visit, basket: basketOf(ctx) }, request)),
      tap((basket) => basket && ctx.patchState({ order: basket })),
    );
  }
}

/** Keeps the old record if nothing has changed, so that views don't reset what the guest is doing. */
function keptIfSame<T>(stored: T, fetched: T): T {
  // Handing back the stored object itself, and not an equal copy, is what lets a comparison by
  // identity find no change.
  return isSameContent(stored, fetched) ? stored : fetched;
}
