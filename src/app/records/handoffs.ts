import { HandoffType } from './handoff-type';
import { Location } from './location';

/** The names that guests read. */
export const handoffNames: Record<HandoffType, string> = {
  [HandoffType.loading]: 'Pickup',
  [HandoffType.pickup]: 'Pickup',
  [HandoffType.curbside]: 'Curbside',
  [HandoffType.delivery]: 'Delivery',
  [HandoffType.dispatch]: 'Delivery',
  [HandoffType.driveThru]: 'Drive-Thru',
  [HandoffType.dineIn]: 'Dine In',
};

/** The ways to get an order from the restaurant. A courier counts as the restaurant's own drivers. */
export function handoffsOf(location: Location): HandoffType[] {
  const offers = {
    [HandoffType.pickup]: location.supportsPickup,
    [HandoffType.curbside]: location.supportsCurbside,
    [HandoffType.delivery]: location.supportsDelivery || location.supportsDispatch,
    [HandoffType.driveThru]: location.supportsDriveThru,
    [HandoffType.dineIn]: location.supportsTableside,
  };
  return handoffs.filter((handoffType) => offers[handoffType]);
}

const handoffs = [
  HandoffType.pickup,
  HandoffType.curbside,
  HandoffType.delivery,
  HandoffType.driveThru,
  HandoffType.dineIn,
] as const;
