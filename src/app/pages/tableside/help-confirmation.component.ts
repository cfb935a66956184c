/*
 * Tells the guest that the crew is coming, and closes itself with the button. TableHelpService
 * opens it after the request was sent.
 */
import { Component, inject } from '@angular/core';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';

@Component({
  selector: 'app-help-confirmation',
  imports: [DialogComponent],
  template: `
    <app-dialog heading="Help is On the Way">
      <i picture class="bi bi-emoji-smile" aria-hidden="true"></i>
      <p>Our crew has been notified and someone will be on their way to assist you shortly.</p>
      <footer>
        <button type="button" class="ov-primary-btn" (click)="dialog.close()">Continue</button>
      </footer>
    </app-dialog>
  `,
})
export class HelpConfirmationComponent {
  /**
   * Provided by the modal that shows this component, so it can't be created outside of one.
   */
  protected readonly dialog = inject(NgbActiveModal);
}
