/*
 * Ends the reload wizard with a thank-you text, a link to the rewards page and the billing
 * summary; what it shares with other steps comes from WizardStepContent.
 */
import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { BillingSummaryComponent } from '@app/pages/purchase-wizard/billing-summary.component';
import { WizardStepContent } from '@app/pages/purchase-wizard/wizard-step-content';

/**
 * The spec takes the words 'Thank you, your order' as the sign that the card was paid, even when
 * moving the money failed afterwards, so a new wording has to be carried over there.
 */
@Component({
  selector: 'app-balance-reload-order-summary',
  imports: [BillingSummaryComponent, RouterLink],
  template: `
    <p><strong>Thank you, your order</strong> has been sent to our processor.</p>
    <p>
      You will receive an email in about five to ten minutes, either confirming your eGift order or notifying
      you of an error in your credit card transaction. Please note that if the purchase was completed, the
      balance has been applied directly to your account. If you do not receive an email, please check your
      Spam filter and add our email address to your safe senders list. You can check your updated balance on
      the <a routerLink="/profile/rewards">rewards page</a> in your user profile.
    </p>
    <app-billing-summary />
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
export class BalanceReloadOrderSummaryComponent extends WizardStepContent {}
