import { AddressSearchResult } from '@app/records/address-search-result';
import { DeliveryAddress } from '@app/records/delivery-address';
import { Location } from '@app/records/location';

/** The guest's entries in a form for a delivery. */
export interface DeliveryEntry {
  address: AddressSearchResult | null;
  /** The suite, apartment or the like. */
  secondAddress: string;
  /** Instructions for the driver. */
  instructions: string;
  /** The restaurant that the guest has chosen. */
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
