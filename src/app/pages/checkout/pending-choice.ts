import { signal } from '@angular/core';

/**
 * Holds the guest's choice until the basket has it. If the guest chooses several times quickly, the last
 * choice counts.
 */
export class PendingChoice<T> {
  private readonly latest = signal<{ choice: T } | null>(null);

  /** The choice, or `settled`, the basket's value, if there is none. */
  or(settled: T): T {
    const latest = this.latest();
    return latest ? latest.choice : settled;
  }

  /**
   * Runs the change of the basket. `isLatest` tells it whether the guest has chosen something else meanwhile.
   */
  async make(choice: T, change: (isLatest: () => boolean) => Promise<unknown>): Promise<void> {
    const own = { choice };
    const isLatest = () => this.latest() === own;
    this.latest.set(own);
    try {
      await change(isLatest);
    } finally {
      if (isLatest()) this.latest.set(null);
    }
  }
}
