/** How the guest receives an order. The number is what is stored and exchanged with providers. */
export enum HandoffType {
  /** Not settled yet. */
  loading = -1,
  pickup = 0,
  curbside = 1,
  delivery = 2,
  dispatch = 3,
  driveThru = 4,
  dineIn = 5,
}
