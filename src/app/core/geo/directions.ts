import { Address } from '@app/records/location';
import { environment } from '@environments/environment';

/** Opens a map with the way from the guest to this address. */
export function openDirections(address: Address): void {
  window.open(directionsTo(address), '_blank', 'noopener=yes');
}

export function directionsTo({ address1, state, zipCode }: Address): string {
  const street = address1.split(/\s+/).map(encodeStrictly).join('+');
  return `${environment.googleMapsSite}/maps/dir/Current+Location/${street}+${state ?? ''}+${zipCode ?? ''}`;
}

/** Encodes as RFC 3986 asks, which reserves more characters than `encodeURIComponent()` does. */
function encodeStrictly(text: string): string {
  return encodeURIComponent(text).replace(/[!'()*]/g, (mark) => `%${mark.charCodeAt(0).toString(16)}`);
}
