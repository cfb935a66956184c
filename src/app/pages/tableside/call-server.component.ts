import { Component, inject, input, output } from '@angular/core';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';

/** Asks the restaurant's crew to come to the table. So far it only says how to get them without it. */
@Component({
  selector: 'app-call-server',
  imports: [DialogComponent],
  template: `
    <app-dialog heading="Need Help?">
      <i picture class="bi bi-bell" aria-hidden="true"></i>
      <p>You can't call our crew from here yet. Please wave at one of us, we are close by.</p>
      <footer>
        <button type="button" class="ov-primary-btn" (click)="dialog.close()">Close</button>
      </footer>
    </app-dialog>
  `,
})
export class CallServerComponent {
  readonly locationID = input<string | null>(null);
  /** The restaurant has the request. */
  readonly submitted = output<void>();

  protected readonly dialog = inject(NgbActiveModal);
}
