/*
 * Builds the line of handoffs for a card, in the fixed order of the table below.
 */
import { Location } from '@app/integrations/records/location';

/** "Offers Pickup, Curbside & Delivery". The brief line leaves out drive-thrus and dining rooms. */
export function handoffLine(location: Location, isBrief: boolean): string {
  const handoffs: [name: string, isOffered: boolean | undefined][] = [
    ['Pickup', location.supportsPickup],
    ['Curbside', location.supportsCurbside],
    ['Delivery', location.supportsDispatch || location.supportsDelivery],
    ['Drive-Thru', !isBrief && location.supportsDriveThru],
    ['Dine-In', !isBrief && location.supportsTableside],
    ['Catering', !!location.cateringLink],
  ];
  const names = handoffs.filter(([, isOffered]) => isOffered).map(([name]) => name);
  // Pickup, Curbside and Delivery split into "Pickup" and "Curbside & Delivery", which the comma
  // then joins. A single name stands alone.
  return 'Offers ' + [...names.slice(0, -2), names.slice(-2).join(' & ')].join(', ');
}
