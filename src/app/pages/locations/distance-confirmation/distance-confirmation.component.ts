/*
 * Shows the distance and turns the guest's answer into one of two signals: an output for going on,
 * or a closed dialog for turning back. The opener sets the distance and has to listen to the
 * output, since the result of the dialog never reports a yes. On opening, focus goes to the
 * heading, which tabindex -1 makes focusable, rather than to a button.
 */
import { Component, inject, input, output } from '@angular/core';
import { AppStore } from '@app/store/catalogue/app-store';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';

/** Asks before an order starts far away. Whoever opened it closes it after `continueEmit`. */
@Component({
  selector: 'app-distance-confirmation',
  template: `
    <section class="ov-dialog">
      <button type="button" class="ov-icon-btn" aria-label="Close" (click)="closeClicked()">
        <i class="bi bi-x-circle" aria-hidden="true"></i>
      </button>
      @if (branding()?.favicon; as logo) {
        <img [src]="logo.data.full_url" alt="logo" />
      }
      <h2 id="dialog-title" tabindex="-1" ngbAutofocus>Are you sure?</h2>
      <hr />
      <p>
        The selected location is <strong>{{ distance() }} miles</strong> away, are you sure you would like to
        order from this location?
      </p>
      <button type="button" class="ov-primary-btn" (click)="continueClicked()">Continue</button>
      <button type="button" class="ov-secondary-link" (click)="cancelClicked()">Cancel</button>
    </section>
  `,
  styles: `
    .ov-icon-btn {
      font-size: 30px;
    }

    hr {
      width: 90px;
    }
  `,
})
export class DistanceConfirmationComponent {
  private readonly dialog = inject(NgbActiveModal);

  /** In miles. */
  readonly distance = input(0);
  readonly continueEmit = output<void>();

  protected readonly branding = inject(AppStore).selectSignal(({ app }) => app.branding);

  protected continueClicked(): void {
    // Leaves the dialog open; closing it is up to the opener.
    this.continueEmit.emit();
  }

  protected cancelClicked(): void {
    // close resolves the opener's result promise, where dismiss would reject it. A resolved result
    // therefore doesn't mean that the guest agreed.
    this.dialog.close('Cancel click');
  }

  protected closeClicked(): void {
    this.dialog.close('Close click');
  }
}
