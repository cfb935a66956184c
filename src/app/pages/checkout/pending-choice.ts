import { signal } from '@angular/core';

/** What the guest has chosen, as long as the basket doesn't have it yet. Of several quick choices the last one counts. */
export class PendingChoice<T> {
  private readonly latest = signal<{ choice: T } | null>(null);

  /** `settled`: what the basket has. */
  or(settled: T): T {
    const latest = this.latest();
    return latest ? latest.choice : settled;
  }

  /** Runs the change of the basket, which learns whether the guest has chosen something else meanwhile. */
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
