/** Vendors and devices count seconds that nobody has chosen. */
export function isSameMinute(one: Date, other: Date | null): boolean {
  return !!other && Math.floor(one.getTime() / 60_000) === Math.floor(other.getTime() / 60_000);
}
