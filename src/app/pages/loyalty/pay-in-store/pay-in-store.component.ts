/*
 * Presents the loyalty card and passes codes on, without redeeming them itself. A typed or scanned
 * code leaves through one output, and the parent reports progress back through the redeeming
 * inputs. The two ways differ in when the card closes: after a typed code it waits for isRedeemed,
 * after a scan it closes at once. Problems in either way end in the same warning toast.
 */
import { Component, DestroyRef, effect, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { SanitizeHtmlPipe } from '@app/core/pipes/sanitize-html.pipe';
import { PhonePipe } from '@app/core/pipes/text.pipes';
import { CodeScannerService } from '@app/core/platform/code-scanner.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { SheetPageComponent } from '@app/core/ui/sheet-page.component';
import { SheetService } from '@app/core/ui/sheet.service';
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';
import { User } from '@app/records/user';
import { AppStore } from '@app/actions/app-store';
import { CurrentMember } from '@app/store/user/current-member';
import { firstValueFrom, from, takeUntil } from 'rxjs';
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
  /** A code is being redeemed. */
  readonly isRedeeming = input(false);
  /** The typed code was valid. Otherwise the card stays open for another try. */
  readonly isRedeemed = input(false);
  /** Emits the codes that the member types or scans. */
  readonly qrEmitter = output<string>();

  private readonly sheets = inject(SheetService);
  private readonly toast = inject(ToastService);
  private readonly member = inject(CurrentMember);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly scanner = inject(CodeScannerService);
  protected readonly isScanning = signal(false);
  protected readonly app = inject(AppStore).selectSignal(({ app }) => app);

  constructor() {
    // Runs once at the start and again when isRedeemed changes. False does nothing, so a rejected
    // code leaves the card as it is.
    effect(() => {
      if (this.isRedeemed()) this.close();
    });
  }

  /**
   * Only an empty code is stopped here. Whether a code is valid shows later, when the parent sets
   * isRedeemed.
   */
  protected manuallySubmitBarcode(code: string): void {
    if (code) this.qrEmitter.emit(code);
    else this.warn('Please enter in code');
  }

  /** The card closes before the vendor has answered. */
  protected async scanCode(): Promise<void> {
    // Set before the camera opens and cleared in the finally block, so that a cancelled or failed
    // scan also ends the scanning state.
    this.isScanning.set(true);
    try {
      // The card can close while the camera is open, and the member's session can end.
      const scan = from(this.scanner.scan()).pipe(
        takeUntil(this.member.gone$),
        takeUntilDestroyed(this.destroyRef),
      );
      // If the card or the session ends first, the stream completes without a value.
      // firstValueFrom would then reject with an EmptyError and cause a warning; the default turns
      // that into null, and a late result of the scan is ignored.
      const code = await firstValueFrom(scan, { defaultValue: null });
      // No code means the scan was given up or cut short. The card stays open and no warning
      // appears.
      if (!code) return;
      // Emit before closing: once the component is destroyed, its output throws instead of
      // delivering the code.
      this.qrEmitter.emit(code);
      this.close();
    } catch (failure) {
      this.warn(failureText(failure));
    } finally {
      this.isScanning.set(false);
    }
  }

  /**
   * Names the sheet by its component class, so it needs no handle from whoever opened it.
   */
  protected close(): void {
    this.sheets.close(PayInStoreComponent);
  }

  protected openInstructions(): void {
    this.sheets.open(LoyaltyInstructionsModalComponent, { name: 'Program Details' });
  }

  /**
   * The toast gets 8000 as its last argument, for empty input and scan failures alike.
   */
  private warn(message: string): void {
    this.toast.showDismissableOverlayToast(message, 'ov-toast-warning', 8000);
  }
}
