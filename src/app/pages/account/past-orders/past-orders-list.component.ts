import { Component, inject } from '@angular/core';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { OrderNowButtonComponent } from '@app/pages/order-start/order-now-button.component';
import { AuthService } from '@app/pages/account/sign-in/auth.service';
import { AppStore } from '@app/actions/app-store';
import { AppCommonService } from '@app/pages/account/past-orders/app-common.service';
import { PastOrderCardComponent } from './past-order-card.component';

/** A member's placed orders, side by side. */
@Component({
  selector: 'app-past-orders-list',
  imports: [EmptyStateComponent, OrderNowButtonComponent, PastOrderCardComponent],
  template: `
    @if (user() && !user()?.isGuest && !auth.isWrapped) {
      @if (pastOrders(); as orders) {
        @if (orders.length) {
          <ul>
            @for (order of orders; track order.orderID) {
              <li>
                <app-reorder-card
                  class="ov-card"
                  [order]="order"
                  [isLoading]="actions.orderLoading === order.orderID"
                  (clickedReorder)="actions.reorder(order)"
                  (clickedViewConfirmation)="actions.viewConfirmation(order)"
                  (cancelOrder)="actions.cancelOrderClicked(order)"
                  (editOrder)="actions.editOrderClicked(order)"
                />
              </li>
            }
          </ul>
        } @else {
          <app-empty-state>
            <h2>You have no past orders.</h2>
            <p>Check back after placing an order.</p>
            <app-order-now-button class="w-100" />
          </app-empty-state>
        }
      }
    }
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }

    ul {
      display: flex;
      gap: var(--ov-space-2);
      margin: 0;
      padding: 4px;
      overflow-x: auto;
      list-style: none;
      scroll-snap-type: x proximity;
      scrollbar-width: none;
    }

    li {
      display: grid;
      flex: none;
      min-width: min(85vw, 100%);
      max-width: 100%;
      scroll-snap-align: center;
    }
  `,
})
export class PastOrdersListComponent {
  private readonly store = inject(AppStore);
  protected readonly auth = inject(AuthService);
  protected readonly actions = inject(AppCommonService);

  protected readonly user = this.store.selectSignal(({ user }) => user.user);
  protected readonly pastOrders = this.store.selectSignal(({ user }) => user.pastOrders);
}
