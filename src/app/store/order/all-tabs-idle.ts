import { basketLock } from './basket-queue';

/** Answers when no tab of this browser changes or pays its basket any more. */
export async function allTabsIdle(): Promise<void> {
  try {
    const { held = [] } = await navigator.locks.query();
    const baskets = held.map(({ name = '' }) => name).filter((name) => name.startsWith(basketLock));
    await Promise.all(baskets.map((name) => navigator.locks.request(name, () => {})));
  } catch {
    // Old browsers have no locks, and those that block site data refuse them.
  }
}
