import { Location } from '@app/records/location';

/** Guests can pick up their orders here, in one way or another. */
export function isCollected({ supportsPickup, supportsCurbside, supportsDriveThru }: Location): boolean {
  return supportsPickup || supportsCurbside || supportsDriveThru;
}
