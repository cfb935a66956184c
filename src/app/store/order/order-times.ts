import { Injectable, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { Mode } from '@app/core/mode/settled-mode';
import { OrderService } from '@app/core/providers/order.service';
import { Order } from '@app/integrations/records/order';
import { AppStore } from '@app/store/catalogue/app-store';
import { OrderContext } from '@app/store/catalogue/order-state.model';
import { SetOrderReadyTime } from '@app/store/catalogue/order.actions';
import { latestOnly } from '../latest-only';
import { Observable, catchError, filter, tap } from 'rxjs';
import { CurrentBasket } from './current-basket';

/** When the order can be ready, and when it shall be. */
@Injectable({ providedIn: 'root' })
export class OrderTimes {
  private readonly store = inject(AppStore);
  private readonly basket = inject(CurrentBasket);
  private readonly orderService = inject(OrderService);
  private readonly mode = inject(ModeService);
  private readonly openDay = latestOnly();

  /** When the restaurant can't start at once, its earliest time does. */
  setReadyTime(ctx: OrderContext, readyTime: 'asap' | Date, basket: Order): Observable<unknown> {
    const { orderID, earliestReadyTimestamp } = basket;
    return this.basket.change(ctx, ({ vendor, user: { userID } }) => {
      if (readyTime !== 'asap') return vendor.setTimePreference(orderID, userID, readyTime);
      return vendor.setTimePreferenceToASAP(orderID, userID).pipe(
        catchError((error) => {
          if (!earliestReadyTimestamp) throw error;
          return vendor.setTimePreference(orderID, userID, earliestReadyTimestamp);
        }),
      );
    });
  }

  setAvailableDays(ctx: OrderContext, { location, orderID }: Order): Observable<unknown> {
    return this.orderService
      .ask((vendor) => vendor.getAvailableOrderDays(location.locationID, orderID))
      .pipe(tap((availableOrderDays) => ctx.patchState({ availableOrderDays })));
  }

  setAvailableTimes(ctx: OrderContext, day: Date, basket: Order): Observable<unknown> {
    const { location, orderID } = basket;
    const isLatest = this.openDay(day, orderID);
    return this.orderService
      .ask((vendor) => vendor.getAvailableOrderTimes(location.locationID, orderID, day))
      .pipe(
        filter(isLatest),
        tap((availableOrderTimes) => {
          const readyTime = firstReadyTime(availableOrderTimes, day, basket, this.mode.mode);
          this.store.dispatch(new SetOrderReadyTime(readyTime));
          ctx.patchState({ availableOrderTimes });
        }),
      );
  }
}

/** What is chosen for the guest when a day is opened. */
export function firstReadyTime(slots: Date[], day: Date, basket: Order, mode: Mode): 'asap' | Date {
  const isToday = day.toDateString() === new Date().toDateString();
  if (!slots.length || (isToday && basket.location.isOpen) || mode === 'tableside' || mode === 'kiosk') {
    return 'asap';
  }
  const [first, second = first] = slots;
  return minute(first) === minute(basket.earliestReadyTimestamp) ? second : first;
}

function minute(date: Date | null): number | null {
  return date && Math.floor(date.getTime() / 60_000);
}
