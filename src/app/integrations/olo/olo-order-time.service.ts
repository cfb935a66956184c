/*
 * Sets when a basket should be ready and lists the days and times to choose from. Dates are
 * instants in the app, but Olo's times are on the restaurant's clock, so the restaurant's UTC
 * offset takes part in each conversion. The setters end in the basket service's toOrder, which
 * gives the caller the updated order.
 */
import { Injectable, inject } from '@angular/core';
import { currentTime } from '@app/core/time/current-time';
import { DateTime, UtcOffset } from '@app/core/time/date-time';
import { Order } from '@app/records/order';
import { Observable, map, switchMap } from 'rxjs';
import { OloAPIService } from './olo-api.service';
import { OloBasketService } from './olo-basket.service';
import { OloLocationService } from './olo-location.service';
import { getDateFromOLODateString } from './olo-time';

/** The days and times for which a basket can be ordered. */
@Injectable({ providedIn: 'root' })
export class OloOrderTimeService {
  private readonly api = inject(OloAPIService);
  private readonly baskets = inject(OloBasketService);
  private readonly locations = inject(OloLocationService);

  /**
   * The basket names its restaurant, the restaurant gives the offset, and only then can the time
   * be sent. The calls depend on each other and can't run side by side.
   */
  readonly setTimePreference = (orderID: string, _userID: string | null, time: Date): Observable<Order> =>
    this.api.getBasket(orderID).pipe(
      switchMap(({ vendorid }) => this.api.getRestaurant(String(vendorid))),
      switchMap(({ utcoffset }) => this.api.setBasketTimeWanted(orderID, time, utcoffset)),
      switchMap(this.baskets.toOrder),
    );

  readonly setTimePreferenceToASAP = (orderID: string) =>
    this.api.setBasketTimeModeToASAP(orderID).pipe(switchMap(this.baskets.toOrder));

  readonly setManualFire = (orderID: string) =>
    this.api.setBasketTimeModeToManualFire(orderID).pipe(switchMap(this.baskets.toOrder));

  /**
   * Today counts as the first day: 3 days ahead give today, tomorrow and the day after, and 0
   * gives an empty list.
   */
  readonly getAvailableOrderDays = (locationID: string): Observable<Date[]> =>
    this.locations
      .getLocation(locationID)
      .pipe(
        map(({ orderAheadDays, utcOffset }) =>
          Array.from({ length: orderAheadDays }, (_, days) => startOfDay(days, utcOffset)),
        ),
      );

  /**
   * If Olo sends no list of times, the result is an empty list and not an error.
   */
  readonly getAvailableOrderTimes = (locationID: string, orderID: string, day: Date): Observable<Date[]> =>
    this.locations
      .getLocation(locationID)
      .pipe(
        switchMap(({ utcOffset }) =>
          this.api
            .getAvailableTimeWantedTimes(locationID, orderID, day, Number(utcOffset))
            .pipe(
              map(({ times }) => times?.map(({ time }) => getDateFromOLODateString(time, utcOffset)) ?? []),
            ),
        ),
      );
}

/** Counted on the restaurant's calendar, where the date can differ from the guest's. */
function startOfDay(daysAhead: number, utcOffset: UtcOffset): Date {
  // At 03:00 UTC on the 2nd, a restaurant five hours behind UTC is still on the 1st, so its list
  // starts with the 1st.
  const today = new DateTime(currentTime(), utcOffset).format('yyyyMMdd');
  // One offset is used for the whole list, so the days are exactly 1440 minutes apart. Two days
  // ahead adds 2880 minutes to the restaurant's midnight.
  return DateTime.from(`${today} 00:00`, utcOffset).addMinutes(daysAhead * 24 * 60).instant;
}
