/*
 * Works out from the store's record on which days and at what times an order can be ready, without
 * keeping any state of its own.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { NovadineAPIService } from './novadine-api.service';
import { readyDays, readyTimesOn } from './novadine-ready-time';

/** The days and times for which a basket can be ordered. */
@Injectable({ providedIn: 'root' })
export class NovadineOrderTimeService {
  private readonly api = inject(NovadineAPIService);

  readonly getAvailableOrderDays = (locationID: string): Observable<Date[]> =>
    this.api.getStore(locationID).pipe(map(readyDays));

  /**
   * The basket's ID plays no part, as the times depend on the store and the day.
   */
  readonly getAvailableOrderTimes = (locationID: string, _orderID: string, day: Date): Observable<Date[]> =>
    this.api.getStore(locationID).pipe(map((store) => readyTimesOn(day, store)));
}
