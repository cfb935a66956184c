import { Injectable } from '@angular/core';
import { remembered } from '@app/core/storage/remembered';

/** Remembers the handoff of the last order on the device. */
@Injectable({ providedIn: 'root' })
export class HandoffTypeService {
  /** `handoff` is the number of a `HandoffType` as text. */
  saveHandoffToLocalStorage(handoff: string): string {
    remembered.handoffType.set(handoff);
    return handoff;
  }

  getHandoffFromLocalStorage(): string | null {
    return remembered.handoffType.get();
  }

  /** Saves the handoff if one is given. Answers pickup if nothing is known. */
  setHandoffAndGetOrder(handoff?: string): number {
    const saved = handoff ? this.saveHandoffToLocalStorage(handoff) : this.getHandoffFromLocalStorage();
    return parseInt(saved ?? '0', 10);
  }
}
