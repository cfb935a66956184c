/*
 * Lets a guest at a table confirm or call off leaving the order. Confirming waits for
 * TableGuestService to end the stay, and only then closes the dialog and goes to the tableside
 * home page. If leaving fails, a toast gives the reason and the dialog stays open, so the guest
 * can try again.
 */
import { Component, inject } from '@angular/core';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { TableGuestService } from '@app/pages/tableside/table-guest.service';
import { AppStore } from '@app/actions/app-store';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';

/** Asks at a table whether the guest really wants to leave the order. */
@Component({
  selector: 'app-cancel-order',
  imports: [DialogComponent],
  template: `
    <app-dialog class="capitals" heading="Cancel Order?">
      <p>
        Are you sure you would like to cancel your order? You will need to scan a new table QR code if you
        wish to begin a new order.
      </p>
      <footer>
        <button type="button" class="ov-primary-btn" (click)="modal.close()">Don't Cancel</button>
        <button type="button" class="ov-secondary-btn" (click)="cancelOrderButtonClick()">
          Cancel Order
        </button>
      </footer>
    </app-dialog>
  `,
})
export class CancelOrderComponent {
  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);
  private readonly guest = inject(TableGuestService);
  private readonly toast = inject(ToastService);
  protected readonly modal = inject(NgbActiveModal);

  /** The basket isn't emptied. The next guest gets a new one. */
  protected async cancelOrderButtonClick(): Promise<void> {
    // Taken before the await, so the location is still at hand if the order in the store changes
    // while the guest leaves.
    const { order } = this.store.snapshot.order;
    try {
      await this.guest.leave();
    } catch (failure) {
      this.toast.danger(failureText(failure));
      return;
    }
    this.modal.close();
    // Without an order the location ID is undefined, and the navigation still takes place.
    this.navigation.navigateToHomePage('tableside', order?.location.locationID);
  }
}
