import { Component } from '@angular/core';
import { CssUrlPipe } from '@app/core/pipes/style.pipes';
import { environment } from '@environments/environment';
import { ConfirmationBaseComponent } from './confirmation-base.component';
import { LoadFailureComponent } from './load-failure.component';
import { OrderFeedbackComponent } from './order-feedback.component';

@Component({
  selector: 'app-kiosk-confirmation',
  imports: [CssUrlPipe, LoadFailureComponent, OrderFeedbackComponent],
  templateUrl: './kiosk-confirmation.component.html',
  styleUrl: './kiosk-confirmation.component.scss',
})
export class KioskConfirmationComponent extends ConfirmationBaseComponent {
  // What the guest entered at the checkout.
  protected readonly isPayInStore = sessionStorage.getItem('kioskPayment') === 'cash';
  protected readonly kioskGuestName = sessionStorage.getItem('kioskGuest');
  protected readonly kioskTableNumber = sessionStorage.getItem('kioskTable');
  private readonly kioskEmailAddress = sessionStorage.getItem('kioskEmail');
  protected readonly hasReceipt =
    !!this.kioskEmailAddress && this.kioskEmailAddress !== environment.kioskGuestEmail;

  protected startOverKiosk(): void {
    this.navigation.navigateToKioskStartOrderPage(localStorage.getItem('kiosklocation') ?? '');
  }
}
