/*
 * Puts a question with two buttons to the guest and reports the click, without acting on it.
 * `askToStartOver` fills the inputs, listens to both outputs and carries out the answer, and its
 * progress and failure come back through `isLoading` and `errorMessage`.
 */
import { Component, input, output } from '@angular/core';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { DialogComponent } from '@app/core/ui/dialog.component';

/** Asks the guest whether to leave the basket behind and start over. */
@Component({
  selector: 'app-transfer-order-modal',
  imports: [BusyButtonComponent, DialogComponent],
  template: `
    <app-dialog [heading]="heading()">
      <p>{{ text() }}</p>
      <footer>
        <button type="button" class="ov-primary-btn" [appBusy]="isLoading()" (click)="confirmChange()">
          {{ yes() }}
        </button>
        <button type="button" class="ov-secondary-link" [disabled]="isLoading()" (click)="keepOldLocation()">
          {{ no() }}
        </button>
        @if (errorMessage()) {
          <p role="alert">{{ errorMessage() }}</p>
        }
      </footer>
    </app-dialog>
  `,
})
export class TransferOrderModalComponent {
  readonly isCancelOrder = input(false);
  readonly heading = input('Change Location');
  /**
   * This stands when `askToStartOver` gets null as its question, since spreading null sets no
   * input.
   */
  readonly text = input(
    'We were unable to transfer the items in your basket. If you change to this location you will have to re-add your items to your cart. Do you still want to switch locations?',
  );
  readonly yes = input('Confirm Change');
  readonly no = input('Cancel');
  /**
   * Empty hides the alert. It is cleared before each attempt, so an old failure doesn't linger.
   */
  readonly errorMessage = input('');
  /** The guest has answered, and the answer is being carried out. */
  readonly isLoading = input(false);
  readonly confirmChangeEmit = output<void>();
  /**
   * Closing the dialog fires neither output, which `askToStartOver` notices and handles with
   * `close`.
   */
  readonly keepOldLocationEmit = output<void>();

  protected confirmChange(): void {
    this.confirmChangeEmit.emit();
  }

  protected keepOldLocation(): void {
    this.keepOldLocationEmit.emit();
  }
}
