import { DatePipe } from '@angular/common';
import { Component, inject, input, signal } from '@angular/core';
import { ToastService } from '@app/core/messages/toast.service';
import { ClipboardService } from '@app/core/platform/clipboard.service';
import { BarcodeComponent } from '@app/core/ui/barcode.component';
import { Offer } from '@app/records/offer';

/** An offer with its code: to be copied for an order here, or scanned at the register. */
@Component({
  selector: 'app-offer-coupon',
  imports: [BarcodeComponent, DatePipe],
  templateUrl: './offer-coupon.component.html',
  styleUrl: './offer-coupon.component.scss',
})
export class OfferCouponComponent {
  /** Without one, the coupon says that there may be some later. */
  readonly offer = input<Offer>();

  private readonly clipboard = inject(ClipboardService);
  private readonly toast = inject(ToastService);
  protected readonly showingBarcode = signal(false);

  protected async copyToClipboard(code: string): Promise<void> {
    if (await this.clipboard.copy(code)) this.toast.success('Code copied to clipboard');
    else this.toast.danger('Could not copy to clipboard');
  }
}
