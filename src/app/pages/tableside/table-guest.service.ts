import { Injectable, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { LogOut } from '@app/actions/user.actions';

/** What a guest has said and done on the way to the order. */
const traces = ['tablesideGuest', 'previousOrder', 'ageCheck', 'coupon', 'reward'];

/** Knows who orders at this table, and forgets them for the next guest. */
@Injectable({ providedIn: 'root' })
export class TableGuestService {
  private readonly store = inject(AppStore);

  get name(): string {
    return sessionStorage.getItem('tablesideGuest') ?? '';
  }

  set name(name: string) {
    sessionStorage.setItem('tablesideGuest', name);
  }

  /** Whoever comes after an order was placed may be somebody else. */
  welcome(): void {
    if (sessionStorage.getItem('previousOrder')) this.forget();
  }

  /** A member who is seen later has signed in at the table. */
  cameAsGuest(): void {
    sessionStorage.setItem('cameAsGuest', 'true');
  }

  /** Signs out who signed in at the table: it may be the restaurant's tablet. On their own phone, members stay. */
  async leave(): Promise<void> {
    const isMember = this.store.snapshot.user.user?.isGuest === false;
    if (isMember && sessionStorage.getItem('cameAsGuest')) {
      await this.store.run(new LogOut());
    }
    this.forget();
  }

  private forget(): void {
    traces.forEach((key) => sessionStorage.removeItem(key));
  }
}
