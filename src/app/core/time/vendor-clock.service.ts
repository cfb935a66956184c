import { Injectable } from '@angular/core';

/**
 * Tells the time by the vendors' clocks, since phones can be minutes off. Until a vendor has answered, the
 * device's clock is used.
 */
@Injectable({ providedIn: 'root' })
export class VendorClockService {
  /** How far the vendors' clock is ahead of this device's, in milliseconds. */
  private ahead = 0;

  get now(): Date {
    return new Date(Date.now() + this.ahead);
  }

  /** `date` is the header of that name. Other hosts may hide it from the app. */
  set(date: string | null): void {
    const time = Date.parse(date ?? '');
    if (time) this.ahead = time - Date.now();
  }
}
