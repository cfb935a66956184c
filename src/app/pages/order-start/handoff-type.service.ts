import { Injectable } from '@angular/core';
import { remembered } from '@app/core/storage/remembered';

/** Remembers on the device how the guest had the last order handed over. */
@Injectable({ providedIn: 'root' })
export class HandoffTypeService {
  /** The handoff's number as text. */
  saveHandoffToLocalStorage(handoff: string): string {
    remembered.handoffType.set(handoff);
    return handoff;
  }

  getHandoffFromLocalStorage(): string | null {
    return remembered.handoffType.get();
  }

  /** Saves the handoff when given one. Pickup where nothing is known. */
  setHandoffAndGetOrder(handoff?: string): number {
    const saved = handoff ? this.saveHandoffToLocalStorage(handoff) : this.getHandoffFromLocalStorage();
    return parseInt(saved ?? '0', 10);
  }
}
