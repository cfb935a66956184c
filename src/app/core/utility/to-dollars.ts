/** "12.30", as payment vendors want amounts. */
export function toDollars(cents: number): string {
  return (cents / 100).toFixed(2);
}
