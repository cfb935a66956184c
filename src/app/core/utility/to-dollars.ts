/** Payment vendors want amounts as texts such as "12.30". */
export function toDollars(cents: number): string {
  return (cents / 100).toFixed(2);
}
