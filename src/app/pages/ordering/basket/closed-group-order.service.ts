import { Injectable, inject } from '@angular/core';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { ToastService } from '@app/core/messages/toast.service';
import { AppStore } from '@app/actions/app-store';
import { CancelGroupOrder } from '@app/actions/order.actions';
import { catchError, distinctUntilChanged, map, of } from 'rxjs';

/**
 * Takes a guest whose group order was closed by its organiser to the receipt. There is one for the whole app, however
 * many carts are alive.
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
        // The organiser still has to pay when the time is up.
        map((group) =>
          group && !group.groupOrderIsOpen && group.role !== 'owner' ? group.order.orderID : null,
        ),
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
