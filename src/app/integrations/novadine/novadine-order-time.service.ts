import { Injectable, inject } from '@angular/core';
import { DateTime } from '@app/core/time/date-time';
import { Observable, map } from 'rxjs';
import { NovadineAPIService } from './novadine-api.service';
import { readyTimesOn } from './novadine-ready-time';
import { startOfDay } from './novadine-time';

/** The days and times for which a basket can be ordered. */
@Injectable({ providedIn: 'root' })
export class NovadineOrderTimeService {
  private readonly api = inject(NovadineAPIService);

  /** A restaurant that is closed now takes no more orders for today. */
  readonly getAvailableOrderDays = (locationID: string): Observable<Date[]> =>
    this.api.getStore(locationID).pipe(
      map(({ is_open, timezone_offset_mins }) => {
        const today = startOfDay(new Date(), timezone_offset_mins);
        const days = Array.from({ length: 7 }, (_, ahead) => today.addMinutes(ahead * 24 * 60));
        return days.slice(is_open ? 0 : 1).map((day: DateTime) => day.instant);
      }),
    );

  readonly getAvailableOrderTimes = (locationID: string, _orderID: string, day: Date): Observable<Date[]> =>
    this.api.getStore(locationID).pipe(map((store) => readyTimesOn(day, store)));
}
