import { Injectable } from '@angular/core';

/** Remembers on the device how the guest had the last order handed over. */
@Injectable({ providedIn: 'root' })
export class HandoffTypeService {
  readonly handoffKey = 'HandoffType';

  /** The handoff's number as text. */
  saveHandoffToLocalStorage(handoff: string): string {
    localStorage.setItem(this.handoffKey, handoff);
    return handoff;
  }

  getHandoffFromLocalStorage(): string | null {
    return localStorage.getItem(this.handoffKey);
  }

  /** Saves the handoff when given one. Pickup where nothing is known. */
  setHandoffAndGetOrder(handoff?: string): number {
    const saved = handoff ? this.saveHandoffToLocalStorage(handoff) : this.getHandoffFromLocalStorage();
    return parseInt(saved ?? '0', 10);
  }
}
