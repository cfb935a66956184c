import { Injectable, inject } from '@angular/core';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { ToastService } from '@app/core/messages/toast.service';
import { isFriend } from '@app/records/group-order';
import { AppStore } from '@app/actions/app-store';
import { CancelGroupOrder } from '@app/actions/order.actions';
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
        map((group) => (group && !group.groupOrderIsOpen && isFriend(group) ? group.order.orderID : null)),
        distinctUntilChanged(),
      )
      .subscribe((orderID) => orderID && this.leave(orderID));
  }

  private leave(orderID: string): void {
    this.store
      .dispatch(new CancelGroupOrder())
      .pipe(catchError(() => of(null)))
      .subscribe(() => {
        this.toast.info('The group order is closed. What you added is in it.');
        this.navigation.navigateToGroupConfirmationPage(orderID);
      });
  }
}
