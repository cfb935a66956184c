import { Injectable, inject } from '@angular/core';
import { isAtRestaurant } from '@app/core/mode/at-restaurant';
import { ModeService } from '@app/core/mode/mode.service';
import { Mode } from '@app/core/mode/settled-mode';
import { currentTime } from '@app/core/time/current-time';
import { isSameMinute } from '@app/core/time/same-minute';
import { isUnanswered } from '@app/core/messages/vendor-failure';
import { DateTime } from '@app/core/time/date-time';
import { Order } from '@app/records/order';
import { AppStore } from '@app/actions/app-store';
import { OrderContext } from '@app/actions/order-state.model';
import { SetAvailableOrderTimes, SetOrderReadyTime } from '@app/actions/order.actions';
import { latestOnly } from '@app/store/latest-only';
import { Observable, catchError, filter, switchMap, tap } from 'rxjs';
import { BasketChanges } from './basket-changes';
import { CurrentBasket } from './current-basket';

/** The times at which the order can be ready, and the one that the guest chooses. */
@Injectable({ providedIn: 'root' })
export class OrderTimes {
  private readonly store = inject(AppStore);
  private readonly basket = inject(CurrentBasket);
  private readonly changes = inject(BasketChanges);
  private readonly mode = inject(ModeService);
  private readonly choose = latestOnly();
  /** The basket and the restaurant to which the listed days and times belong. */
  private listed = '';

  /** If the restaurant can't start now, "as soon as possible" becomes its earliest time. */
  setReadyTime(ctx: OrderContext, action: SetOrderReadyTime): Observable<unknown> {
    const { readyTime } = action;
    this.choose(readyTime);
    return this.changes.make(ctx, action, ({ vendor, user: { userID }, basket }) => {
      const { orderID } = basket;
      if (readyTime !== 'asap') return vendor.setTimePreference(orderID, userID, readyTime);
      return vendor.setTimePreferenceToASAP(orderID, userID).pipe(
        catchError((error) => {
          if (isUnanswered(error)) throw error;
          // The earliest time moves on with the clock, and the basket may have been read long ago.
          return vendor.getCurrentOrder(userID).pipe(
            switchMap((latest) => {
              if (!latest?.earliestReadyTimestamp) throw error;
              return vendor.setTimePreference(orderID, userID, latest.earliestReadyTimestamp);
            }),
          );
        }),
      );
    });
  }

  /** The guest can't choose a day or a time of the last order while this one's are on their way. */
  setAvailableDays(ctx: OrderContext, { location, orderID }: Order): Observable<unknown> {
    const listed = `${orderID} ${location.locationID}`;
    if (listed !== this.listed) ctx.patchState({ availableOrderDays: null, availableOrderTimes: null });
    this.listed = listed;
    return this.basket
      .ask((vendor) => vendor.getAvailableOrderDays(location.locationID, orderID))
      .pipe(
        filter(() => listed === this.listed),
        tap((availableOrderDays) => ctx.patchState({ availableOrderDays })),
      );
  }

  /** Reads a day's times. If the guest chooses another day or a time in the meantime, that choice stays. */
  setAvailableTimes(
    ctx: OrderContext,
    { date: day, keepsTime }: SetAvailableOrderTimes,
    basket: Order,
  ): Observable<unknown> {
    const { location, orderID } = basket;
    const isLatest = this.choose(day, orderID, location.locationID);
    return this.basket
      .ask((vendor) => vendor.getAvailableOrderTimes(location.locationID, orderID, day))
      .pipe(
        filter(isLatest),
        tap((availableOrderTimes) => {
          const { mode } = this.mode;
          if (!keepsTime || !canStay(basket, availableOrderTimes, mode)) {
            const readyTime = firstReadyTime(availableOrderTimes, day, basket, mode);
            this.store.dispatch(new SetOrderReadyTime(readyTime, true));
          }
          ctx.patchState({ availableOrderTimes });
        }),
      );
  }
}

/** The time that is preselected when a day is opened. */
export function firstReadyTime(slots: Date[], day: Date, basket: Order, mode: Mode): 'asap' | Date {
  const { utcOffset, isOpen, supportsAsapOrders, supportsAdvancedOrders } = basket.location;
  const isToday = new DateTime(day, utcOffset).isSameDay(currentTime());
  const canStartNow = isToday && isOpen && supportsAsapOrders;
  if (!slots.length || canStartNow || !supportsAdvancedOrders || isAtRestaurant(mode)) {
    return 'asap';
  }
  const [first, second = first] = slots;
  return isSameMinute(first, basket.earliestReadyTimestamp) ? second : first;
}

/**
 * Tells whether the basket's time is still one of the choices. "As soon as possible" is set again, since some
 * vendors keep the time that this meant before.
 */
function canStay({ isASAP, orderReadyTimestamp, location }: Order, slots: Date[], mode: Mode): boolean {
  // Tables and kiosks, which show no choice, only need a time where nothing is made at once.
  if (isASAP) return isAtRestaurant(mode) && location.supportsAsapOrders;
  return location.supportsAdvancedOrders && slots.some((slot) => isSameMinute(slot, orderReadyTimestamp));
}
