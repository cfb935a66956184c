import { Injectable, inject, signal } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { ProgressService } from '@app/core/navigation/progress.service';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { SheetService } from '@app/core/ui/sheet.service';
import { Order } from '@app/records/order';
import { isRefused } from '@app/records/refusal';
import { User } from '@app/records/user';
import { AppStore } from '@app/actions/app-store';
import { RedeemPointsFromScanner } from '@app/actions/user.actions';
import { catchError, firstValueFrom, of } from 'rxjs';
import { PayInStoreComponent } from './pay-in-store/pay-in-store.component';

/** Opens the member's card, and redeems the codes that the member types or scans there. */
@Injectable({ providedIn: 'root' })
export class LoyaltyPageService {
  private readonly store = inject(AppStore);
  private readonly loyalty = inject(LoyaltyService);
  private readonly cms = inject(DirectusService);
  private readonly navigation = inject(NavigationService);
  private readonly progress = inject(ProgressService);
  private readonly sheets = inject(SheetService);
  private readonly toast = inject(ToastService);
  private readonly isRedeeming = signal(false);

  /** For callers that don't know the member yet. Guests are led to the login page. */
  async openEarn(): Promise<void> {
    const { user, order } = this.store.snapshot;
    if (!user.user || user.user.isGuest) {
      this.navigation.navigateToLoginPage();
      return;
    }
    const offersCheckIn = this.loyalty.facts().offersCheckIn?.(this.cms) ?? of(false);
    const isCheckin = await firstValueFrom(offersCheckIn.pipe(catchError(() => of(false))));
    this.open(user.user, order.order, isCheckin);
  }

  open(displayUser: User, displayOrder: Order | null, isCheckin: boolean): void {
    const isRedeemed = signal(false);
    this.sheets.open(PayInStoreComponent, {
      name: 'Pay in Store',
      inputs: {
        displayUser,
        displayOrder,
        displayLoc: displayOrder?.location,
        isCheckin,
        isRedeeming: this.isRedeeming,
        isRedeemed,
      },
      on: { qrEmitter: async (code) => isRedeemed.set(await this.redeem(code)) },
      cssClass: 'pay-in-store',
      showBackdrop: false,
    });
  }

  /** Earns the points of a receipt. Answers whether its code was valid. */
  async redeem(code: string): Promise<boolean> {
    this.isRedeeming.set(true);
    try {
      // The card of a scanned code has closed by now, so the page shows that it is being redeemed.
      const { app } = await this.progress.during(this.store.run(new RedeemPointsFromScanner(code)));
      // Whoever signs out doesn't hear the answer any more.
      if (this.store.snapshot.user.user?.isGuest) return false;
      this.tell(app.textField?.redeem_code_success_text || 'Code Redeemed', 'success');
      return true;
    } catch (failure) {
      const isUnknown = isRefused(failure, 'unknown-receipt');
      this.tell(isUnknown ? 'Invalid Receipt Number' : failureText(failure), 'danger');
      return false;
    } finally {
      this.isRedeeming.set(false);
    }
  }

  private tell(message: string, kind: 'success' | 'danger'): void {
    this.toast.showDismissableOverlayToast(message, `ov-toast-${kind}`, 8000);
  }
}
