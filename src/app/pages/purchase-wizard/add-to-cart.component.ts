/*
 * Lets the guest set how many cards to buy and emits that number when the button is pressed. It
 * only reads the order from the store, and leaves it to the parent to create the cards.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { StepperComponent } from '@app/core/ui/stepper.component';

/** Stands at the end of the step that completes a card. */
@Component({
  selector: 'app-add-to-cart',
  imports: [BusyButtonComponent, StepperComponent],
  template: `
    @if (!hideCartFunctionality()) {
      <app-stepper label="Cards" [(count)]="quantity" [max]="most" />
    }
    <button
      type="button"
      class="ov-primary-btn"
      [appBusy]="false"
      [disabled]="!itemConfigured() || isFull()"
      (click)="createCard.emit(quantity())"
    >
      Add to Cart
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--ov-space-1) var(--ov-space-2);
      align-items: center;
      justify-content: flex-end;
      margin-top: var(--ov-space-2);
    }
  `,
})
export class AddToCartComponent {
  /** True if only one card can be bought. */
  readonly hideCartFunctionality = input(false);
  /**
   * False unless the parent says otherwise, so the button starts out disabled.
   */
  readonly itemConfigured = input(false);
  readonly itemTotal = input(0);
  readonly currencyCode = input('USD');
  readonly createCard = output<number>();

  /** The vendor counts in whole numbers of 32 bits. */
  protected readonly most = 2 ** 31 - 1;
  /**
   * Stays at 1 while the stepper is hidden, so a purchase of a single card emits 1.
   */
  protected readonly quantity = signal(1);
  private readonly order = inject(AppStore).selectSignal(({ giftCardOrder }) => giftCardOrder?.order);
  /**
   * Only limits a purchase of a single card: one card in the order then disables the button.
   * Otherwise it is false however many cards there are, and also while there is no order yet.
   */
  protected readonly isFull = computed(
    () => this.hideCartFunctionality() && !!this.order()?.giftCards.length,
  );
}
