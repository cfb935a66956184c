import { Signal, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { User } from '@app/records/user';
import { AppStore } from '@app/actions/app-store';
import { StoreModel } from '@app/actions/store.model';
import { filter, firstValueFrom, map, of, switchMap, timeout, timer } from 'rxjs';

/** Milliseconds. Some lists wait for a sign-in at another vendor, which may never come. Others take many answers. */
const longestWait = 60_000;

/** What a section lists of the member, and how far it is. */
export interface ShownList<T> {
  /** Undefined while they may still come. */
  entries: Signal<T[] | undefined>;
  /** There is nothing to show, since it couldn't be read. */
  hasFailed: Signal<boolean>;
  isLoading: Signal<boolean>;
  load(): Promise<void>;
}

/**
 * `request` makes the action that reads the list for a member; without it, others see to that. `patience`: milliseconds
 * in which a list that is missing or empty may still be filled.
 */
export function shownList<T>(
  pick: (state: StoreModel) => T[] | null,
  request?: (member: User) => object,
  patience = 3000,
): ShownList<T> {
  const store = inject(AppStore);
  const held = store.selectSignal(pick);
  const settled = toSignal(
    store
      .select(pick)
      .pipe(switchMap((list) => (list?.length ? of(list) : timer(patience).pipe(map((): T[] => []))))),
  );
  const isLoading = signal(false);
  const outcome = signal<'open' | 'read' | 'failed'>(request ? 'open' : 'read');

  const load = async () => {
    const { user } = store.snapshot.user;
    if (!request || !user) return;
    isLoading.set(true);
    const reading = store.dispatch(request(user)).pipe(timeout(longestWait));
    outcome.set(
      await firstValueFrom(reading).then(
        () => 'read' as const,
        () => 'failed' as const,
      ),
    );
    isLoading.set(false);
  };
  if (request) {
    store
      .select(({ user }) => user.user)
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe(load);
  }

  return {
    entries: computed(() => (settled()?.length || outcome() !== 'open' ? settled() : undefined)),
    hasFailed: computed(() => outcome() === 'failed' && !held()),
    isLoading,
    load,
  };
}
