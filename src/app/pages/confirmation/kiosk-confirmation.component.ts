import { Component } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { CssUrlPipe } from '@app/core/pipes/style.pipes';
import { remembered } from '@app/core/storage/remembered';
import { environment } from '@environments/environment';
import { fromEvent, interval, startWith, switchMap } from 'rxjs';
import { ConfirmationBaseComponent } from './confirmation-base.component';
import { LoadFailureComponent } from './load-failure.component';
import { OrderFeedbackComponent } from './order-feedback.component';

/**
 * After this many milliseconds without a touch, the start page opens for the next guest. If its code is out of
 * reach, the kiosk tries again after as many.
 */
const patience = 60_000;

@Component({
  selector: 'app-kiosk-confirmation',
  imports: [CssUrlPipe, LoadFailureComponent, OrderFeedbackComponent],
  templateUrl: './kiosk-confirmation.component.html',
  styleUrl: './kiosk-confirmation.component.scss',
})
export class KioskConfirmationComponent extends ConfirmationBaseComponent {
  // The guest's entries at the checkout.
  protected readonly isPayInStore = remembered.kioskPayment.get() === 'cash';
  protected readonly kioskGuestName = remembered.kioskGuest.get();
  protected readonly kioskTableNumber = remembered.kioskTable.get();
  private readonly kioskEmailAddress = remembered.kioskEmail.get();
  protected readonly hasReceipt =
    !!this.kioskEmailAddress && this.kioskEmailAddress !== environment.kioskGuestEmail;

  constructor() {
    super();
    fromEvent(document, 'click')
      .pipe(
        startWith(null),
        switchMap(() => interval(patience)),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.startOverKiosk());
  }

  protected startOverKiosk(): void {
    this.navigation.navigateToKioskStartOrderPage(remembered.kioskLocation.get() ?? '');
  }
}
