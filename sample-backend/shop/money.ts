/** The shop calculates in whole cents, and the app gets dollars. */
export function toDollars(cents: number): number {
  return cents / 100;
}

/** Rounds, because dollars with cents aren't exact as floating-point numbers. */
export function toCents(dollars: number): number {
  return Math.round(dollars * 100);
}
