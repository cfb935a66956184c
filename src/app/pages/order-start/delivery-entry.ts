import { VendorFacts } from '@app/core/providers/vendor';
import { AddressSearchResult } from '@app/records/address-search-result';
import { DeliveryAddress } from '@app/records/delivery-address';
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';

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

/** How long the instructions for the driver may be. Restaurants without a limit name zero. */
export function instructionsLength(vendor: VendorFacts, order: Order | null): number {
  return vendor.deliveryInstructionsLength || order?.location.specialInstructionsMaxLength || 128;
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
