import { Location } from '@app/integrations/records/location';

/** Guests can fetch their orders, in one way or another. */
export function isCollected({ supportsPickup, supportsCurbside, supportsDriveThru }: Location): boolean {
  return supportsPickup || supportsCurbside || supportsDriveThru;
}
