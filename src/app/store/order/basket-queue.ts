import { Injectable, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { ToastService } from '@app/core/messages/toast.service';
import { oneTabAtATime } from '@app/core/network/one-tab-at-a-time';
import { Observable, Subject, concatMap, defer } from 'rxjs';

/** The lock of a basket has this name and the basket's id. */
export const basketLock = 'basket ';

/**
 * Runs changes of the basket one after another, in the order in which they were asked for. Each then builds
 * on the result of the one before it, and the last answer is the latest state.
 */
@Injectable({ providedIn: 'root' })
export class BasketQueue {
  private readonly store = inject(AppStore);
  private readonly toast = inject(ToastService);
  private readonly turns = new Subject<Observable<never>>();
  private readonly inner = new WeakSet<object>();

  constructor() {
    this.turns.pipe(concatMap((turn) => turn)).subscribe();
  }

  /**
   * Runs the change when it is the action's turn. The next one begins when it ends, whether it worked or not.
   */
  join<T>(action: object, change: Observable<T>): Observable<T> {
    if (this.inner.has(action)) return change;
    return new Observable<T>((waiting) => {
      const turn = new Observable<never>((running) => {
        // Waits a moment, so that changes that are cancelled together all leave the queue before the next one
        // starts.
        const end = () => queueMicrotask(() => running.complete());
        if (waiting.closed) end();
        else change.subscribe(waiting).add(end);
      });
      this.turns.next(turn);
    });
  }

  /**
   * The same for what changes or pays the basket. A duplicated tab has the same one, and waits meanwhile.
   */
  joinWithOtherTabs<T>(action: object, change: Observable<T>): Observable<T> {
    if (this.inner.has(action)) return change;
    const alone$ = defer(() => {
      const { order } = this.store.snapshot.order;
      const basketID = order?.orderID || order?.basketKey;
      if (!basketID) return change;
      return oneTabAtATime(basketLock + basketID, change, (text) => this.toast.info(text));
    });
    return this.join(action, alone$);
  }

  /**
   * For actions that a change dispatches and waits for. They run within that change's turn; in the queue they
   * would wait for its end, and it for theirs.
   */
  dispatch(action: object) {
    this.inner.add(action);
    return this.store.dispatch(action);
  }
}
