/*
 * Renames the fields of an address between the shop's form and Olo's, in both directions.
 */
import type { OloDeliveryAddress } from '@app/integrations/olo/olo-basket-records';
import type { Address } from '../../shop/basket';

export function toOloAddress({ street, building, city, zip, instructions }: Address): OloDeliveryAddress {
  return { streetaddress: street, building, city, zipcode: zip, specialinstructions: instructions };
}

export function fromOloAddress(address: OloDeliveryAddress): Address {
  // The default replaces only an undefined street; null would pass through as it is.
  const { streetaddress = '', building, city, zipcode, specialinstructions } = address;
  return { street: streetaddress, building, city, zip: zipcode, instructions: specialinstructions };
}
