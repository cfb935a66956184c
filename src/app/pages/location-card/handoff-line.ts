import { VendorSetup } from '@app/records/cms/vendor-setup';
import { HandoffType } from '@app/records/handoff-type';
import { handoffNames, handoffsOf } from '@app/records/handoffs';
import { Location } from '@app/records/location';

const leftOutInBrief = [HandoffType.driveThru, HandoffType.dineIn];

/** A text such as "Offers Pickup, Curbside & Dine-In". The brief one leaves out drive-thru and dine-in. */
export function handoffLine(location: Location, brand: VendorSetup | null, isBrief: boolean): string {
  const names = handoffsOf(location, brand)
    .filter((handoffType) => !isBrief || !leftOutInBrief.includes(handoffType))
    .map((handoffType) => handoffNames[handoffType].replace(' ', '-'));
  if (location.cateringLink) names.push('Catering');
  return 'Offers ' + [...names.slice(0, -2), names.slice(-2).join(' & ')].join(', ');
}
