import { Component, inject, input, output } from '@angular/core';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { AppStore } from '@app/actions/app-store';

/** Asks the guest what to do if the basket can't move to the other restaurant. */
@Component({
  selector: 'app-transfer-order-modal',
  imports: [BusyButtonComponent, DialogComponent],
  template: `
    <app-dialog heading="Change Location">
      <p>{{ text }}</p>
      <footer>
        <button type="button" class="ov-primary-btn" [appBusy]="isLoading()" (click)="confirmChange()">
          Confirm Change
        </button>
        <button type="button" class="ov-secondary-link" [disabled]="isLoading()" (click)="keepOldLocation()">
          Cancel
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
  readonly errorMessage = input('');
  /** The guest has answered, and the answer is being carried out. */
  readonly isLoading = input(false);
  readonly confirmChangeEmit = output<void>();
  readonly keepOldLocationEmit = output<void>();

  protected readonly text = inject(AppStore).snapshot.order.groupOrder
    ? "A group order can't move. If you change to this location you leave the group, and what you added stays in it. Do you still want to switch locations?"
    : 'We were unable to transfer the items in your basket. If you change to this location you will have to re-add your items to your cart. Do you still want to switch locations?';

  protected confirmChange(): void {
    this.confirmChangeEmit.emit();
  }

  protected keepOldLocation(): void {
    this.keepOldLocationEmit.emit();
  }
}
