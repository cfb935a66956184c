/*
 * Shows what is still to be paid and picks the buttons below it by payment type: a single wallet
 * button, or a pair for adding food and sending the order. Both ways of sending call the same
 * `requestToken()` and share one busy state. The component keeps no state of its own; its two
 * signals derive from the payment choice, so a changed choice swaps the buttons without further
 * calls.
 */
import { Component, computed, inject } from '@angular/core';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { CartService } from '@app/pages/ordering/basket/cart.service';
import { PaymentChoiceService } from '../payment/payment-choice.service';
import { PlaceOrderService } from '../place-order/place-order.service';

/**
 * The amount left to pay, and the button that places the order. As `bar` it stays at the lower edge of a
 * phone, together with its content.
 */
@Component({
  selector: 'app-send-order',
  imports: [AmountPipe, BusyButtonComponent],
  template: `
    <ng-content />
    <p role="status">
      Total <span>{{ restCents() | amount }}</span>
    </p>
    <div>
      @if (wallet(); as wallet) {
        <button
          type="button"
          class="wallet"
          [appBusy]="placeOrder.isBusy()"
          (click)="placeOrder.requestToken()"
        >
          Order with <i class="bi {{ wallet.icon }}" aria-hidden="true"></i> {{ wallet.name }}
        </button>
      } @else {
        <button
          type="button"
          class="ov-primary-btn-outline"
          [appBusy]="cartService.continueButtonLoading()"
          (click)="cartService.continueOrderingClicked()"
        >
          Add More
        </button>
        <button
          type="button"
          id="submitOrder"
          class="ov-success-btn"
          [appBusy]="placeOrder.isBusy()"
          (click)="placeOrder.requestToken()"
        >
          Send Order
        </button>
      }
    </div>
  `,
  styleUrl: './send-order.component.scss',
})
export class SendOrderComponent {
  private readonly choice = inject(PaymentChoiceService);
  protected readonly cartService = inject(CartService);
  protected readonly placeOrder = inject(PlaceOrderService);

  /**
   * What remains after the covered parts, not the price of the order, so the status line follows
   * when `covered()` changes.
   */
  protected readonly restCents = computed(() => this.choice.covered().restCents);
  /** If the guest pays with the phone's wallet, the button opens it, unless gift cards pay everything. */
  protected readonly wallet = computed(() => {
    if (!this.restCents()) return null;
    const { applePay, googlePay } = PaymentMethodType;
    const type = this.choice.paymentType();
    if (type === applePay) return { name: 'Apple Pay', icon: 'bi-apple' };
    return type === googlePay ? { name: 'Google Pay', icon: 'bi-google' } : null;
  });
}
