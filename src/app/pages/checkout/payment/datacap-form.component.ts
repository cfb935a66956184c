/*
 * Draws plain inputs for a new card and takes only the label, keyboard and placeholder of the
 * postal code from PaymentChoiceService. No input is bound to a control, so the values exist only
 * in the page, and code that needs them has to find the elements there. The ids and the data-token
 * attributes are thus a contract: renaming one breaks the reading without an error from the
 * compiler. The name and the postal code have an id but no data-token. The submit event is stopped
 * because the browser would otherwise load a page anew and lose what was typed.
 */
import { Component, inject } from '@angular/core';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { PaymentChoiceService } from './payment-choice.service';

/** A new card for Datacap, whose script reads the marked inputs. They are in no form of ours, so nothing keeps them. */
@Component({
  selector: 'app-datacap-form',
  imports: [FieldComponent, InputDirective],
  template: `
    @let zip = choice.zip();
    <form id="datacap_form" (submit)="$event.preventDefault()">
      <app-field class="wide" label="Name on Card*">
        <input appInput id="ccName" placeholder="Enter your name" autocomplete="cc-name" />
      </app-field>
      <app-field class="wide" label="Card Number*">
        <input
          appInput
          id="ccNumber"
          data-token="card_number"
          inputmode="numeric"
          maxlength="16"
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
  styleUrl: './card-form.component.scss',
})
export class DatacapFormComponent {
  /**
   * Protected and not private, since the template reads zip() from it. As that is a signal, the
   * label and the placeholder follow when it changes.
   */
  protected readonly choice = inject(PaymentChoiceService);
}
