/*
 * Lets the guest pick a saved card or enter a new one, and links the processor's field with the
 * rest of the checkout. If cardField() holds a component, the outlet draws it; if it is null, the
 * app's own form is used; while it is undefined, neither appears. The loop over a single visitor
 * exists for its tracking: another visitor gets a newly created field instead of the one already
 * typed into. The drawn field can inject this component as CardPage and call it, and in the other
 * direction CardTokensService reaches the field through findCardField.
 */
import { DatePipe, NgComponentOutlet } from '@angular/common';
import { Component, computed, inject, viewChild } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MaskDirective } from '@app/core/forms/mask.directive';
import { ModeService } from '@app/core/mode/mode.service';
import { CardPage } from '@app/core/payment/card-page';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { Charge } from '@app/records/charge';
import { CardField } from '@app/records/providers/payment-processing-provider';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { ContactService } from '../contact/contact.service';
import { PlaceOrderService } from '../place-order/place-order.service';
import { CardFormComponent } from './card-form.component';
import { CardTokensService } from './card-tokens.service';
import { PaymentChoiceService, newCard } from './payment-choice.service';

/** A saved card, or a new one in the form of the brand's payment processor. */
@Component({
  selector: 'app-card-entry',
  imports: [
    CardFormComponent,
    DatePipe,
    FieldComponent,
    InputDirective,
    MaskDirective,
    NgComponentOutlet,
    ReactiveFormsModule,
  ],
  providers: [{ provide: CardPage, useExisting: CardEntryComponent }],
  template: `
    @if (choice.savedCards().length) {
      <form class="saved" [formGroup]="choice.savedCreditCardForm">
        <app-field
          [label]="isAtTable ? 'Select a Credit Card*' : 'Saved Cards'"
          [errors]="{ required: isAtTable ? 'Card Required' : 'Card required.' }"
        >
          <select appInput formControlName="savedCards" (change)="choice.populateSavedCard()">
            <option value="" disabled>Select a Card</option>
            @for (card of choice.savedCards(); track card.savedCardID) {
              <option [value]="card.savedCardID">
                {{ card.type }} — {{ card.lastFourDigits }}
                @if (card.cardExpiration) {
                  — {{ card.cardExpiration | date: 'MM/yy' }}
                }
              </option>
            }
            <option [value]="newCard">Add a New Card</option>
          </select>
        </app-field>
        @if (choice.showSavedCardCVV() && choice.selectedCardID() !== null) {
          <app-field
            label="Security Code (CVV)"
            [errors]="{ minlength: 'Invalid CVV.', required: 'CVV required.' }"
          >
            <input
              appInput
              appMask="0009"
              inputmode="numeric"
              placeholder="_ _ _"
              autocomplete="cc-csc"
              formControlName="scCVV"
            />
          </app-field>
        }
      </form>
    } @else if (contact.displayUser()) {
      <h3>Add New Card</h3>
    }
    @let isHidden = !choice.hasNewCard();
    @let field = choice.cardField();
    @if (field) {
      @for (visitor of [choice.visitor()]; track visitor) {
        <ng-container [ngComponentOutlet]="field" />
      }
    } @else if (field === null) {
      <app-card-form [hidden]="isHidden" />
    }
    @if (contact.displayUser() && !isHidden && choice.canKeepCard()) {
      <label class="keep">
        <input
          type="checkbox"
          class="form-check-input"
          [formControl]="choice.creditCardForm.controls.ccSave"
        />
        {{ isAtTable ? 'Save Card for Later' : 'Save card for later.' }}
      </label>
    }
  `,
  styles: `
    :host,
    .saved {
      display: grid;
      gap: var(--ov-space-2);
    }

    h3 {
      margin: 0;
      font-size: 1rem;
    }

    .keep {
      display: flex;
      gap: 8px;
    }
  `,
})
export class CardEntryComponent implements CardPage {
  protected readonly choice = inject(PaymentChoiceService);
  protected readonly contact = inject(ContactService);
  private readonly placeOrder = inject(PlaceOrderService);
  private readonly messages = inject(CheckoutMessagesService);
  /**
   * Templates reach only members of the class, so the imported constant is repeated here. It is
   * the value of the last option, beside the ids of the saved cards.
   */
  protected readonly newCard = newCard;
  protected readonly isAtTable = inject(ModeService).mode === 'tableside';
  /**
   * Undefined as long as the template draws no outlet, which is the case with the app's own form
   * and before cardField() has a value.
   */
  private readonly outlet = viewChild<NgComponentOutlet<CardField>>(NgComponentOutlet);

  /**
   * These members fulfil CardPage. They hand on the signals themselves and not their current
   * values, so a field that reads them later still sees each change.
   */
  readonly hasNewCard = this.choice.hasNewCard;
  /**
   * Reduces covered() to a plain number, so readers are notified only when the cents differ, even
   * if covered() returns a new object.
   */
  readonly restCents = computed(() => this.choice.covered().restCents);
  readonly zip = this.choice.zip;
  readonly isBusy = this.placeOrder.isBusy;

  constructor() {
    // The outlet is looked up at each call, because the view does not exist yet in the constructor
    // and the instance is replaced along with the field or the visitor. With null as the answer,
    // prepare() throws its message that the field is still loading.
    inject(CardTokensService).findCardField = () => this.outlet()?.componentInstance ?? null;
  }

  openWallet(): void {
    this.placeOrder.openWallet();
  }

  /**
   * The callback travels along with the charge, since the outcome is known only to the order
   * service, while the wallet waits for it.
   */
  payWithWallet(charge: Charge, answerWallet: (isTaken: boolean) => void): void {
    this.placeOrder.payWithWallet(charge, answerWallet);
  }

  /**
   * Messages of an earlier attempt go away as soon as the guest turns to the card again.
   */
  enterCard(): void {
    this.messages.clearAll();
  }

  fail(text: string): void {
    this.messages.fail(text);
  }
}
