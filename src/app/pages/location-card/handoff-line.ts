import { VendorSetup } from '@app/records/cms/vendor-setup';
import { HandoffType } from '@app/records/handoff-type';
import { handoffNames, handoffsOf } from '@app/records/handoffs';
import { Location } from '@app/records/location';

const leftOutInBrief = [HandoffType.driveThru, HandoffType.dineIn];

/**
 * A text such as "Offers Pickup, Curbside & Dine-In". The brief one leaves out drive-thru and dine-in, unless
 * there is nothing else.
 */
export function handoffLine(location: Location, brand: VendorSetup | null, isBrief: boolean): string {
  const offered = handoffsOf(location, brand);
  const main = offered.filter((handoffType) => !leftOutInBrief.includes(handoffType));
  const shown = isBrief && main.length ? main : offered;
  const names = shown.map((handoffType) => handoffNames[handoffType].replace(' ', '-'));
  if (location.cateringLink) names.push('Catering');
  if (!names.length) return location.isLive ? 'Takes no online orders' : '';
  return 'Offers ' + [...names.slice(0, -2), names.slice(-2).join(' & ')].join(', ');
}
