/*
 * Shows the inputs for a new card and turns them into a charge. Creating the component starts
 * loading Datacap's script; later `prepare` has `DatacapTokenService` request a token for the form
 * with the id `datacap_form`, where `data-token` marks the card number, expiry and security code.
 * That id and those marks have to stay in step with the script. `CardPage` supplies the label and
 * hints of the zip field and decides whether the form is visible. Submitting is prevented, since
 * the browser would otherwise load the page anew when Enter is pressed.
 */
import { Component, ElementRef, inject, viewChild } from '@angular/core';
import { MaskDirective } from '@app/core/forms/mask.directive';
import { CardPage } from '@app/core/payment/card-page';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { CardField } from '@app/records/providers/payment-processing-provider';
import { Charge } from '@app/records/charge';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { ProviderError } from '@app/records/provider-error';
import { DatacapTokenService } from './datacap-token.service';

/**
 * The form for a new card. Datacap's script reads the marked inputs; they belong to no form of ours, so the
 * app never keeps their values, but for the last four digits of the card's number.
 */
@Component({
  selector: 'app-datacap-form',
  imports: [FieldComponent, InputDirective, MaskDirective],
  template: `
    @let zip = page.zip();
    <form id="datacap_form" (submit)="$event.preventDefault()">
      <app-field class="wide" label="Name on Card*">
        <input appInput id="ccName" placeholder="Enter your name" autocomplete="cc-name" />
      </app-field>
      <app-field class="wide" label="Card Number*">
        <input
          appInput
          #cardNumber
          id="ccNumber"
          data-token="card_number"
          inputmode="numeric"
          appMask="0000000000000000"
          placeholder="_ _ _ _ - _ _ _ _ - _ _ _ _ - _ _ _ _"
          autocomplete="cc-number"
        />
      </app-field>
      <app-field label="Exp. Month*">
        <input
          appInput
          id="ccExpirationMonth"
          data-token="exp_month"
          inputmode="numeric"
          maxlength="2"
          placeholder="MM"
          autocomplete="cc-exp-month"
        />
      </app-field>
      <app-field label="Exp. Year*">
        <input
          appInput
          id="ccExpirationYear"
          data-token="exp_year"
          inputmode="numeric"
          maxlength="4"
          placeholder="YYYY"
          autocomplete="cc-exp-year"
        />
      </app-field>
      <app-field label="Security Code (CVV)*">
        <input
          appInput
          id="ccCVV"
          data-token="cvv"
          inputmode="numeric"
          maxlength="4"
          placeholder="_ _ _"
          autocomplete="cc-csc"
        />
      </app-field>
      <app-field [label]="zip.label + ' *'">
        <input
          appInput
          id="ccZip"
          maxlength="7"
          autocomplete="billing postal-code"
          [attr.inputmode]="zip.inputMode"
          [placeholder]="zip.placeholder"
        />
      </app-field>
    </form>
  `,
  styles: `
    form {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--ov-space-2);
      align-items: start;
    }

    .wide {
      grid-column: 1 / -1;
    }
  `,
  host: { '[hidden]': '!page.hasNewCard()' },
})
export class DatacapFormComponent implements CardField {
  /**
   * Protected rather than private, because the template and the host binding read it. The binding
   * only hides the form: its inputs stay in the page with what was typed.
   */
  protected readonly page = inject(CardPage);
  private readonly tokens = inject(DatacapTokenService);
  /**
   * Required, so reading it before the view has been rendered throws. `prepare` can therefore run
   * only after that.
   */
  private readonly cardNumber = viewChild.required<ElementRef<HTMLInputElement>>('cardNumber');

  /**
   * A failure is swallowed here because nobody awaits this first attempt, and it would otherwise
   * surface as an unhandled rejection. The guest hears of a lasting problem from `prepare`.
   */
  constructor() {
    // The script loads while the guest types. If it gets lost, `prepare` loads it again.
    this.tokens.load().catch(() => {});
  }

  /**
   * Makes a new token on each call, so a guest can correct the card and try again. The last four
   * digits are read before the wait, so typing meanwhile can't change them: 4242424242424242 gives
   * "4242". An empty token becomes a `ProviderError` that asks to check the card, while a rejected
   * request passes to the caller as it is.
   */
  async prepare(): Promise<Charge> {
    const cardLastFour = this.cardNumber().nativeElement.value.slice(-4);
    const token = await this.tokens.requestToken('datacap_form');
    if (token) return { paymentType: PaymentMethodType.creditCard, token, cardLastFour };
    throw new ProviderError(
      'There was an issue processing your payment. Please check your card information and try again.',
    );
  }
}
