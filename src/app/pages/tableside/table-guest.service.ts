import { Injectable, inject } from '@angular/core';
import { openedQuery } from '@app/core/mode/settled-mode';
import { restoreBasket } from '@app/core/navigation/restore-basket';
import { forget, remembered } from '@app/core/storage/remembered';
import { keepOffers } from '@app/core/utility/link-offers';
import { AppStore } from '@app/actions/app-store';
import { LogOut } from '@app/actions/user.actions';
import { catchError, firstValueFrom, of } from 'rxjs';

/** Knows the guest's name and table, and forgets what was typed for the next guest. */
@Injectable({ providedIn: 'root' })
export class TableGuestService {
  private readonly store = inject(AppStore);
  readonly scannedTable = remembered.scannedTable.get() ?? remembered.tableNumber.get() ?? '';

  get name(): string {
    return remembered.tableGuest.get() ?? '';
  }

  /** Keyboards of phones add a blank after a name. */
  rememberName(name: string): void {
    remembered.tableGuest.set(name.trim());
  }

  /** Keeps the table's number while the guest types it. If nothing is left of it, the scanned one counts again. */
  rememberTable(typed: string): void {
    remembered.tableNumber.set(typed.trim() ? typed : this.scannedTable);
  }

  /**
   * If the table's address is opened, or an order was placed before, the guest may be another one. If there
   * is something in the basket, it is the same guest, who has reloaded the page. `isBack` means that the
   * guest comes from another page of the app.
   */
  async welcome(isBack: boolean): Promise<void> {
    if (!isBack && remembered.signedInAtTable.get()) await this.leave();
    else if (remembered.previousOrder.get() || !(isBack || (await this.hasDishes()))) this.forgetGuest();
    else return;
    // The opened address may contain a coupon for the new guest.
    keepOffers(Object.fromEntries(openedQuery()));
  }

  /**
   * Signs out members who signed in at the table, since the device may be the restaurant's. Members stay
   * signed in on their own phones.
   */
  async leave(): Promise<void> {
    const { isGuest } = await firstValueFrom(this.store.whenSet(({ user }) => user.user));
    if (!isGuest && remembered.signedInAtTable.get()) await this.store.run(new LogOut());
    this.forgetGuest();
  }

  private forgetGuest(): void {
    forget('guest');
    this.rememberTable('');
  }

  private async hasDishes(): Promise<boolean> {
    if (!this.name) return false;
    const order = await firstValueFrom(restoreBasket(this.store).pipe(catchError(() => of(null))));
    return !!order?.items.length;
  }
}
