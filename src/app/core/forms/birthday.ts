const minimumAge = 13;

/**
 * Midnight of a day written as MMDDYYYY or MM/DD/YYYY. Null if the text isn't complete or there is no such
 * day.
 */
export function readBirthday(text: string): Date | null {
  const [, month, day, year] = (/^(\d\d)(\d\d)(\d{4})$/.exec(text.replace(/\D/g, '')) ?? []).map(Number);
  const date = new Date(year, month - 1, day);
  // JavaScript would read the 31st of April as the 1st of May.
  return date.getFullYear() === year && date.getMonth() === month - 1 && date.getDate() === day ? date : null;
}

/**
 * The latest birthday with which a guest may have an account. Guests must be over 13: on the birthday itself
 * they are still too young.
 */
export function latestBirthday(now = new Date()): Date {
  const latest = new Date(now);
  latest.setFullYear(now.getFullYear() - minimumAge);
  // There is a 29th of February only in leap years.
  if (latest.getMonth() !== now.getMonth()) latest.setDate(0);
  latest.setDate(latest.getDate() - 1);
  return latest;
}

export function isOldEnough(birthday: Date, now = new Date()): boolean {
  return birthday <= latestBirthday(now);
}
