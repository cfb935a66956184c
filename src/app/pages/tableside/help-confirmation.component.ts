import { Component, inject } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';

@Component({
  selector: 'app-help-confirmation',
  template: `
    <section class="ov-message">
      <i class="bi bi-emoji-smile" aria-hidden="true"></i>
      <h2 id="dialog-title">Help is On the Way</h2>
      <p>Our crew has been notified and someone will be on their way to assist you shortly.</p>
      <button type="button" class="ov-primary-btn" (click)="dialog.close()">Continue</button>
    </section>
  `,
})
export class HelpConfirmationComponent {
  protected readonly dialog = inject(NgbActiveModal);
}
