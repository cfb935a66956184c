/*
 * Shows one payment method as a radio button with a panel for the fields that the parent puts
 * inside. A click goes to the shared PaymentChoiceService, and the checked state is read back from
 * there, so selecting one method closes the others without any link between them. A refusal
 * disables the button but holds the panel open. A closed panel stays in the page, hidden and
 * inert, so focus can't enter its fields.
 */
import { Component, computed, inject, input } from '@angular/core';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { PaymentChoiceService } from './payment-choice.service';

/** One way to pay. Its fields open below it while it is selected, and keep their values when it isn't. */
@Component({
  selector: 'app-payment-method',
  template: `
    <label>
      <input
        type="radio"
        name="paymentType"
        class="form-check-input"
        [checked]="isChosen()"
        [disabled]="!!refusal()"
        (change)="choice.changePaymentMethod(type())"
      />
      {{ label() }}
    </label>
    @let isOpen = isChosen() || refusal();
    <div class="panel" [class.open]="isOpen" [attr.inert]="isOpen ? null : ''">
      <div class="content">
        <ng-content />
        @if (refusal()) {
          <p>{{ refusal() }}</p>
        }
      </div>
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    label {
      display: flex;
      gap: 12px;
      align-items: center;
      min-height: var(--ov-touch);
      font-weight: 600;
      cursor: pointer;
    }

    .form-check-input {
      margin: 0;
    }

    p {
      margin: 0;
    }

    .panel {
      display: grid;
      grid-template-rows: 0fr;
      visibility: hidden;
      transition: all 0.2s;

      &.open {
        grid-template-rows: 1fr;
        visibility: visible;
      }
    }

    /* On paper it would leave a gap. */
    @media print {
      .panel:not(.open) {
        display: none;
      }
    }

    .content {
      display: grid;
      gap: var(--ov-space-2);
      min-height: 0;
      overflow: hidden;

      /* The focus rings of the fields have room. */
      margin-inline: -4px;
      padding-inline: 4px;
    }

    .open .content:not(:empty) {
      padding-block: 4px var(--ov-space-2);
    }

    /* The card has its own space below the last one. The focus rings need 4 px of it. */
    :host(:last-child) .open .content:not(:empty) {
      margin-bottom: -4px;
      padding-bottom: 4px;
    }
  `,
})
export class PaymentMethodComponent {
  readonly label = input.required<string>();
  /**
   * The credit card entry also stands for saved cards. A separate entry for those would be checked
   * together with it.
   */
  readonly type = input.required<PaymentMethodType>();
  /** Why the restaurant doesn't take it. What the guest has applied before still shows, and can be removed. */
  readonly refusal = input('');

  /**
   * The service isn't provided in root, so a component above must provide it. The methods of one
   * list need the same instance, or several could be checked at once.
   */
  protected readonly choice = inject(PaymentChoiceService);
  protected readonly isChosen = computed(() => {
    const chosen = this.choice.paymentType();
    // The service turns a credit card into a saved card when one is selected. Without this case,
    // the entry would lose its check and close its panel right after the click.
    const isCard = this.type() === PaymentMethodType.creditCard;
    return chosen === this.type() || (isCard && chosen === PaymentMethodType.savedCard);
  });
}
