/** How the guest receives an order. Don't change the numbers: they are stored and sent to providers. */
export enum HandoffType {
  /** It isn't known yet how the guest wants the order. */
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

/** The guest comes for the order and takes it along. */
export function isFetched(
  handoffType: HandoffType,
): handoffType is HandoffType.pickup | HandoffType.curbside | HandoffType.driveThru {
  return [HandoffType.pickup, HandoffType.curbside, HandoffType.driveThru].includes(handoffType);
}
