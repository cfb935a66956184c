import { VendorSetup } from './cms/vendor-setup';
import { HandoffType, isFetched } from './handoff-type';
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

/** The switches with which a brand turns off all orders, pickups or deliveries everywhere. */
type BrandSwitches = Pick<VendorSetup, 'order_provider' | 'pickup_provider' | 'delivery_provider'> | null;

/**
 * The ways to get an order that guests can choose here: the restaurant offers them, and the brand hasn't
 * switched them off. A courier counts as the restaurant's own drivers.
 */
export function handoffsOf(location: Location, brand: BrandSwitches): HandoffType[] {
  if (brand?.order_provider === 'none') return [];
  const isPickedUp = brand?.pickup_provider !== 'none';
  const isDelivered = brand?.delivery_provider !== 'none';
  const offers = {
    [HandoffType.pickup]: isPickedUp && location.supportsPickup,
    [HandoffType.curbside]: isPickedUp && location.supportsCurbside,
    [HandoffType.delivery]: isDelivered && (location.supportsDelivery || location.supportsDispatch),
    [HandoffType.driveThru]: isPickedUp && location.supportsDriveThru,
    [HandoffType.dineIn]: location.supportsTableside,
  };
  return handoffs.filter((handoffType) => offers[handoffType]);
}

/** Guests can't come for their orders here, so an order begins with the address to which it goes. */
export function isOnlyDelivered(location: Location, brand: BrandSwitches): boolean {
  const isDelivered = brand?.order_provider !== 'none' && brand?.delivery_provider !== 'none';
  return isDelivered && !handoffsOf(location, brand).some(isFetched);
}

/** Guests can only eat here. */
export function isOnlyServed(location: Location, brand: BrandSwitches): boolean {
  const offered = handoffsOf(location, brand);
  return offered.length === 1 && offered[0] === HandoffType.dineIn;
}

const handoffs = [
  HandoffType.pickup,
  HandoffType.curbside,
  HandoffType.delivery,
  HandoffType.driveThru,
  HandoffType.dineIn,
] as const;
