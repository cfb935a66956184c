/*
 * Shows the remaining seconds and offers to go on or to start over. It keeps no clock and clears
 * nothing itself: the timeout service supplies the number and handles the event, while Continue
 * closes the modal.
 */
import { Component, inject, input, output } from '@angular/core';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';

/** Asks whether the guest is still there. */
@Component({
  selector: 'app-kiosk-timeout-dialog',
  imports: [DialogComponent],
  template: `
    <app-dialog heading="Do you need more time?">
      <p>
        Your order will be canceled after <b id="inactiveTimeoutCountdown">{{ timeLeft() }}</b> seconds of
        inactivity.
      </p>
      <footer>
        <button type="button" class="ov-primary-btn-outline" (click)="startOver.emit()">Start Over</button>
        <button type="button" class="ov-primary-btn" (click)="modal.close()">Continue</button>
      </footer>
    </app-dialog>
  `,
  styles: `
    p {
      font-size: 1.25rem;
    }

    footer {
      grid-template-columns: 1fr 1fr;
    }
  `,
})
export class KioskTimeoutDialogComponent {
  /**
   * The service clamps this at 0, so the sentence doesn't show a negative number of seconds.
   */
  readonly timeLeft = input.required<number>();
  readonly startOver = output<void>();
  protected readonly modal = inject(NgbActiveModal);
}
