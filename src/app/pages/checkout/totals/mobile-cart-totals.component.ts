/*
 * Feeds the order's price lines and rewards to the template. The lines are derived from the order
 * in the store and from the parts that the payment choice already covers, so a change to either
 * computes them again.
 */
import { Component, computed, inject } from '@angular/core';
import { AmountRowsComponent } from '@app/core/ui/amount-rows.component';
import { RewardCardComponent } from '@app/pages/loyalty/reward-card/reward-card.component';
import { AppStore } from '@app/actions/app-store';
import { PaymentChoiceService } from '../payment/payment-choice.service';
import { CheckoutRewardsService } from '../rewards/checkout-rewards.service';
import { totalLines } from './total-lines';

/** The price of the order, and the parts that are already paid. `<app-send-order>` follows it. */
@Component({
  selector: 'app-mobile-cart-totals',
  imports: [AmountRowsComponent, RewardCardComponent],
  templateUrl: './mobile-cart-totals.component.html',
  styleUrl: './mobile-cart-totals.component.scss',
})
export class MobileCartTotalsComponent {
  protected readonly rewards = inject(CheckoutRewardsService);
  private readonly choice = inject(PaymentChoiceService);

  protected readonly order = inject(AppStore).selectSignal(({ order }) => order.order);
  /**
   * `computed` runs when it is first read. The `!` is no check, so the template should read this
   * once an order exists.
   */
  protected readonly lines = computed(() => totalLines(this.order()!, this.choice.covered().parts));
}
