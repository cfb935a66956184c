import { Injectable, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { Observable, Subject, concatMap } from 'rxjs';

/**
 * Changes of the basket run one after another, in the order in which they were asked for. So each begins with what the
 * one before it left, and the last answer is the last state.
 */
@Injectable({ providedIn: 'root' })
export class BasketQueue {
  private readonly store = inject(AppStore);
  private readonly turns = new Subject<Observable<never>>();
  private readonly inner = new WeakSet<object>();

  constructor() {
    this.turns.pipe(concatMap((turn) => turn)).subscribe();
  }

  /** Runs the action's change when it is its turn. However it ends, the next one begins. */
  join<T>(action: object, change: Observable<T>): Observable<T> {
    if (this.inner.has(action)) return change;
    return new Observable<T>((waiting) => {
      const turn = new Observable<never>((running) => {
        // By then whoever leaves at the same moment has left, too.
        const end = () => queueMicrotask(() => running.complete());
        if (waiting.closed) end();
        else change.subscribe(waiting).add(end);
      });
      this.turns.next(turn);
    });
  }

  /** For what a change dispatches and waits for: it runs within that change's turn instead of waiting for its end. */
  dispatch(action: object) {
    this.inner.add(action);
    return this.store.dispatch(action);
  }
}
