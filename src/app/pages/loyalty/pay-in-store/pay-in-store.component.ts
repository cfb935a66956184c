import { Component, inject, input, output } from '@angular/core';
import { ToastService } from '@app/core/messages/toast.service';
import { SanitizeHtmlPipe } from '@app/core/pipes/sanitize-html.pipe';
import { PhonePipe } from '@app/core/pipes/text.pipes';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { SheetPageComponent } from '@app/core/ui/sheet-page.component';
import { SheetService } from '@app/core/ui/sheet.service';
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';
import { User } from '@app/records/user';
import { AppStore } from '@app/actions/app-store';
import { LoyaltyInstructionsModalComponent } from '../loyalty-instructions-modal.component';
import { CheckInComponent } from './check-in.component';
import { MemberCodeComponent } from './member-code.component';
import { WalletButtonsComponent } from './wallet-buttons.component';

/** The member's loyalty card for the till. If members check in instead, it shows the code for that. */
@Component({
  selector: 'app-pay-in-store',
  imports: [
    BusyButtonComponent,
    CheckInComponent,
    FieldComponent,
    InputDirective,
    MemberCodeComponent,
    PhonePipe,
    SanitizeHtmlPipe,
    SheetPageComponent,
    WalletButtonsComponent,
  ],
  templateUrl: './pay-in-store.component.html',
  styleUrl: './pay-in-store.component.scss',
})
export class PayInStoreComponent {
  readonly displayUser = input.required<User>();
  readonly displayOrder = input<Order | null>(null);
  readonly displayLoc = input<Location>();
  readonly isCheckin = input(false);
  /** A typed code is being redeemed. */
  readonly isRedeeming = input(false);
  /** Emits the codes that the member types. */
  readonly qrEmitter = output<string>();

  private readonly sheets = inject(SheetService);
  private readonly toast = inject(ToastService);
  protected readonly app = inject(AppStore).selectSignal(({ app }) => app);

  protected manuallySubmitBarcode(code: string): void {
    if (code) this.qrEmitter.emit(code);
    else this.toast.showDismissableOverlayToast('Please enter in code', 'ov-toast-warning', 8000);
  }

  protected close(): void {
    this.sheets.close(PayInStoreComponent);
  }

  protected openInstructions(): void {
    this.sheets.open(LoyaltyInstructionsModalComponent, { name: 'Program Details' });
  }
}
