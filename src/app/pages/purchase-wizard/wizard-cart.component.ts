import { CurrencyPipe, DatePipe } from '@angular/common';
import { Component, computed, input, output } from '@angular/core';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { keepFocus } from '@app/core/ui/keep-focus';
import { GiftCardPriceCalculation } from '@app/records/gift-card-answers';
import { GiftCardOrder } from '@app/records/gift-card-order';
import { cartTotal, shippingPrice } from './cart-total';
import { WizardPromotionComponent } from './wizard-promotion.component';

/** What the guest is about to buy, what it costs, and the button that goes on. */
@Component({
  selector: 'app-wizard-cart',
  imports: [BusyButtonComponent, CurrencyPipe, DatePipe, WizardPromotionComponent],
  templateUrl: './wizard-cart.component.html',
  styleUrl: './wizard-cart.component.scss',
  host: { class: 'ov-card' },
})
export class WizardCartComponent {
  readonly order = input<GiftCardOrder | null>(null);
  readonly orderType = input('');
  readonly currencyCode = input('USD');
  readonly calculateResponse = input<GiftCardPriceCalculation | null>(null);
  /** What the vendor adds to the values of the cards, or takes off. */
  readonly surcharge = input(0);
  /** True if only one card can be bought. */
  readonly hideCartFunctionality = input(false);
  readonly loading = input(false);
  readonly error = input<string | null>(null);
  readonly showButton = input(true);
  readonly disableButton = input(false);
  readonly buttonText = input('');

  readonly nextSection = output();
  readonly editCard = output();
  readonly removeCard = output<number>();

  protected readonly shipping = computed(() => shippingPrice(this.order()));
  protected readonly total = computed(() => cartTotal(this.order(), this.surcharge()));
  protected readonly promotions = computed(() => {
    // The prices may still be those of another cart.
    if (!this.order()?.giftCards.length) return [];
    const { promotionItemCount = 0, promotionItems = null } = this.calculateResponse()?.order ?? {};
    return (promotionItemCount > 0 && promotionItems) || [];
  });

  constructor() {
    keepFocus();
  }
}
