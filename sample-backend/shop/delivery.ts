/*
 * Tests an address in steps and returns the message of the first that fails. The handoff and the
 * listed roads come before the lookup, so those roads get their own message even if `locate`
 * doesn't find them.
 */
import type { Handoff, Restaurant } from '../brand';
import { milesBetween } from '../distance';
import { locate } from '../geocoder/find-address';
import type { Address } from './basket';
import { couriersRoad, refusedRoads } from './triggers';

/**
 * The reason why the restaurant doesn't deliver to this address, as a message for the guest; null if it does.
 */
export function deliveryProblem(
  restaurant: Restaurant,
  handoff: Handoff,
  { street, city, zip }: Address,
): string | null {
  if (!restaurant.handoffs.includes(handoff)) {
    return `${restaurant.name} doesn't deliver.`;
  }
  const refused = Object.keys(refusedRoads).find((road) => street.includes(road));
  if (refused) {
    return refusedRoads[refused];
  }
  // This holds for "delivery" alone; with "dispatch" the same street goes on to the distance
  // check.
  if (handoff === 'delivery' && street.includes(couriersRoad)) {
    return "Our own drivers can't get to this address.";
  }
  const position = locate(street, city, zip);
  if (!position) {
    return "We can't find this address. Please check it.";
  }
  // An address exactly at the radius is still delivered to.
  return milesBetween(position, restaurant) > restaurant.deliveryRadiusMiles
    ? `This address is too far away from ${restaurant.name}.`
    : null;
}
