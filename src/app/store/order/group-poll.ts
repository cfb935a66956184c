import { Injectable, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { GetCurrentGroupOrder } from '@app/actions/order.actions';

/** Reads the group's basket again and again, to show what the other guests add. */
@Injectable({ providedIn: 'root' })
export class GroupPoll {
  private readonly store = inject(AppStore);
  private groupCheckInterval?: ReturnType<typeof setInterval>;
  private name: string | null = null;

  /** The name marks this guest's lines. If the poll already runs, it goes on with the new name. */
  start(name: string | null): void {
    this.name = name;
    this.groupCheckInterval ??= setInterval(() => {
      if (this.store.snapshot.order.order) this.store.dispatch(new GetCurrentGroupOrder(this.name));
    }, 30_000);
  }

  stop(): void {
    clearInterval(this.groupCheckInterval);
    this.groupCheckInterval = undefined;
  }
}
