/*
 * Thanks the guest for a gift card order, in words that depend on the wizard's flow. The reload
 * flow shows this text alone; the others add the order number, once the store has a confirmation,
 * and the billing summary.
 */
import { Component, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { GiftCardProgramType } from '@app/records/gift-card-program-type';
import { BillingSummaryComponent } from '@app/pages/purchase-wizard/billing-summary.component';
import { WizardStepContent } from '@app/pages/purchase-wizard/wizard-step-content';
import { reloadFlow } from './reload-flow';

@Component({
  selector: 'app-gift-card-order-summary',
  imports: [BillingSummaryComponent],
  template: `
    <p><strong>Thank you, your order</strong> has been sent to our processor.</p>
    <p>
      You will receive an email in about five to ten minutes, either confirming your
      {{ flowType() === eGift ? 'eGift' : 'gift card' }} order or notifying you of an error in your credit
      card transaction. If you do not receive an email, please check your Spam filter and add our email
      address to your safe senders list.
    </p>
    @if (flowType() !== reloadFlow) {
      @if (slice()?.confirmation; as number) {
        <p>
          Your order number is <strong>{{ number }}</strong>.
        </p>
      }
      <app-billing-summary />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ov-space-2);
    }

    p {
      margin: 0;
    }
  `,
})
export class GiftCardOrderSummaryComponent extends WizardStepContent {
  /**
   * Templates reach only members of their own class, so the imported constants they compare with
   * are repeated as fields.
   */
  protected readonly eGift = GiftCardProgramType.EGIFT;
  protected readonly reloadFlow = reloadFlow;
  /**
   * Optional access in the template covers an absent slice or confirmation: the order number is
   * left out then, while the billing summary still shows.
   */
  protected readonly slice = inject(AppStore).selectSignal(({ giftCardOrder }) => giftCardOrder);
}
