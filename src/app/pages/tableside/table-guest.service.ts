import { Injectable, inject } from '@angular/core';
import { openedQuery } from '@app/core/mode/settled-mode';
import { forget, remembered } from '@app/core/storage/remembered';
import { keepOffers } from '@app/core/utility/link-offers';
import { AppStore } from '@app/actions/app-store';
import { LogOut } from '@app/actions/user.actions';
import { restoreBasket } from '@app/pages/order-start/restore-basket';
import { catchError, firstValueFrom, of } from 'rxjs';

/** Knows who orders at this table, and forgets them for the next guest. */
@Injectable({ providedIn: 'root' })
export class TableGuestService {
  private readonly store = inject(AppStore);

  get name(): string {
    return remembered.tableGuest.get() ?? '';
  }

  set name(name: string) {
    remembered.tableGuest.set(name);
  }

  /**
   * Whoever opens the table's address, or comes after an order was placed, may be somebody else. With dishes in the
   * basket it is the same guest, who has loaded the page again; `isBack`: who comes from another page of the app.
   */
  async welcome(isBack: boolean): Promise<void> {
    if (!isBack && remembered.signedInAtTable.get()) await this.leave();
    else if (remembered.previousOrder.get() || !(isBack || (await this.hasDishes()))) forget('guest');
    else return;
    // The address may have brought the new guest a coupon.
    keepOffers(Object.fromEntries(openedQuery()));
  }

  /** Signs out who signed in at the table: it may be the restaurant's tablet. On their own phone, members stay. */
  async leave(): Promise<void> {
    const { isGuest } = await firstValueFrom(this.store.whenSet(({ user }) => user.user));
    if (!isGuest && remembered.signedInAtTable.get()) await this.store.run(new LogOut());
    forget('guest');
  }

  private async hasDishes(): Promise<boolean> {
    if (!this.name) return false;
    const order = await firstValueFrom(restoreBasket(this.store).pipe(catchError(() => of(null))));
    return !!order?.items.length;
  }
}
