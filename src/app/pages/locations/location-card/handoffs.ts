/*
 * Turns the support flags of a restaurant into a list of choices with their names.
 */
import { HandoffType } from '@app/integrations/records/handoff-type';
import { Location } from '@app/integrations/records/location';

export interface Handoff {
  handoffType: HandoffType;
  name: string;
}

/** The ways to get an order from the restaurant. */
export function handoffsOf(location: Location): Handoff[] {
  const { supportsPickup, supportsCurbside, supportsDriveThru, supportsTableside } = location;
  const isDelivered = location.supportsDelivery || location.supportsDispatch;
  // The order here is the order of the result, and no offered handoff gives an empty list. At run
  // time the objects still carry isOffered, which the Handoff type hides.
  return [
    { handoffType: HandoffType.pickup, name: 'Pickup', isOffered: supportsPickup },
    { handoffType: HandoffType.curbside, name: 'Curbside', isOffered: supportsCurbside },
    { handoffType: HandoffType.delivery, name: 'Delivery', isOffered: isDelivered },
    { handoffType: HandoffType.driveThru, name: 'Drive-Thru', isOffered: supportsDriveThru },
    { handoffType: HandoffType.dineIn, name: 'Dine-In', isOffered: supportsTableside },
  ].filter(({ isOffered }) => isOffered);
}
