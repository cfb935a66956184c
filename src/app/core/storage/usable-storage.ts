/**
 * Browsers can forbid a site to keep anything, and their storage can be full. What the app would keep there then lasts
 * for the visit. Runs before the rest of the app, which knows nothing of it.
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
        // The next visit must not find what was true before.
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
