import { Component, inject, input } from '@angular/core';
import { Order } from '@app/integrations/records/order';
import { AppCommonService } from './app-common.service';
import { PastOrderCardComponent } from './past-order-card.component';

/** Placed orders, with all that can be done with them. */
@Component({
  selector: 'app-past-order-cards',
  imports: [PastOrderCardComponent],
  template: `
    <ul [class]="layout()">
      @for (order of orders(); track order.orderID) {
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
  `,
  styleUrl: './past-order-cards.component.scss',
})
export class PastOrderCardsComponent {
  readonly orders = input.required<Order[]>();
  /** A strip scrolls sideways. On phones a dashboard's cards do so, too, and those of a grid stand in a column. */
  readonly layout = input.required<'strip' | 'dashboard' | 'grid'>();

  protected readonly actions = inject(AppCommonService);
}
