import { AddressSearchResult } from '@app/integrations/records/address-search-result';
import { DeliveryAddress } from '@app/integrations/records/delivery-address';
import { Location } from '@app/integrations/records/location';

/** What a guest who wants a delivery has told. */
export interface DeliveryEntry {
  address: AddressSearchResult | null;
  /** Suite, apartment and the like. */
  secondAddress: string;
  /** For the driver. */
  instructions: string;
  /** The restaurant that the guest picked. */
  location?: Location;
}

export function toDeliveryAddress({ address, secondAddress, instructions }: DeliveryEntry): DeliveryAddress {
  const { address1, city, state, zipCode, latitude, longitude } = address?.addressComponents ?? {};
  return {
    address1: address1 ?? '',
    address2: secondAddress,
    city: city ?? '',
    state: state ?? null,
    zipCode: zipCode ?? '',
    latitude: latitude ?? null,
    longitude: longitude ?? null,
    specialInstructions: instructions,
  };
}
