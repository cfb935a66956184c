import { Injectable, inject } from '@angular/core';
import { DateTime } from '@app/core/time/date-time';
import { Order } from '@app/integrations/records/order';
import { Observable, map, switchMap } from 'rxjs';
import { OloAPIService } from './olo-api.service';
import { OloBasketService } from './olo-basket.service';
import { OloLocationService } from './olo-location.service';
import { getDateFromOLODateString } from './olo-time';

/** For when the basket is ordered. */
@Injectable({ providedIn: 'root' })
export class OloOrderTimeService {
  private readonly api = inject(OloAPIService);
  private readonly baskets = inject(OloBasketService);
  private readonly locations = inject(OloLocationService);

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

  readonly getAvailableOrderDays = (locationID: string): Observable<Date[]> =>
    this.locations
      .getLocation(locationID)
      .pipe(
        map(({ orderAheadDays, utcOffset }) =>
          Array.from({ length: orderAheadDays }, (_, days) => startOfDay(days, Number(utcOffset))),
        ),
      );

  readonly getAvailableOrderTimes = (locationID: string, orderID: string, day: Date): Observable<Date[]> =>
    this.locations.getLocation(locationID).pipe(
      switchMap((location) => {
        const utcOffset = Number(location.utcOffset);
        return this.api
          .getAvailableTimeWantedTimes(locationID, orderID, atRestaurant(day, utcOffset), utcOffset)
          .pipe(
            map(({ times }) => times?.map(({ time }) => getDateFromOLODateString(time, utcOffset)) ?? []),
          );
      }),
    );
}

/** The moment when the restaurant's calendar and clock show what this device's show at the given one. */
function atRestaurant(time: Date, utcOffset: number): Date {
  return getDateFromOLODateString(new DateTime(time).toVendorText(), utcOffset);
}

/** The restaurant's midnight, unless it falls on the day before for this device, which would name the wrong day. */
function startOfDay(daysAhead: number, utcOffset: number): Date {
  const midnight = new Date();
  midnight.setHours(0, 0, 0, 0);
  midnight.setDate(midnight.getDate() + daysAhead);
  const there = atRestaurant(midnight, utcOffset);
  return there < midnight ? midnight : there;
}
