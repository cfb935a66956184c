/** Most vendors send amounts in dollars. */
export function toCents(dollars: number): number {
  return Math.round(dollars * 100);
}
