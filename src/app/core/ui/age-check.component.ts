/*
 * Shows a question with two buttons and hands the answer to whoever opened the dialog. It changes
 * nothing itself, so the opener has to act on the result. Both answers are non-empty strings, so
 * the opener must compare the text: "No" is truthy too.
 */
import { Component, inject } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { DialogComponent } from './dialog.component';

/** Asks for the guest's age before alcohol goes into the cart. Closes with "Yes" or "No". */
@Component({
  selector: 'app-age-check',
  imports: [DialogComponent],
  template: `
    <app-dialog heading="Are you 21 or Older?" [hasClose]="false">
      <svg picture viewBox="0 0 48 48" role="img">
        <title>Beer</title>
        <path d="M12 18v20a4 4 0 0 0 4 4h14a4 4 0 0 0 4-4V18M34 22h4a4 4 0 0 1 4 4v6a4 4 0 0 1-4 4h-4" />
        <path d="M19 25v11M27 25v11" />
        <path d="M13 18a5 5 0 0 1-1-9.9a7 7 0 0 1 12-1.6a6 6 0 0 1 9 3.5a4 4 0 0 1 0 8z" />
      </svg>
      <p>You must be 21 or older to order alcohol.<br />Please have your ID ready.</p>
      <footer>
        <button type="button" class="ov-primary-btn" (click)="modal.close('No')">No</button>
        <button type="button" class="ov-primary-btn" (click)="modal.close('Yes')">Yes</button>
      </footer>
    </app-dialog>
  `,
  styles: `
    svg {
      fill: none;
      stroke: var(--ov-accent-text);
      stroke-width: 3;
      stroke-linecap: round;
      stroke-linejoin: round;
    }

    footer {
      grid-template-columns: 1fr 1fr;
    }
  `,
})
export class AgeCheckComponent {
  /**
   * Provided by ng-bootstrap when it opens this component as a modal. Closing resolves the
   * opener's result promise with the answer, whereas a dismissal rejects it.
   */
  protected readonly modal = inject(NgbActiveModal);
}
