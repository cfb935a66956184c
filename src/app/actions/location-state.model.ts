import { AddressSearchResult } from '@app/records/address-search-result';
import { Coordinates } from '@app/records/coordinates';
import { DeliveryAddress } from '@app/records/delivery-address';
import { Address, Location } from '@app/records/location';
import { SavedAddress } from '@app/records/saved-address';
import { StateContext } from '@ngxs/store';

export interface LocationStateModel {
  /** The restaurant whose details are shown. */
  selectedLocation: Location | null;
  deliveryAddress: DeliveryAddress | null;
  /** The result of the last search for pickup. */
  pickupLocations: Location[] | null;
  /** The result of the last search for delivery. `canDeliver` says which of them deliver to the address. */
  deliveryLocations: Location[] | null;
  /** Every restaurant that takes orders and isn't hidden. */
  staticLocations: Location[] | null;
  userAddress: Address | null;
  userCoordinates: Coordinates | null;
  userSavedAddress: SavedAddress[] | null;
  /** The last address picked for delivery. */
  addressSearch: AddressSearchResult | null;
}

export const locationDefaults: LocationStateModel = {
  selectedLocation: null,
  deliveryAddress: null,
  pickupLocations: null,
  deliveryLocations: null,
  staticLocations: null,
  userAddress: null,
  userCoordinates: null,
  userSavedAddress: null,
  addressSearch: null,
};

export type LocationContext = StateContext<LocationStateModel>;
