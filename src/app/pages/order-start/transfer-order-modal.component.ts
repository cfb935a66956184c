import { Component, inject, input, output } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';

/** Asks what to do when the other restaurant can't take over the basket. */
@Component({
  selector: 'app-transfer-order-modal',
  template: `
    <section class="ov-dialog">
      <button type="button" class="ov-icon-btn" aria-label="Close" (click)="modal.dismiss('Close click')">
        <i class="bi bi-x-circle" aria-hidden="true"></i>
      </button>
      <h2 id="dialog-title" tabindex="-1" ngbAutofocus>Change Location</h2>
      <hr />
      <p>{{ text }}</p>
      <button type="button" class="ov-primary-btn" [disabled]="isLoading()" (click)="confirmChange()">
        @if (isLoading()) {
          <span class="ov-btn-loader" role="status" aria-label="Loading"></span>
        } @else {
          Confirm Change
        }
      </button>
      <button type="button" class="ov-secondary-link" [disabled]="isLoading()" (click)="keepOldLocation()">
        Cancel
      </button>
      @if (errorMessage()) {
        <p role="alert">{{ errorMessage() }}</p>
      }
    </section>
  `,
})
export class TransferOrderModalComponent {
  readonly isCancelOrder = input(false);
  readonly errorMessage = input('');
  /** One of the answers is being carried out. */
  readonly isLoading = input(false);
  readonly confirmChangeEmit = output<void>();
  readonly keepOldLocationEmit = output<void>();

  protected readonly modal = inject(NgbActiveModal);
  protected readonly text =
    'We were unable to transfer the items in your basket. If you change to this location you will have to re-add your items to your cart. Do you still want to switch locations?';

  protected confirmChange(): void {
    this.confirmChangeEmit.emit();
  }

  protected keepOldLocation(): void {
    this.keepOldLocationEmit.emit();
  }
}
