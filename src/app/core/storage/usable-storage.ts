/**
 * Browsers can forbid a site to store anything, and their storage can be full. Values that can't be stored
 * are then kept in memory for the visit. This runs before the rest of the app, which doesn't notice.
 */
export function keepStorageUsable(): void {
  const { getItem, setItem, removeItem, clear } = Storage.prototype;
  const visits = new WeakMap<Storage, Map<string, string>>();
  const visitOf = (storage: Storage) => {
    const visit = visits.get(storage) ?? new Map<string, string>();
    visits.set(storage, visit);
    return visit;
  };

  Object.assign(Storage.prototype, {
    getItem(this: Storage, key: string) {
      return visitOf(this).get(key) ?? attempt(() => getItem.call(this, key)) ?? null;
    },
    setItem(this: Storage, key: string, value: string) {
      visitOf(this).delete(key);
      try {
        setItem.call(this, key, value);
      } catch {
        visitOf(this).set(key, `${value}`);
        // The old value must not come back on the next visit.
        attempt(() => removeItem.call(this, key));
      }
    },
    removeItem(this: Storage, key: string) {
      visitOf(this).delete(key);
      attempt(() => removeItem.call(this, key));
    },
    clear(this: Storage) {
      visitOf(this).clear();
      attempt(() => clear.call(this));
    },
  });

  for (const name of ['localStorage', 'sessionStorage'] as const) {
    if (attempt(() => window[name])) continue;
    Object.defineProperty(window, name, { value: Object.create(Storage.prototype) });
  }
}

function attempt<T>(act: () => T): T | undefined {
  try {
    return act();
  } catch {
    return undefined;
  }
}
