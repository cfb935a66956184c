const minimumAge = 13;

/** Midnight of a day written as MMDDYYYY or MM/DD/YYYY. Null when the text isn't complete or there is no such day. */
export function readBirthday(text: string): Date | null {
  const [, month, day, year] = (/^(\d\d)(\d\d)(\d{4})$/.exec(text.replace(/\D/g, '')) ?? []).map(Number);
  const date = new Date(year, month - 1, day);
  // A 31st of April would be the 1st of May.
  return date.getFullYear() === year && date.getMonth() === month - 1 && date.getDate() === day ? date : null;
}

/** Who was born later can't have an account: the day after the 13th birthday is the first one that counts. */
export function latestBirthday(now = new Date()): Date {
  const latest = new Date(now);
  latest.setFullYear(now.getFullYear() - minimumAge);
  // Most years have no 29th of February.
  if (latest.getMonth() !== now.getMonth()) latest.setDate(0);
  latest.setDate(latest.getDate() - 1);
  return latest;
}

export function isOldEnough(birthday: Date, now = new Date()): boolean {
  return birthday <= latestBirthday(now);
}
