/** Olo's amounts are in dollars. */
export function toDollars(cents: number): number {
  return cents / 100;
}

/** Undoes what floating point did to dollars and cents. */
export function toCents(dollars: number): number {
  return Math.round(dollars * 100);
}
