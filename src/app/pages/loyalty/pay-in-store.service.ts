/*
 * Connects the card to the store: `open` shows it in a sheet, and each code that it emits goes
 * through `redeem`. The outcome returns as a toast and as a boolean, and that boolean decides
 * whether the sheet closes. `redeem` can also be called without the card.
 */
import { Injectable, inject } from '@angular/core';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { SheetService } from '@app/core/ui/sheet.service';
import { Order } from '@app/integrations/records/order';
import { isRefused } from '@app/integrations/records/refusal';
import { User } from '@app/integrations/records/user';
import { AppStore } from '@app/actions/app-store';
import { RedeemPointsFromScanner } from '@app/actions/user.actions';
import { PayInStoreComponent } from './pay-in-store.component';

/** Opens the member's card, and redeems the codes that the member types there. */
@Injectable({ providedIn: 'root' })
export class PayInStoreService {
  private readonly store = inject(AppStore);
  private readonly sheets = inject(SheetService);
  private readonly toast = inject(ToastService);

  open(displayUser: User, displayOrder: Order | null, isCheckin: boolean): void {
    // Without an order, `displayLoc` is undefined, which its optional input accepts.
    this.sheets.open(PayInStoreComponent, {
      name: 'Pay in Store',
      inputs: { displayUser, displayOrder, displayLoc: displayOrder?.location, isCheckin },
      // If this fails, the card stays open for another try.
      on: { qrEmitter: async (code) => (await this.redeem(code)) && this.sheets.close() },
      cssClass: 'pay-in-store',
      showBackdrop: false,
    });
  }

  /** Earns the points of a receipt. Answers whether its code was valid. */
  async redeem(code: string): Promise<boolean> {
    try {
      // A refusal rejects here and skips the success toast. The state that `run` resolves to
      // supplies the text for it.
      const { app } = await this.store.run(new RedeemPointsFromScanner(code));
      // `||` rather than `??`, so that an empty text from the settings also falls back to "Code
      // Redeemed".
      this.tell(app.textField?.redeem_code_success_text || 'Code Redeemed', 'success');
      return true;
    } catch (failure) {
      // Only this refusal gets a wording of its own; any other failure is put into words by
      // `failureText`.
      const isUnknown = isRefused(failure, 'unknown-receipt');
      this.tell(isUnknown ? 'Invalid Receipt Number' : failureText(failure), 'danger');
      // Failures end as an answer instead of an exception, so the listener in `open` needs no
      // `catch` for them.
      return false;
    }
  }

  private tell(message: string, kind: 'success' | 'danger'): void {
    this.toast.showDismissableOverlayToast(message, `ov-toast-${kind}`, 8000);
  }
}
