import { Injectable, inject } from '@angular/core';
import { forget, remembered } from '@app/core/storage/remembered';
import { AppStore } from '@app/actions/app-store';
import { LogOut } from '@app/actions/user.actions';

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

  /** Whoever comes after an order was placed may be somebody else. */
  welcome(): void {
    if (remembered.previousOrder.get()) forget('guest');
  }

  /** A member who is seen later has signed in at the table. */
  cameAsGuest(): void {
    remembered.cameAsGuest.set(true);
  }

  /** Signs out who signed in at the table: it may be the restaurant's tablet. On their own phone, members stay. */
  async leave(): Promise<void> {
    const isMember = this.store.snapshot.user.user?.isGuest === false;
    if (isMember && remembered.cameAsGuest.get()) {
      await this.store.run(new LogOut());
    }
    forget('guest');
  }
}
