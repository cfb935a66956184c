/*
 * Shows the distance and offers two ways out. Continue only emits and leaves the dialog open, so
 * that the opener can start the order first and close everything afterwards. Cancel closes the
 * dialog itself and emits nothing, so no order starts.
 */
import { Component, inject, input, output } from '@angular/core';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { AppStore } from '@app/actions/app-store';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';

/**
 * Asks the guest before an order starts at a restaurant that is far away. The opener closes it after
 * `continueEmit`.
 */
@Component({
  selector: 'app-distance-confirmation',
  imports: [DialogComponent],
  template: `
    <app-dialog heading="Are you sure?">
      @if (branding()?.favicon; as logo) {
        <img picture [src]="logo.data.full_url" alt="logo" />
      }
      <p>
        The selected location is <strong>{{ distance() }} miles</strong> away, are you sure you would like to
        order from this location?
      </p>
      <footer>
        <button type="button" class="ov-primary-btn" (click)="continueClicked()">Continue</button>
        <button type="button" class="ov-secondary-link" (click)="cancelClicked()">Cancel</button>
      </footer>
    </app-dialog>
  `,
})
export class DistanceConfirmationComponent {
  private readonly dialog = inject(NgbActiveModal);

  /** In miles. */
  readonly distance = input(0);
  /**
   * LocationCardBaseComponent listens to this in orderIfMeant, where it runs the pending order and
   * then closes the dialogs.
   */
  readonly continueEmit = output<void>();

  protected readonly branding = inject(AppStore).selectSignal(({ app }) => app.branding);

  protected continueClicked(): void {
    this.continueEmit.emit();
  }

  protected cancelClicked(): void {
    // Closing resolves the modal's result, while dismissing would reject it. The opener awaits
    // that result before it accepts another tap.
    this.dialog.close('Cancel click');
  }
}
