/** Most vendors send amounts in dollars, and some leave out those that are 0. */
export function toCents(dollars: number | null | undefined): number {
  return Math.round((dollars ?? 0) * 100);
}
