/*
 * Shows the warning and reports the member's choice through two outputs. It neither deletes the
 * account nor closes itself; whoever opens the dialog does both.
 */
import { Component, output, signal } from '@angular/core';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { DialogComponent } from '@app/core/ui/dialog.component';

/** Asks before a member's account is deleted. */
@Component({
  selector: 'app-delete-account-confirmation',
  imports: [BusyButtonComponent, DialogComponent],
  template: `
    <app-dialog class="capitals" heading="Warning">
      <p>
        Your account will be deleted and all of your data, including rewards, account profile information will
        be lost. Please confirm you want to do this?
      </p>
      <footer>
        <button type="button" class="ov-primary-btn" (click)="cancelClicked()">Cancel</button>
        <button
          type="button"
          class="ov-secondary-btn"
          [appBusy]="deleteAccountLoading()"
          (click)="deleteAccountClicked()"
        >
          Delete Account
        </button>
      </footer>
    </app-dialog>
  `,
})
export class DeleteAccountConfirmationComponent {
  readonly clickedCancel = output<void>();
  readonly clickedDelete = output<void>();

  /**
   * Marks the delete button as busy from the click on.
   */
  protected readonly deleteAccountLoading = signal(false);

  /**
   * Leaves the busy state alone, as nothing has been started.
   */
  protected cancelClicked(): void {
    this.clickedCancel.emit();
  }

  /**
   * The button turns busy before the output is emitted and is not freed here, so the listener has
   * to close the dialog, as the account actions do.
   */
  protected deleteAccountClicked(): void {
    this.deleteAccountLoading.set(true);
    this.clickedDelete.emit();
  }
}
