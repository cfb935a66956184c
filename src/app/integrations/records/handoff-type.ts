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

/** The restaurant sends the order, with its own drivers or a courier. */
export function isSent(handoffType: HandoffType): handoffType is HandoffType.delivery | HandoffType.dispatch {
  return handoffType === HandoffType.delivery || handoffType === HandoffType.dispatch;
}
