/*
 * Shows an order that its opener hands in as a signal, and passes the guest's presses back as
 * outputs. The class leaves the order untouched: whoever opens the dialog handles the events, and
 * the changed order then comes back through the input, which renews the amounts. The cart service
 * tells which items are still being changed.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IsSingleUsePipe } from '@app/core/pipes/menu.pipes';
import { AmountRow, AmountRowsComponent } from '@app/core/ui/amount-rows.component';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { FoodPictureDirective, foodPlaceholder } from '@app/core/ui/food-picture.directive';
import { StepperComponent } from '@app/core/ui/stepper.component';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { CartService, QuantityChange } from '@app/pages/ordering/basket/cart.service';

/** The whole order of a kiosk's guest. Fills the screen. */
@Component({
  selector: 'app-kiosk-cart-modal',
  imports: [
    AmountPipe,
    AmountRowsComponent,
    DialogComponent,
    FoodPictureDirective,
    IsSingleUsePipe,
    StepperComponent,
  ],
  templateUrl: './kiosk-cart-modal.component.html',
  styleUrl: './kiosk-cart-modal.component.scss',
})
export class KioskCartModalComponent {
  readonly order = input<Order | null>();

  readonly editProduct = output<OrderItem>();
  readonly removeProduct = output<OrderItem>();
  readonly incrementItem = output<QuantityChange>();
  readonly goToCheckout = output<void>();

  protected readonly cart = inject(CartService);
  protected readonly foodPlaceholder = foodPlaceholder;

  /**
   * An order has to be there when this is read, or the destructuring throws. Fees come after the
   * tax in their given order.
   */
  protected readonly rows = computed<AmountRow[]>(() => {
    const { subTotalCents, taxCents, fees } = this.order()!;
    return [
      { label: 'Subtotal', cents: subTotalCents },
      { label: 'Tax', cents: taxCents },
      ...fees.map(({ description, feeCents, note }) => ({ label: description, cents: feeCents, note })),
    ];
  });

  /**
   * One option gives "1 - Corn", and several are joined with commas. Without options the joined
   * text is empty, so "None" takes its place.
   */
  protected optionsOf({ options }: OrderItem): string {
    return options.map(({ quantity, name }) => `${quantity} - ${name}`).join(', ') || 'None';
  }

  /**
   * The ID becomes a string first, because includes compares without converting and a number would
   * not match.
   */
  protected isChanging({ orderItemID }: OrderItem): boolean {
    return this.cart.cartProductLoading().includes(String(orderItemID));
  }
}
