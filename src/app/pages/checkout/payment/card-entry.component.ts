import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MaskDirective } from '@app/core/forms/mask.directive';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { ContactService } from '../contact/contact.service';
import { CardFormComponent } from './card-form.component';
import { DatacapFormComponent } from './datacap-form.component';
import { OloPayFieldsComponent } from './olo-pay-fields.component';
import { PaymentChoiceService, newCard } from './payment-choice.service';

/** A saved card, or a new one in the form of the brand's payment processor. */
@Component({
  selector: 'app-card-entry',
  imports: [
    CardFormComponent,
    DatacapFormComponent,
    DatePipe,
    FieldComponent,
    InputDirective,
    MaskDirective,
    OloPayFieldsComponent,
    ReactiveFormsModule,
  ],
  template: `
    @if (choice.savedCards().length) {
      <form class="saved" [formGroup]="choice.savedCreditCardForm">
        <app-field label="Saved Cards" [errors]="{ required: 'Card required.' }">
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
    @switch (choice.cardEntry()) {
      @case ('datacap') {
        <app-datacap-form [hidden]="isHidden" />
      }
      @case ('olo-pay') {
        <app-olo-pay-fields />
      }
      @default {
        <app-card-form [hidden]="isHidden" />
      }
    }
    @if (contact.displayUser() && !isHidden && choice.cardEntry() !== 'datacap') {
      <label class="keep">
        <input
          type="checkbox"
          class="form-check-input"
          [formControl]="choice.creditCardForm.controls.ccSave"
        />
        Save card for later.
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
export class CardEntryComponent {
  protected readonly choice = inject(PaymentChoiceService);
  protected readonly contact = inject(ContactService);
  protected readonly newCard = newCard;
}
