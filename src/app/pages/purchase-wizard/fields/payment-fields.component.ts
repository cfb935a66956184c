/*
 * Draws the form for the paying card and has the vault put its own fields into two empty
 * placeholders. The card number and the security code have no control in the group, so its value
 * and its validity say nothing about them. The other inputs bind by name to the controls of
 * `createPaymentForm()`.
 */
import { Component, DestroyRef, afterNextRender, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { CardVaultService } from '@app/core/payment/card-vault.service';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { thisMonth } from './payment-form';

/**
 * The `value` lands in the `cardType` control, the `name` is only shown.
 */
const cardTypes = [
  { name: 'Visa', value: 'visa' },
  { name: 'Mastercard', value: 'mastercard' },
  { name: 'Discover', value: 'discover' },
  { name: 'American Express', value: 'american express' },
];

/** Asks for the card that pays. Its number and its security code are typed into the vault's own fields. */
@Component({
  selector: 'app-payment-fields',
  imports: [FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    <ng-container [formGroup]="form()">
      <app-field label="Name On Card*">
        <input appInput formControlName="name" autocomplete="cc-name" />
      </app-field>
      <app-field label="Card Number*"><div id="spreedly-number" class="ov-input"></div></app-field>
      <app-field
        label="Exp. Date*"
        [errors]="{ pattern: 'Please enter the date as MM/YYYY.', min: 'This date has passed.' }"
      >
        <input
          appInput
          type="month"
          formControlName="expiration"
          placeholder="MM/YYYY"
          autocomplete="cc-exp"
          [min]="minDate"
        />
      </app-field>
      <app-field label="CVV*"><div id="spreedly-cvv" class="ov-input"></div></app-field>
      <app-field label="Credit/Debit Card Type*">
        <select appInput formControlName="cardType" autocomplete="cc-type">
          @for (type of cardTypes; track type.value) {
            <option [value]="type.value">{{ type.name }}</option>
          }
        </select>
      </app-field>
      <app-field label="ZIP Code*">
        <input appInput type="number" formControlName="zipCode" autocomplete="postal-code" />
      </app-field>
    </ng-container>
  `,
  styleUrl: './fields.scss',
})
export class PaymentFieldsComponent {
  readonly form = input.required<FormGroup>();

  protected readonly cardTypes = cardTypes;
  /**
   * Taken once, when the component is made. It limits the month picker only; `notExpired` asks for
   * the current month at each validation and also covers typed text.
   */
  protected readonly minDate = thisMonth();

  constructor() {
    const vault = inject(CardVaultService);
    const destroyRef = inject(DestroyRef);
    // The placeholders are in the document only after the first render. The callback runs outside
    // the injection context, so `takeUntilDestroyed` needs the `DestroyRef` passed to it.
    afterNextRender(() => vault.drawFields().pipe(takeUntilDestroyed(destroyRef)).subscribe());
    // Registered outside the callback above, so it also runs if the component goes before its
    // first render.
    destroyRef.onDestroy(() => vault.leaveFields());
  }
}
