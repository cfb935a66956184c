/** The number of columns, of twelve, that are free in the last row of tiles; null if it is full. */
export function promotionSpan(tileCount: number, windowWidth: number): number | null {
  if (windowWidth < 992) return 12;
  if (windowWidth < 1200) return tileCount % 2 ? 6 : null;
  return [null, 9, 6, 3][tileCount % 4];
}
