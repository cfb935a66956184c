/*
 * Lets the guest choose a card's amount and passes a chosen amount up as the item total. For an
 * eGift the amount is repeated below as a total; other flows get the cart controls instead, whose
 * created card is passed up as well. Those controls count the item as configured when the section
 * is complete and no reload is in the order yet.
 */
import { CurrencyPipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { GiftCardProgramType } from '@app/records/gift-card-program-type';
import { AddToCartComponent } from '@app/pages/purchase-wizard/add-to-cart.component';
import { AmountFieldsComponent } from '@app/pages/purchase-wizard/fields/amount-fields.component';
import { createAmountForm, toAmount } from '@app/pages/purchase-wizard/fields/amount-form';
import { WizardFormStep } from '@app/pages/purchase-wizard/wizard-form-step';
import { reloadFlow } from './reload-flow';

@Component({
  selector: 'app-gift-card-value',
  imports: [AddToCartComponent, AmountFieldsComponent, CurrencyPipe],
  template: `
    <app-amount-fields [form]="form" (chosen)="sendItemTotal.emit($event)" />
    @if (flowType() === eGift) {
      @let amount = toAmount(form.controls.value.value);
      @if (amount !== null) {
        <p>
          Total: <strong>{{ amount | currency }}</strong>
        </p>
      }
    } @else {
      <app-add-to-cart
        [hideCartFunctionality]="hideCartFunctionality()"
        [itemConfigured]="sectionComplete() && !isReloading()"
        [itemTotal]="itemTotal()"
        (createCard)="createCard.emit($event)"
      />
    }
  `,
  styles: `
    p {
      margin: var(--ov-space-2) 0 0;
    }
  `,
})
export class GiftCardValueComponent extends WizardFormStep {
  private readonly slice = inject(AppStore).selectSignal(({ giftCardOrder }) => giftCardOrder);
  /**
   * The configuration is passed as a function, so it can be read at the time it is needed; it is
   * undefined while the slice has none.
   */
  readonly form = createAmountForm(() => this.slice()?.saleConfig);

  protected readonly eGift = GiftCardProgramType.EGIFT;
  /**
   * The template compares the result with null and not for truthiness, so an amount of zero would
   * still be shown.
   */
  protected readonly toAmount = toAmount;
  /** One card can be reloaded at a time, and the cart has it already. */
  protected readonly isReloading = computed(
    () => this.flowType() === reloadFlow && !!this.slice()?.order?.giftCards.length,
  );
}
