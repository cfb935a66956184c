/*
 * Draws the order's amounts, total and products, followed by links to what the guest can do next.
 * The rows and the currency are computed from the order input, so they follow when the parent
 * replaces it. The total is read from the order and not added up from the rows. Starting a new
 * order is left to the parent, which gets the click and answers with the busy flag.
 */
import { Component, computed, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { AmountRowsComponent } from '@app/core/ui/amount-rows.component';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { currencyOf } from '@app/records/location';
import { Order } from '@app/records/order';
import { CartProductsComponent } from '@app/pages/cart/lines/cart-products.component';
import { amountsOf } from './order-amounts';

/** Lists the products and the price, drawn like a paper receipt. */
@Component({
  selector: 'app-receipt',
  imports: [AmountRowsComponent, BusyButtonComponent, CartProductsComponent, RouterLink],
  template: `
    <div class="paper">
      <header>
        @if (order(); as order) {
          <p class="number">Order #: {{ order.customerFacingID || order.orderID }}</p>
        }
        <h2>Order Summary</h2>
        <p>Thank you for your order.</p>
      </header>
      <div class="amounts">
        <app-amount-rows [rows]="rows()" [currencyCode]="currency()" />
        <hr />
        <app-amount-rows
          class="total"
          [rows]="[{ label: 'Total', cents: order()?.totalCents ?? 0 }]"
          [currencyCode]="currency()"
        />
      </div>
      <app-cart-products [order]="order()" [isConfirmation]="true" />
      <footer>
        <button type="button" class="ov-primary-btn" [appBusy]="isStarting()" (click)="newOrderClick.emit()">
          Place Another Order
        </button>
        <a class="ov-secondary-link" [routerLink]="previousOrdersRoute">View Past Orders</a>
      </footer>
    </div>
  `,
  styleUrl: './receipt.component.scss',
})
export class ReceiptComponent {
  /**
   * While this is null, the receipt is still drawn: the number is left out, and the subtotal, tax
   * and total are 0.
   */
  readonly order = input.required<Order | null>();
  /** A new order is being started. */
  readonly isStarting = input(false);
  readonly newOrderClick = output<void>();

  protected readonly previousOrdersRoute = pageSlug('previousOrders');
  /**
   * Cached until the order input changes to another object; changing the same order in place
   * wouldn't update the rows.
   */
  protected readonly rows = computed(() => amountsOf(this.order()));
  /**
   * Passes undefined on to currencyOf while there is no order.
   */
  protected readonly currency = computed(() => currencyOf(this.order()?.location));
}
