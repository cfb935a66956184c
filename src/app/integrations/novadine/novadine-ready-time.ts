import { currentTime } from '@app/core/time/current-time';
import { TimeFrame } from '@app/records/location';
import { NovadineStore } from './novadine-store-records';
import { dayMinutes, openingsFrom, startOfDay } from './novadine-time';

const minute = 60_000;
const day = dayMinutes * minute;

export function isOpenDuring(store: NovadineStore, time: Date): boolean {
  return openingsAround(time, store).some(({ start, end }) => start <= time && time < end);
}

/** If the restaurant was to open or close after its record was read, its hours decide. */
export function isOpenNow(store: NovadineStore): boolean {
  const now = currentTime();
  // The answer was on its way for a moment, and the vendor's clock may be some seconds behind.
  const asked = new Date((store.readAt ?? now).getTime() - 10_000);
  const isOutdated = openingsAround(now, store).some(({ start, end }) =>
    [start, end].some((change) => asked < change && change <= now),
  );
  return isOutdated ? isOpenDuring(store, now) : store.is_open;
}

/** The time at which an order that is sent now can be ready, or the first one after the restaurant opens. */
export function getASAPReadyTime(store: NovadineStore, serviceTypeID: number): Date {
  const now = currentTime();
  const service = store.services.find(({ service_type_id }) => service_type_id === serviceTypeID);
  const next = openingsFrom(now, 7, store.hours, store.timezone_offset_mins).find(
    ({ start }) => start >= now,
  );
  const base = isOpenDuring(store, now) || !next ? now : next.start;
  return new Date(base.getTime() + ((service?.lead_time ?? 0) + 10) * minute);
}

/** The week ahead. Today is left out once the restaurant has closed, but not before it opens. */
export function readyDays(store: NovadineStore): Date[] {
  const now = currentTime();
  const today = startOfDay(now, store.timezone_offset_mins);
  const isOver = !isOpenNow(store) && (isOpenDuring(store, now) || !readyTimesOn(now, store).length);
  const days = Array.from({ length: 7 }, (_, ahead) => today.addMinutes(ahead * dayMinutes).instant);
  return days.slice(isOver ? 1 : 0);
}

/** Every quarter of an hour of this day at which an order can be ready. */
export function readyTimesOn(date: Date, store: NovadineStore): Date[] {
  const halfAnHour = 30 * minute;
  const openings = openingsAround(date, store);
  const midnight = startOfDay(date, store.timezone_offset_mins);
  return Array.from({ length: 95 }, (_, step) => midnight.addMinutes((step + 1) * 15).instant).filter(
    (slot) =>
      slot.getTime() > currentTime().getTime() + halfAnHour &&
      openings.some(
        ({ start, end }) =>
          slot.getTime() > start.getTime() + halfAnHour && slot.getTime() < end.getTime() - halfAnHour,
      ),
  );
}

/** From the day before, whose opening may end after midnight, to the day after. */
function openingsAround(date: Date, { hours, timezone_offset_mins }: NovadineStore): TimeFrame[] {
  const dayBefore = new Date(date.getTime() - day);
  return openingsFrom(dayBefore, 3, hours, timezone_offset_mins).reduce(joinNext, []);
}

/** A restaurant that never closes has an opening for each day, but no break between them. */
function joinNext(openings: TimeFrame[], next: TimeFrame): TimeFrame[] {
  const last = openings.at(-1);
  return last && next.start.getTime() - last.end.getTime() <= minute
    ? [...openings.slice(0, -1), { start: last.start, end: next.end }]
    : [...openings, next];
}
