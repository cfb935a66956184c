import { Injectable } from '@angular/core';

/** Tells the time as vendors do, since phones can be minutes off. Until one has answered, the device's clock counts. */
@Injectable({ providedIn: 'root' })
export class VendorClockService {
  /** In milliseconds, before this device's clock. */
  private ahead = 0;

  get now(): Date {
    return new Date(Date.now() + this.ahead);
  }

  /** `date`: an answer's header of that name, which other hosts may keep to themselves. */
  set(date: string | null): void {
    const time = Date.parse(date ?? '');
    if (time) this.ahead = time - Date.now();
  }
}
