/** Amounts are whole cents in here, and dollars on the way to the app. */
export function toDollars(cents: number): number {
  return cents / 100;
}

/** Undoes what floating point did to dollars and cents. */
export function toCents(dollars: number): number {
  return Math.round(dollars * 100);
}
