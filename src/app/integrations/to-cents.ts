/** Most vendors' amounts are in dollars. */
export function toCents(dollars: number): number {
  return Math.round(dollars * 100);
}
