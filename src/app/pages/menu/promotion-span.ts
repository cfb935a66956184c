/** The columns, of twelve, that the tiles leave free in their last row for a promotion; null when there are none. */
export function promotionSpan(tileCount: number, windowWidth = window.innerWidth): number | null {
  if (windowWidth < 992) return 12;
  if (windowWidth < 1200) return tileCount % 2 ? 6 : null;
  return [null, 9, 6, 3][tileCount % 4];
}
