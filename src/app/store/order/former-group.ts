import { Injectable, inject } from '@angular/core';
import { ToastService } from '@app/core/messages/toast.service';
import { isGone } from '@app/core/messages/vendor-failure';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { currentTime } from '@app/core/time/current-time';
import { GroupOrder, isFriend } from '@app/records/group-order';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { OrderProvider } from '@app/records/providers/order-provider';
import { VendorID } from '@app/records/vendor-id';
import { EMPTY, Observable, catchError, concat, defer, retry, switchMap, throwError } from 'rxjs';
import { friendsRewards } from './own-rewards';

/** Takes a friend's dishes and rewards out of a group's basket once they order elsewhere. */
@Injectable({ providedIn: 'root' })
export class FormerGroup {
  private readonly toast = inject(ToastService);
  private readonly loyalty = inject(LoyaltyService);

  /**
   * `name` is the friend's in that group. Nobody waits for this, since the friend's new order has begun. What a
   * host has added stays.
   */
  removeOwnPart(vendor: OrderProvider, group: GroupOrder | null, name: string | null): void {
    if (!group || !isFriend(group)) return;
    const { groupOrderID, groupOrderOwner: host, order } = group;
    const rewardIDs = friendsRewards(group) ?? [];
    // The group is read anew each time, so lines that are gone already are left alone.
    defer(() => vendor.getGroupOrder(groupOrderID, name, order.orderID))
      .pipe(
        catchError((failure) => (isGone(failure) ? EMPTY : throwError(() => failure))),
        switchMap((now) => {
          const removals = now ? this.removalsOf(vendor, now.order, name, rewardIDs) : [];
          if (removals.length && !isOpen(now!, currentTime())) {
            this.toast.info(`${host}'s group order has closed in the meantime. What you added is in it.`);
            return EMPTY;
          }
          return concat(...removals);
        }),
        retry({ count: 2, delay: 1000 }),
        catchError(() => {
          this.toast.danger(
            `We couldn't remove what you added to ${host}'s group order. Please tell your host.`,
          );
          return EMPTY;
        }),
      )
      .subscribe();
  }

  /** The requests that take this friend's rewards and dishes out of the group's basket. */
  removalsOf(
    vendor: OrderProvider,
    basket: Order,
    name: string | null,
    rewardIDs: VendorID[],
  ): Observable<Order | null>[] {
    const { appliedRewards, orderID } = basket;
    return [
      ...appliedRewards
        .filter(({ rewardID }) => rewardID && rewardIDs.includes(rewardID))
        .map((reward) => this.loyalty.ask((loyalty) => loyalty.removeAppliedReward(reward, orderID))),
      ...linesOf(basket, name).map((line) => vendor.removeFromOrder(line, orderID, null)),
    ];
  }
}

/** The lines that this guest has added to the group's basket. */
export function linesOf({ items }: Order, name: string | null): OrderItem[] {
  return items.filter(({ guestName }) => name && guestName === name);
}

/** Whether everybody can still change what they have added. */
export function isOpen({ groupOrderIsOpen, groupOrderDeadline }: GroupOrder, now: Date): boolean {
  return groupOrderIsOpen && groupOrderDeadline > now;
}
