import { Injectable, inject } from '@angular/core';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { ToastService } from '@app/core/messages/toast.service';
import { DialogService } from '@app/core/ui/dialog.service';
import { forget, remembered } from '@app/core/storage/remembered';
import { AppStore } from '@app/actions/app-store';
import { ClearOrder } from '@app/actions/order.actions';
import { LogOut } from '@app/actions/user.actions';
import { CurrentMember } from '@app/store/user/current-member';
import { firstValueFrom } from 'rxjs';
import { KioskSaleService } from './kiosk-sale.service';

/** Makes a kiosk ready for the next guest, and removes everything of the last one. */
@Injectable({ providedIn: 'root' })
export class KioskService {
  private readonly store = inject(AppStore);
  private readonly member = inject(CurrentMember);
  private readonly dialogs = inject(DialogService);
  private readonly navigation = inject(NavigationService);
  private readonly sales = inject(KioskSaleService);
  private readonly toast = inject(ToastService);

  private signingOut: Promise<void> | null = null;

  /** Answers whether there was an order to leave. */
  async startOver({ clearsReader = true } = {}): Promise<boolean> {
    const { order } = this.store.snapshot.order;
    // First of all, since leaving the order also forgets that the restaurant may still get it.
    this.sales.giveBack();
    if (order) {
      // Drops the order at once, with all requests that are still running for it.
      this.member.leave();
      await this.store.tryRun(new ClearOrder());
    }
    this.dialogs.closeAll();
    this.toast.clearForNextGuest();
    if (clearsReader) this.sales.clearCardReader();
    this.forgetGuest();
    const restaurant = order?.location.locationID ?? remembered.kioskLocation.get() ?? '';
    await this.navigation.navigateToKioskStartOrderPage(restaurant);
    return !!order;
  }

  /** Also called after an order was placed. */
  forgetGuest(): void {
    this.sales.giveBack();
    forget('guest');
    this.signOut().catch(() => {});
  }

  /** Until this is done, the next guest would order in the last one's name. */
  signOut(): Promise<void> {
    return (this.signingOut ??= this.endMembership().finally(() => (this.signingOut = null)));
  }

  private async endMembership(): Promise<void> {
    // On other devices, a link to the kiosk's page must not sign anybody out.
    if (!remembered.signedInAtKiosk.get()) return;
    // After a reload, the member is still being read.
    const { isGuest } = await firstValueFrom(this.store.whenSet(({ user }) => user.user));
    if (!isGuest) await this.store.run(new LogOut());
  }
}
