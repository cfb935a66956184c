import { Component, computed, inject } from '@angular/core';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { PaymentMethodType } from '@app/integrations/records/payment-method-type';
import { CartService } from '@app/pages/cart/cart.service';
import { RewardCardComponent } from '@app/pages/loyalty/reward-card/reward-card.component';
import { AppStore } from '@app/store/catalogue/app-store';
import { PaymentChoiceService } from '../payment/payment-choice.service';
import { PlaceOrderService } from '../place-order/place-order.service';
import { CheckoutRewardsService } from '../rewards/checkout-rewards.service';
import { totalLines } from './total-lines';

/** What the order costs, what is left to pay, and the button that places it. */
@Component({
  selector: 'app-mobile-cart-totals',
  imports: [AmountPipe, BusyButtonComponent, RewardCardComponent],
  templateUrl: './mobile-cart-totals.component.html',
  styleUrl: './mobile-cart-totals.component.scss',
})
export class MobileCartTotalsComponent {
  protected readonly cartService = inject(CartService);
  protected readonly rewards = inject(CheckoutRewardsService);
  protected readonly placeOrder = inject(PlaceOrderService);
  private readonly choice = inject(PaymentChoiceService);

  protected readonly order = inject(AppStore).selectSignal(({ order }) => order.order);
  protected readonly lines = computed(() => totalLines(this.order()!, this.choice.covered().parts));
  protected readonly restCents = computed(() => this.choice.covered().restCents);
  /** The phone's wallet opens with the press. */
  protected readonly wallet = computed(() => {
    const { applePay, googlePay } = PaymentMethodType;
    const type = this.choice.paymentType();
    if (type === applePay) return { name: 'Apple Pay', icon: 'bi-apple' };
    return type === googlePay ? { name: 'Google Pay', icon: 'bi-google' } : null;
  });
}
