/** Ignores the seconds, which vendors and devices add although nobody has chosen them. */
export function isSameMinute(one: Date, other: Date | null): boolean {
  return !!other && Math.floor(one.getTime() / 60_000) === Math.floor(other.getTime() / 60_000);
}
