/*
 * Takes the code from a receipt and has `LoyaltyPageService` redeem it for points. The form is
 * there only while the settings in the store switch it on. A blank code ends in a toast without a
 * request; any other keeps the button busy until the answer comes.
 */
import { Component, inject, input, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { ToastService } from '@app/core/messages/toast.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { SectionComponent } from '@app/core/ui/section.component';
import { LoyaltySection } from '@app/records/cms/main-settings';
import { AppStore } from '@app/actions/app-store';
import { LoyaltyPageService } from '@app/pages/loyalty/loyalty-page.service';

/** Earns points with the code on a receipt. */
@Component({
  selector: 'app-load-points-section',
  imports: [BusyButtonComponent, FieldComponent, InputDirective, ReactiveFormsModule, SectionComponent],
  template: `
    @if (isOffered()) {
      <app-section [heading]="section()?.section_title || 'Load Points'">
        <i icon class="bi bi-{{ section()?.section_icon || 'star' }}" aria-hidden="true"></i>
        <p>Enter your receipt barcode here to earn points for your visit.</p>
        <form (submit)="$event.preventDefault(); earnPointsFromReceiptCode()">
          <app-field label="Enter Receipt Barcode Number">
            <input appInput autocomplete="off" [formControl]="manualBarcode" />
          </app-field>
          <button class="ov-primary-btn" [appBusy]="isLoading()">Earn Points</button>
        </form>
      </app-section>
    }
  `,
  styleUrl: './short-form.scss',
})
export class LoadPointsSectionComponent {
  readonly section = input<LoyaltySection>();

  private readonly toast = inject(ToastService);
  private readonly receipts = inject(LoyaltyPageService);

  /**
   * Both settings count: the scanner has to be enabled, and a loyalty provider of 'none' hides the
   * form even then. Until the main settings are in the store, nothing is shown.
   */
  protected readonly isOffered = inject(AppStore).selectSignal(
    ({ app: { mainSettings, vendorSetup } }) =>
      mainSettings?.enable_qr_scanner && vendorSetup?.loyalty_provider !== 'none',
  );
  protected readonly manualBarcode = new FormControl('', { nonNullable: true });
  protected readonly isLoading = signal(false);

  protected async earnPointsFromReceiptCode(): Promise<void> {
    // Spaces around a pasted code are dropped, so ' 123 ' is sent as '123', and a field of spaces
    // alone counts as empty.
    const code = this.manualBarcode.value.trim();
    if (!code) {
      this.toast.showDismissableOverlayToast('Please enter in code', 'ov-toast-warning', 8000);
      return;
    }
    this.isLoading.set(true);
    // Only a redeemed code is cleared, back to '' since the control is non-nullable. One that was
    // refused stays in the field to be corrected.
    if (await this.receipts.redeem(code)) this.manualBarcode.reset();
    this.isLoading.set(false);
  }
}
