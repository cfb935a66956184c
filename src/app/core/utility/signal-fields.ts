import { Signal, computed, signal } from '@angular/core';

/** Values that change together. `pick()` answers a signal of one of them. */
export function signalFields<T extends object>(start: T) {
  const fields = signal(start);
  return {
    pick: <K extends keyof T>(key: K): Signal<T[K]> => computed(() => fields()[key]),
    change: (changes: Partial<T>): void => fields.update((before) => ({ ...before, ...changes })),
  };
}
