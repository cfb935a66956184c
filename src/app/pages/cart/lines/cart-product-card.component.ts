/*
 * Shows one order line and passes changes of its quantity to CartService. The displayed quantity
 * comes from that service too, not straight from the line. The host is marked as unselectable
 * while the page or the service lists the line as being changed.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { IsSingleUsePipe } from '@app/core/pipes/menu.pipes';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { StepperComponent } from '@app/core/ui/stepper.component';
import { OrderItem } from '@app/records/order-item';
import { CartService } from '@app/pages/ordering/basket/cart.service';
import { givenName } from './given-name';

/** One line of a basket or of a placed order. */
@Component({
  selector: 'app-cart-product-card',
  imports: [AmountPipe, IsSingleUsePipe, StepperComponent],
  templateUrl: './cart-product-card.component.html',
  styleUrl: './cart-product-card.component.scss',
  host: { '[class.kiosk]': 'isKiosk', '[class.ov-unselectable-item]': 'isChanging || isBusy()' },
})
export class CartProductCardComponent {
  readonly orderItem = input.required<OrderItem>();
  readonly currencyCode = input.required<string>();
  /** The ids of the lines that the page is changing. */
  readonly cartProductLoading = input<string[]>([]);
  readonly hidePrice = input(false);
  readonly hideControls = input(false);
  /** The line is shown below its guest's name. */
  readonly isGroupOrder = input(false);
  readonly isConfirmation = input(false);

  readonly editItemClicked = output<OrderItem>();

  protected readonly cart = inject(CartService);
  protected readonly isKiosk = inject(ModeService).mode === 'kiosk';
  protected readonly givenName = givenName;

  protected readonly isBusy = computed(() => this.isAmong(this.cartProductLoading()));

  protected get isChanging(): boolean {
    return this.isAmong(this.cart.cartProductLoading());
  }

  protected get quantity(): number {
    return this.cart.quantityOf(this.orderItem());
  }

  protected changeQuantity(quantity: number): void {
    const product = this.orderItem();
    // The service takes the difference to the line's own quantity, not to the one on screen. For a
    // line of 2, choosing 3 sends 1 and choosing 1 sends -1. If the line still says 2 when the
    // guest goes on to 4, that sends 2.
    this.cart.updateQuantClicked({ product, quant: quantity - product.quantity });
  }

  private isAmong(ids: string[]): boolean {
    // The lists hold strings and includes() compares strictly, so the id is converted first.
    return ids.includes(String(this.orderItem().orderItemID));
  }
}
