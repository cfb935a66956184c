import { Address } from '@app/integrations/records/location';
import { environment } from '@environments/environment';

/** Shows the guest the way there from where they are. */
export function openDirections(address: Address): void {
  window.open(directionsTo(address), '_blank', 'noopener=yes');
}

export function directionsTo({ address1, state, zipCode }: Address): string {
  const street = address1.split(/\s+/).map(encodeStrictly).join('+');
  return `${environment.googleMapsSite}/maps/dir/Current+Location/${street}+${state ?? ''}+${zipCode ?? ''}`;
}

/** As RFC 3986 wants it, which reserves more than browsers do. */
function encodeStrictly(text: string): string {
  return encodeURIComponent(text).replace(/[!'()*]/g, (mark) => `%${mark.charCodeAt(0).toString(16)}`);
}
