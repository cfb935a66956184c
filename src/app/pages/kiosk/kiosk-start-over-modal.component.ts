/*
 * Confirms with the guest before the kiosk service drops the order. Cancel merely closes the
 * modal, while the other button stays busy until the service is done. After success nothing here
 * closes the modal, because the service closes all dialogs itself.
 */
import { Component, inject, output, signal } from '@angular/core';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { KioskService } from './kiosk.service';

/** Asks the guest before the kiosk starts over. */
@Component({
  selector: 'app-kiosk-start-over-modal',
  imports: [BusyButtonComponent, DialogComponent],
  template: `
    <app-dialog heading="Start Over?">
      <p>By selecting the 'Start Over' button your order will be cleared.</p>
      <footer>
        <button type="button" class="ov-primary-btn-outline" (click)="modal.close()">Cancel</button>
        <button type="button" class="ov-primary-btn" [appBusy]="isClearing()" (click)="startOrderOver()">
          Start Over
        </button>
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
export class KioskStartOverModalComponent {
  /** There was no order to leave. */
  readonly startOver = output<void>();

  private readonly kiosk = inject(KioskService);
  private readonly toast = inject(ToastService);
  protected readonly modal = inject(NgbActiveModal);
  protected readonly isClearing = signal(false);

  protected async startOrderOver(): Promise<void> {
    this.isClearing.set(true);
    try {
      // By the time this resolves, the service has already navigated to the start page, so the
      // event comes after the navigation and not instead of it.
      if (!(await this.kiosk.startOver())) this.startOver.emit();
    } catch (failure) {
      this.toast.danger(failureText(failure));
    }
    // Also reached after a failure, which the catch has turned into a toast, so the guest can try
    // again.
    this.isClearing.set(false);
  }
}
