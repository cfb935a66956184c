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

/** Opens the member's card, and redeems the codes that come from there. */
@Injectable({ providedIn: 'root' })
export class PayInStoreService {
  private readonly store = inject(AppStore);
  private readonly sheets = inject(SheetService);
  private readonly toast = inject(ToastService);

  open(displayUser: User, displayOrder: Order | null, isCheckin: boolean): void {
    this.sheets.open(PayInStoreComponent, {
      name: 'Pay in Store',
      inputs: { displayUser, displayOrder, displayLoc: displayOrder?.location, isCheckin },
      on: { qrEmitter: (code) => this.redeem(code) },
      cssClass: 'pay-in-store',
      showBackdrop: false,
    });
  }

  /** After a failure the card stays open for another try. */
  private redeem(code: string): void {
    this.store.dispatch(new RedeemPointsFromScanner(code)).subscribe({
      next: ({ app }) => {
        this.sheets.close();
        this.tell(app.textField?.redeem_code_success_text || 'Code Redeemed', 'success');
      },
      error: (error) => {
        const isUnknown = isRefused(error, 'unknown-receipt');
        this.tell(isUnknown ? 'Invalid Receipt Number' : failureText(error), 'danger');
      },
    });
  }

  private tell(message: string, kind: 'success' | 'danger'): void {
    this.toast.showDismissableOverlayToast(message, `ov-toast-${kind}`, 8000);
  }
}
