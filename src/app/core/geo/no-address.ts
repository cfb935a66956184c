/*
 * An address of which nothing is known: each part is null, not undefined.
 */
import { AddressComponents } from '@app/records/address-search-result';

export const noAddress: AddressComponents = {
  address1: null,
  address2: null,
  city: null,
  state: null,
  zipCode: null,
  latitude: null,
  longitude: null,
};
