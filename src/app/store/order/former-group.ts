import { Injectable, inject } from '@angular/core';
import { ToastService } from '@app/core/messages/toast.service';
import { Failure, isGone } from '@app/core/messages/vendor-failure';
import { VendorClockService } from '@app/core/time/vendor-clock.service';
import { GroupOrder, isFriend } from '@app/records/group-order';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { OrderProvider } from '@app/records/providers/order-provider';
import { EMPTY, catchError, concatMap, defer, from, retry, switchMap, throwError, timer } from 'rxjs';

/** Takes what a friend has added out of a group's basket once they order elsewhere. */
@Injectable({ providedIn: 'root' })
export class FormerGroup {
  private readonly clock = inject(VendorClockService);
  private readonly toast = inject(ToastService);

  /**
   * `name` is the friend's in that group. Nobody waits for this, since the friend's new order has begun. What a
   * host has added stays.
   */
  removeLines(vendor: OrderProvider, group: GroupOrder | null, name: string | null): void {
    if (!group || !isFriend(group)) return;
    const { groupOrderID, groupOrderOwner: host, order } = group;
    // The group is read anew each time, so lines that are gone already are left alone.
    defer(() => vendor.getGroupOrder(groupOrderID, name, order.orderID))
      .pipe(
        switchMap((now) => {
          const lines = now ? linesOf(now.order, name) : [];
          if (lines.length && !isOpen(now!, this.clock.now)) {
            this.toast.info(`${host}'s group order has closed in the meantime. What you added is in it.`);
            return EMPTY;
          }
          return from(lines).pipe(concatMap((line) => vendor.removeFromOrder(line, order.orderID, null)));
        }),
        retry({
          count: 2,
          delay: (failure: Failure) => (isGone(failure) ? throwError(() => failure) : timer(1000)),
        }),
        catchError((failure) => {
          if (!isGone(failure)) {
            this.toast.danger(
              `We couldn't remove what you added to ${host}'s group order. Please tell your host.`,
            );
          }
          return EMPTY;
        }),
      )
      .subscribe();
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
