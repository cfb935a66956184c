import { DestroyRef, ErrorHandler, Injectable, Signal, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngxs/store';
import { AsyncSubject, Observable, defer, filter, firstValueFrom, take } from 'rxjs';
import { appDefaults } from './app-state.model';
import { locationDefaults } from './location-state.model';
import { menuDefaults } from './menu-state.model';
import { orderDefaults } from './order-state.model';
import { StoreModel } from './store.model';
import { userDefaults } from './user-state.model';

const defaults: StoreModel = {
  order: orderDefaults,
  app: appDefaults,
  user: userDefaults,
  location: locationDefaults,
  menu: menuDefaults,
};

/** The way to the central store: read slices, dispatch actions. */
@Injectable({ providedIn: 'root' })
export class AppStore {
  private readonly store = inject(Store);
  private readonly errorHandler = inject(ErrorHandler);

  get snapshot(): StoreModel {
    return withDefaults(this.store.snapshot());
  }

  /** The current value at once, then every change. */
  select<T>(pick: (state: StoreModel) => T): Observable<T> {
    return this.store.select((state: Partial<StoreModel>) => pick(withDefaults(state)));
  }

  selectSignal<T>(pick: (state: StoreModel) => T): Signal<T> {
    return this.store.selectSignal((state: Partial<StoreModel>) => pick(withDefaults(state)));
  }

  /** Passes the value that is there, and every later one, to `use` until the caller is destroyed. */
  follow<T>(
    pick: (state: StoreModel) => T,
    use: (value: NonNullable<T>) => void,
    caller = inject(DestroyRef),
  ): void {
    this.select(pick)
      .pipe(takeUntilDestroyed(caller))
      .subscribe((value) => value && use(value));
  }

  /** The first value that is there, once. */
  whenSet<T>(pick: (state: StoreModel) => T): Observable<NonNullable<T>> {
    return this.select(pick).pipe(
      filter((value) => value !== null && value !== undefined),
      take(1),
    );
  }

  /**
   * Runs the handlers at once, whether or not anyone subscribes, and answers with the whole state when
   * all have finished. A failure that nobody waits for goes to the error handler.
   */
  dispatch(actions: object | object[]): Observable<StoreModel> {
    const outcome = new AsyncSubject<StoreModel>();
    let awaited = false;
    this.store.dispatch(actions).subscribe({
      complete: () => {
        outcome.next(this.snapshot);
        outcome.complete();
      },
      error: (error) => {
        outcome.error(error);
        // A handler can fail before its dispatcher had the chance to subscribe.
        queueMicrotask(() => awaited || this.errorHandler.handleError(error));
      },
    });
    return defer(() => {
      awaited = true;
      return outcome;
    });
  }

  /** `dispatch()` as a promise, which fails with the handlers' failure. */
  run(actions: object | object[]): Promise<StoreModel> {
    return firstValueFrom(this.dispatch(actions));
  }

  /** For actions whose failure the guest needn't hear of: null instead. */
  tryRun(actions: object | object[]): Promise<StoreModel | null> {
    return this.run(actions).catch(() => null);
  }
}

function withDefaults(state: Partial<StoreModel> | undefined): StoreModel {
  return { ...defaults, ...state };
}
