import { Component, inject, input } from '@angular/core';
import { Order } from '@app/records/order';
import { AppCommonService } from './app-common.service';
import { PastOrderCardComponent } from './past-order-card.component';

/** Placed orders, with all that can be done with them. */
@Component({
  selector: 'app-past-order-cards',
  imports: [PastOrderCardComponent],
  template: `
    <ul [class]="layout()">
      @for (order of orders(); track order?.orderID ?? $index) {
        <li>
          <app-reorder-card
            class="ov-card"
            [order]="order"
            [isLoading]="!!order && actions.orderLoading() === order.orderID"
            (clickedReorder)="actions.reorder(order!)"
            (clickedViewConfirmation)="actions.viewConfirmation(order!)"
            (cancelOrder)="actions.cancelOrderClicked(order!)"
            (editOrder)="actions.editOrderClicked(order!)"
          />
        </li>
      }
    </ul>
  `,
  styleUrl: './past-order-cards.component.scss',
})
export class PastOrderCardsComponent {
  /** The card of an order that is null invites the guest to place one. */
  readonly orders = input.required<(Order | null)[]>();
  /**
   * A strip scrolls sideways. On phones a dashboard's and the home page's cards do so, too, and those of a grid stand in a
   * column. The home page's row holds five cards.
   */
  readonly layout = input.required<'strip' | 'dashboard' | 'grid' | 'home'>();

  protected readonly actions = inject(AppCommonService);
}
