/*
 * Puts a stepper for the quantity beside the button that adds or updates a product. It saves
 * nothing: the parent shares the quantity through `count`, acts on `pressed`, and passes the busy
 * and disabled states back in.
 */
import { Component, input, model, output } from '@angular/core';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { StepperComponent } from '@app/core/ui/stepper.component';
import { Product } from '@app/records/product';

/** `<app-add-bar [product]="product" [(count)]="count" (pressed)="add()">Add to Order</app-add-bar>` */
@Component({
  selector: 'app-add-bar',
  imports: [BusyButtonComponent, StepperComponent],
  template: `
    @if (isCounted()) {
      <app-stepper
        [label]="product()?.name ?? 'Quantity'"
        [min]="product()?.minQuantity || 1"
        [(count)]="count"
      />
    }
    <button
      type="button"
      class="ov-primary-btn"
      [appBusy]="isBusy()"
      [disabled]="isDisabled()"
      [attr.aria-description]="isDisabled() && product() ? 'A required choice is missing' : null"
      (click)="pressed.emit()"
    >
      <ng-content />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--ov-space-2);
      align-items: center;
    }

    // Aligns the icons, not their larger buttons, with what is above them.
    app-stepper {
      margin-inline: -10px;
    }

    button {
      flex: 1;
      align-self: stretch;
      min-height: var(--ov-touch);
      // In one line on narrow phones, too.
      padding-inline: var(--ov-space-1);
    }
  `,
})
export class AddBarComponent {
  /** Null until it is loaded. */
  readonly product = input<Product | null>(null);
  /**
   * The stepper writes it, and the parent sees it through the two-way binding. The least quantity
   * is `minQuantity || 1`, so 0, a missing value and a product that isn't loaded all give 1, while
   * 3 stays 3.
   */
  readonly count = model(1);
  /** The guest can choose the quantity. */
  readonly isCounted = input(true);
  /** The product is being added. */
  readonly isBusy = input(false);
  /** The guest still has to choose something. */
  readonly isDisabled = input(false);
  /**
   * Has no value, so the parent reads the quantity from `count`.
   */
  readonly pressed = output<void>();
}
