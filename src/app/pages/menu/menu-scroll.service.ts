import { Injectable, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { BehaviorSubject, distinctUntilChanged, filter, skip } from 'rxjs';

/**
 * Remembers how far the guest has scrolled the menu and each of its categories. Reset for another order or
 * restaurant.
 */
@Injectable({ providedIn: 'root' })
export class MenuScrollService {
  private readonly tops = new Map<string, BehaviorSubject<number>>();

  constructor() {
    inject(AppStore)
      .select(({ order: { order } }) => order && `${order.orderID}/${order.location.locationID}`)
      .pipe(filter(Boolean), distinctUntilChanged(), skip(1))
      .subscribe(() => this.tops.forEach((top) => top.next(0)));
  }

  /** Without a category, the position of the whole menu. */
  topOf(category = ''): BehaviorSubject<number> {
    const top = this.tops.get(category) ?? new BehaviorSubject(0);
    this.tops.set(category, top);
    return top;
  }
}
