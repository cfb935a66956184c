import { currentTime } from '@app/core/time/current-time';
import { isSameMinute } from '@app/core/time/same-minute';
import { DateTime } from '@app/core/time/date-time';
import { Order } from '@app/records/order';

export interface Choice {
  time: Date;
  isChosen: boolean;
}

/** The number of buttons in a row for this window's width. Times are short, so more of them fit. */
export function columnsOf(what: 'days' | 'times', width: number): number {
  if (width > 1200) return 4;
  return width > (what === 'days' ? 768 : 391) ? 3 : 2;
}

/** Shows all, or as many as there is room for, among them the selected one. */
export function shownChoices(choices: Choice[], isExpanded: boolean, room: number) {
  const chosen = choices.findIndex(({ isChosen }) => isChosen);
  const first = Math.min(chosen < room ? 0 : chosen, choices.length - room);
  return {
    shown: isExpanded || first < 0 ? choices : choices.slice(first, first + room),
    hasMore: choices.length > room,
  };
}

/** The time at which the order is going to be ready, as far as it is known. */
export function readyTimeOf({ isASAP, earliestReadyTimestamp, orderReadyTimestamp }: Order): Date {
  return (isASAP ? earliestReadyTimestamp : orderReadyTimestamp) ?? currentTime();
}

/** "asap", or the chosen time on the restaurant's clock, which can be put forward meanwhile. */
export function chosenTimeOf({ isASAP, orderReadyTimestamp, location }: Order): string {
  if (isASAP || !orderReadyTimestamp) return 'asap';
  return new DateTime(orderReadyTimestamp, location.utcOffset).toVendorText();
}

/** Some vendors turn a chosen time that has passed into "as soon as possible" by themselves. */
export function hasPassed(chosen: Order, now: Order): boolean {
  const time = !chosen.isASAP && now.isASAP && chosen.orderReadyTimestamp;
  return !!time && time <= readyTimeOf(now);
}

/** The order can be ready as soon as possible: the restaurant can start now, and today is shown. */
export function canBeAsap({ location, earliestReadyTimestamp: earliest }: Order, shownDay: Date): boolean {
  if (!location.supportsAsapOrders || !location.isOpen || !earliest) return false;
  const first = new DateTime(earliest, location.utcOffset);
  return first.isSameDay(shownDay) && first.isSameDay(currentTime());
}

/**
 * The times for an order in advance. The earliest one is left out where "ASAP" stands for it. The time for which the
 * order is planned always stays, also just before the restaurant closes, when nothing else is left.
 */
export function plannedTimes(order: Order, times: Date[], shownDay: Date): Date[] {
  const { location, isASAP, earliestReadyTimestamp: earliest, orderReadyTimestamp } = order;
  if (!location.supportsAdvancedOrders) return [];
  const planned = isASAP ? null : orderReadyTimestamp;
  const asap = canBeAsap(order, shownDay) ? earliest : null;
  const others = times.filter((time) => !isSameMinute(time, planned) && !isSameMinute(time, asap));
  if (!planned || !new DateTime(planned, location.utcOffset).isSameDay(shownDay)) return others;
  return [planned, ...others].sort((one, other) => one.getTime() - other.getTime());
}
