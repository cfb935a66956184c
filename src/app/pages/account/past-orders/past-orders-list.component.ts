/*
 * Shows the orders that the store already holds, without asking for them itself. Only a signed-in
 * member who is no guest sees anything, and only while auth.isWrapped() is false. A change of the
 * user or of the orders in the store reaches the template through the two signals.
 */
import { Component, inject } from '@angular/core';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { OrderNowButtonComponent } from '@app/pages/order-start/order-now-button.component';
import { AuthService } from '@app/pages/account/sign-in/auth.service';
import { AppStore } from '@app/actions/app-store';
import { PastOrderCardsComponent } from './past-order-cards.component';

/** A member's placed orders, side by side. */
@Component({
  selector: 'app-past-orders-list',
  imports: [EmptyStateComponent, OrderNowButtonComponent, PastOrderCardsComponent],
  template: `
    @if (user() && !user()?.isGuest && !auth.isWrapped()) {
      @if (pastOrders(); as orders) {
        @if (orders.length) {
          <app-past-order-cards layout="strip" [orders]="orders" />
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
  `,
})
export class PastOrdersListComponent {
  private readonly store = inject(AppStore);
  protected readonly auth = inject(AuthService);

  protected readonly user = this.store.selectSignal(({ user }) => user.user);
  /**
   * Missing orders and an empty list differ. Without a list nothing is rendered; an empty array is
   * truthy, passes the outer condition and leads to the invitation to order.
   */
  protected readonly pastOrders = this.store.selectSignal(({ user }) => user.pastOrders);
}
