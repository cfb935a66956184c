/** How far the vendors' clock is ahead of this device's, in milliseconds. */
let ahead = 0;

/**
 * Tells the time by the vendors' clocks, since phones can be hours off. Until a vendor has answered, the device's
 * clock is used.
 */
export function currentTime(): Date {
  return new Date(Date.now() + ahead);
}

/** `date` is the header of that name. Other hosts may hide it from the app. */
export function setCurrentTime(date: string | null): void {
  const difference = Date.parse(date ?? '') - Date.now();
  // The header has no fractions, and the answer was on its way for some time.
  if (!isNaN(difference)) ahead = Math.abs(difference) < 10_000 ? 0 : difference;
}
