import { Injectable } from '@angular/core';
import { HandoffType } from '@app/records/handoff-type';
import { TimeFrame } from '@app/records/location';
import { Order } from '@app/records/order';
import { currentTime } from './current-time';
import { DateTime } from './date-time';
import { DateTimeOption, dayChoices, midnight, nextSlot, timeChoices } from './time-choices';

/** The entries of date and time pickers. */
@Injectable({ providedIn: 'root' })
export class DateTimeService {
  /** The checkout sets this to the order that it shows. */
  order: Order | null = null;

  /** The days for which the guest can order. */
  getDates(): DateTimeOption<TimeFrame | null>[] {
    return dayChoices(this.order ? openingPeriods(this.order) : [], currentTime());
  }

  /** The times in one of the periods that `getDates` offers. */
  getTimes(period?: TimeFrame | null): DateTimeOption[] {
    if (!period) return [];
    const isToday = this.isToday(new DateTime(period.start));
    const from = isToday
      ? nextSlot(this.order?.earliestReadyTimestamp ?? currentTime())
      : new DateTime(period.start);
    return timeChoices(from, period.end);
  }

  getTimesToday(): DateTimeOption[] {
    const now = currentTime();
    return timeChoices(nextSlot(now), midnight(now, 1));
  }

  /** The time at which a table's group order closes: the last one that can be chosen today, else midnight. */
  getTablesideDeadline(): string {
    return this.getTimesToday().at(-1)?.value || midnight(currentTime(), 1).toISOString();
  }

  /** The minutes for which a group order can stay open. */
  getGroupOrderTimes(): DateTimeOption[] {
    return [30, 60, 90].map((minutes) => ({ key: `${minutes} minutes`, value: `${minutes}` }));
  }

  isToday(date: DateTime): boolean {
    return date.isSameDay(currentTime());
  }
}

function openingPeriods({ handoffType, location }: Order): TimeFrame[] {
  const periods = {
    [HandoffType.loading]: location.pickupHours,
    [HandoffType.pickup]: location.pickupHours,
    [HandoffType.delivery]: location.deliveryHours,
    [HandoffType.dispatch]: location.dispatchHours,
    [HandoffType.curbside]: location.curbsideHours,
    [HandoffType.dineIn]: location.tablesideHours,
    [HandoffType.driveThru]: location.driveThruHours,
  };
  return periods[handoffType] ?? [];
}
