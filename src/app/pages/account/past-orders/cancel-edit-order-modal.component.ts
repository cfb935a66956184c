/*
 * Puts the question, with its wording chosen by `isCancelOrder`, and reports a yes without acting
 * on it. The confirming button only emits, and the opener closes the dialog: `AppCommonService`
 * does so with 'confirmed'. The other button closes it without a value, which counts there as a
 * no.
 */
import { Component, inject, input, output } from '@angular/core';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';

/** Asks before a placed order is cancelled or changed. */
@Component({
  selector: 'app-cancel-edit-order-modal',
  imports: [DialogComponent],
  template: `
    <app-dialog class="capitals" [heading]="isCancelOrder() ? 'Cancel Order?' : 'Edit Order?'">
      <p>{{ isCancelOrder() ? cancelText : editText }}</p>
      <footer>
        <button type="button" class="ov-primary-btn-outline" (click)="cancelOrEditOrder()">
          {{ isCancelOrder() ? 'Cancel Order' : 'Edit Order' }}
        </button>
        <button type="button" class="ov-primary-btn" (click)="modal.close()">
          {{ isCancelOrder() ? "No, Don't Cancel" : "No, Don't edit" }}
        </button>
      </footer>
    </app-dialog>
  `,
})
export class CancelEditOrderModalComponent {
  /** Else it is about changing the order. */
  readonly isCancelOrder = input(false);
  readonly cancelOrEditClicked = output<void>();

  /**
   * ng-bootstrap provides this only to content that it opens as a modal, so the component can't
   * stand in an ordinary template.
   */
  protected readonly modal = inject(NgbActiveModal);
  protected readonly cancelText = 'Are you sure that you want to cancel your order?';
  protected readonly editText =
    'If you choose to edit your order you will have to resubmit the order through the checkout process. If you do not resubmit then the original order will still be placed.';

  protected cancelOrEditOrder(): void {
    this.cancelOrEditClicked.emit();
  }
}
