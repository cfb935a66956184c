import { Injectable, inject } from '@angular/core';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { ToastService, untilTouched } from '@app/core/messages/toast.service';
import { GroupOrder, isFriend } from '@app/records/group-order';
import { AppStore } from '@app/actions/app-store';
import { CancelGroupOrder } from '@app/actions/order.actions';
import { linesOf } from '@app/store/order/former-group';
import { nameInGroup } from '@app/store/order/name-in-group';
import { catchError, distinctUntilChanged, map, of } from 'rxjs';

/**
 * Opens the receipt when the host has closed the group order. Only one instance exists, however many
 * menus and carts there are.
 */
@Injectable({ providedIn: 'root' })
export class ClosedGroupOrderService {
  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);
  private readonly toast = inject(ToastService);

  constructor() {
    this.store
      .select(({ order }) => order.groupOrder)
      .pipe(
        // For the host nothing ends at the deadline, since they still have to pay.
        map((group) => (group && !group.groupOrderIsOpen && isFriend(group) ? group : null)),
        distinctUntilChanged((one, other) => one?.order.orderID === other?.order.orderID),
      )
      .subscribe((group) => group && this.leave(group));
  }

  private leave({ order }: GroupOrder): void {
    // Names the dishes, since what the guest was adding just now may have come too late.
    const own = linesOf(order, nameInGroup(this.store.snapshot.user.user))
      .map(({ quantity, name }) => `${quantity} x ${name}`)
      .join(', ');
    this.store
      .dispatch(new CancelGroupOrder())
      .pipe(catchError(() => of(null)))
      .subscribe(() => {
        this.toast.info(
          `The group order is closed. Under your name it has ${own || 'nothing'}.`,
          untilTouched,
        );
        this.navigation.navigateToGroupConfirmationPage(order.orderID);
      });
  }
}
