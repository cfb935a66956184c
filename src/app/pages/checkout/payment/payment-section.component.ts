/*
 * Works out which ways to pay the checkout may show and hands them to the template as one computed
 * value. Store settings, the member's points and the payment, gift card and loyalty services flow
 * into `offered`, which is computed again when a signal it has read changes. The component changes
 * no state itself; the template reaches the services through the protected fields.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { AppStore } from '@app/actions/app-store';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { GiftCardFormComponent } from '../gift-cards/gift-card-form.component';
import { GiftCardsService } from '../gift-cards/gift-cards.service';
import { LoyaltyBalanceService } from '../gift-cards/loyalty-balance.service';
import { SectionFrameComponent } from '../section-frame.component';
import { CardEntryComponent } from './card-entry.component';
import { PaymentChoiceService } from './payment-choice.service';
import { PaymentMethodComponent } from './payment-method.component';

/** Lists every way to pay that the brand, the restaurant and the device support. */
@Component({
  selector: 'app-payment-section',
  imports: [
    NgTemplateOutlet,
    AmountPipe,
    BusyButtonComponent,
    CardEntryComponent,
    GiftCardFormComponent,
    PaymentMethodComponent,
    SectionFrameComponent,
  ],
  templateUrl: './payment-section.component.html',
  styles: `
    #payment-fault {
      margin: 0;
      color: var(--ov-danger-text);
      font-weight: 600;
    }
  `,
})
export class PaymentSectionComponent {
  /** At a table, paying in the restaurant comes first. */
  readonly isAtTable = input(false);

  private readonly store = inject(AppStore);
  protected readonly choice = inject(PaymentChoiceService);
  protected readonly giftCards = inject(GiftCardsService);
  protected readonly loyaltyBalance = inject(LoyaltyBalanceService);
  protected readonly messages = inject(CheckoutMessagesService);
  /**
   * Templates can't see imports, so the enum has to be a field.
   */
  protected readonly types = PaymentMethodType;

  private readonly settings = this.store.selectSignal(({ app }) => app.mainSettings);
  private readonly rewardPoints = this.store.selectSignal(({ user }) => user.rewardPoints);

  /**
   * A wallet needs three yeses: from `wallets()`, from `takes()` and from the brand's setting.
   * While the settings are not loaded, `?.` yields undefined, which hides the wallet.
   */
  protected readonly offered = computed(() => {
    const { choice, giftCards } = this;
    const { cash, applePay, googlePay } = PaymentMethodType;
    const wallets = choice.wallets();
    const takesGiftCards = choice.takesGiftCards();
    // Stored value counts only where gift cards are taken. With 800 cents stored, nothing applied
    // and no gift cards taken, `loyaltyCents` is 0; with 300 cents applied it is 300 in either
    // case.
    const storedCents = takesGiftCards ? (this.rewardPoints()?.storedValueCents ?? 0) : 0;
    return {
      // What is applied can always be removed.
      loyaltyCents: this.loyaltyBalance.applied().balanceCents || storedCents,
      giftCard: (takesGiftCards && giftCards.canPay()) || giftCards.giftCards().length > 0,
      applePay: wallets.applePay && choice.takes(applePay) && this.settings()?.show_apple_pay,
      googlePay: wallets.googlePay && choice.takes(googlePay) && this.settings()?.show_google_pay,
      card: choice.takesCards(),
      cash: choice.takes(cash),
    };
  });
}
