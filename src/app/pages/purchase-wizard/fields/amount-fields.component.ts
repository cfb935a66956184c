/*
 * Lets the guest pick a preset amount or type another, both through the same form control. Since
 * the two share that control, typing an amount equal to a preset marks its button as pressed, too.
 * The presets and limits come from the sale configuration in the store, and the control is
 * validated anew whenever that changes.
 */
import { CurrencyPipe } from '@angular/common';
import { Component, effect, inject, input, output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { AppStore } from '@app/actions/app-store';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { AmountForm, toAmount } from './amount-form';

/** Offers the preset amounts of the cards on sale, and a field for any other. */
@Component({
  selector: 'app-amount-fields',
  imports: [CurrencyPipe, FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    @let values = saleConfig()?.cardValues;
    @let value = form().controls.value;
    <h3 id="amounts">Amount</h3>
    @if (values?.priceIntervals?.length) {
      <div class="presets" role="group" aria-labelledby="amounts">
        @for (amount of values?.priceIntervals; track amount) {
          @let isChosen = toAmount(value.value) === amount;
          <button
            type="button"
            [class]="isChosen ? 'ov-primary-btn' : 'ov-primary-btn-outline'"
            [attr.aria-pressed]="isChosen"
            (click)="choose(amount)"
          >
            {{ amount | currency: 'USD' : 'symbol' : (amount % 1 ? '1.2-2' : '1.0-0') }}
          </button>
        }
      </div>
    }
    <app-field label="Or Enter Desired Gift Card Amount">
      <input appInput inputmode="decimal" autocomplete="off" [formControl]="value" />
    </app-field>
    @if (values?.lowerLimit && values?.upperLimit) {
      <small>
        Enter an amount from between {{ values?.lowerLimit | currency }} to
        {{ values?.upperLimit | currency }}
      </small>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--ov-space-2);
    }

    h3 {
      font-size: 1rem;
    }

    .presets {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: var(--ov-space-1);
    }

    .presets button {
      padding-inline: 0;
    }

    small {
      margin-top: calc(-1 * var(--ov-space-1));
      color: var(--ov-text-soft);
      font-style: italic;
    }
  `,
})
export class AmountFieldsComponent {
  /**
   * Belongs to the parent, which sees each change in it directly. This component writes to its
   * value control only when a preset is pressed.
   */
  readonly form = input.required<AmountForm>();
  /** A preset amount was pressed. */
  readonly chosen = output<number>();

  /**
   * Templates reach only members of the class, so the imported function needs a field.
   */
  protected readonly toAmount = toAmount;
  /**
   * While it is undefined, the presets and the hint about limits are left out, but the field can
   * be used. Whole presets are shown without decimals, others with two: 25 as $25, 12.5 as $12.50.
   */
  protected readonly saleConfig = inject(AppStore).selectSignal(
    ({ giftCardOrder }) => giftCardOrder?.saleConfig,
  );

  /**
   * An effect has to be created where injection works, as in the constructor. It first runs later,
   * when the required form input has been set.
   */
  constructor() {
    // The limits have changed.
    effect(() => {
      // Read only to make the effect depend on it. Without this line, new limits wouldn't trigger
      // the check below.
      this.saleConfig();
      // A control runs its validators by itself when its value changes, but knows nothing of
      // changes in the store.
      this.form().controls.value.updateValueAndValidity();
    });
  }

  protected choose(amount: number): void {
    // Set before the event goes out, so that a listener already finds the new amount in the form.
    // It also replaces whatever was typed.
    this.form().controls.value.setValue(amount);
    // Typed amounts don't emit this, so a listener can tell a pressed preset from typing.
    this.chosen.emit(amount);
  }
}
