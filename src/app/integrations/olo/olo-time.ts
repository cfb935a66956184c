/** Olo writes times as "20261224 17:30" on the restaurant's clock, which is `utcOffset` hours off UTC. */

const minute = 60_000;

export function getDateFromOLODateString(text: string, utcOffset: number): Date {
  const wallClock = text.replace(/^(\d{4})(\d\d)(\d\d) (\d\d:\d\d)$/, '$1-$2-$3T$4Z');
  return new Date(Date.parse(wallClock) - toMilliseconds(utcOffset));
}

export function toOLODateString(date: Date, utcOffset: number): string {
  return toWallClock(date, utcOffset).toISOString().slice(0, 16).replaceAll('-', '').replace('T', ' ');
}

export function toClockParts(date: Date, utcOffset: number) {
  const wallClock = toWallClock(date, utcOffset);
  return {
    year: wallClock.getUTCFullYear(),
    month: wallClock.getUTCMonth() + 1,
    day: wallClock.getUTCDate(),
    hour: wallClock.getUTCHours(),
    minute: wallClock.getUTCMinutes(),
  };
}

/** The date's whole day at the restaurant, or what is left of it in five minutes. */
export function getRestOfDay(date: Date, utcOffset: number) {
  const [day] = toOLODateString(date, utcOffset).split(' ');
  const midnight = `${day} 00:00`;
  const now = new Date();
  const isAhead = midnight > toOLODateString(now, utcOffset);
  return {
    starttime: isAhead ? midnight : toOLODateString(new Date(now.getTime() + 5 * minute), utcOffset),
    endtime: `${day} 23:59`,
  };
}

/** A date whose UTC fields are what the restaurant's calendar and clock show. */
function toWallClock(date: Date, utcOffset: number): Date {
  return new Date(date.getTime() + toMilliseconds(utcOffset));
}

/** Offsets too large for hours are minutes. */
function toMilliseconds(utcOffset: number): number {
  return utcOffset * minute * (Math.abs(utcOffset) < 16 ? 60 : 1);
}
