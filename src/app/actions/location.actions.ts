/*
 * Messages that ask the NGXS store to change the location slice. A caller dispatches an instance,
 * and NGXS picks the handlers by the static `type` string, so two actions with the same string
 * would run each other's handlers. The constructor arguments travel to the handler as properties,
 * and nothing here checks or converts them.
 */
import { AddressSearchResult } from '@app/records/address-search-result';
import { Coordinates } from '@app/records/coordinates';
import { DeliveryAddress } from '@app/records/delivery-address';
import { Address, Location } from '@app/records/location';
import { SavedAddress } from '@app/records/saved-address';

/**
 * Null is a valid argument, like the value that `selectedLocation` has in `locationDefaults`.
 */
export class SetLocation {
  static readonly type = '[Location] Set Location';
  constructor(readonly location: Location | null) {}
}

export class SetLocationByID {
  static readonly type = '[Location] Set Location by ID';
  constructor(readonly locationID: string) {}
}

export class SetLocationBySlug {
  static readonly type = '[Location] Set Location by Slug';
  constructor(readonly locationSlug: string) {}
}

export class SetDeliveryAddress {
  static readonly type = '[Location] Set Delivery Address';
  constructor(readonly address: DeliveryAddress | null) {}
}

export class SetPickupLocations {
  static readonly type = '[Location] Set Pickup Locations';
  constructor(readonly coordinates: Coordinates) {}
}

export class SetDeliveryLocations {
  static readonly type = '[Location] Set Delivery Locations';
  constructor(
    readonly coordinates: Coordinates,
    readonly milesRadius: number,
    readonly address: DeliveryAddress,
    /** This restaurant is asked also if it isn't among the nearest. */
    readonly preferredID?: string,
  ) {}
}

export class SetStaticLocations {
  static readonly type = '[Location] Set Static Locations';
}

export class SetUserCoordinates {
  /**
   * The text says Location where the class says Coordinates, so look for this wording in an action
   * log.
   */
  static readonly type = '[Location] Set User Location';
  constructor(readonly coordinates: Coordinates) {}
}

export class SetUserAddress {
  static readonly type = '[Location] Set User Address';
  constructor(readonly address: Address) {}
}

export class SetUserSavedAddress {
  static readonly type = '[Location] Set User Saved Address';
  /**
   * `readonly` covers the property, not the array behind it, which is the one the caller passed.
   */
  constructor(readonly savedAddress: SavedAddress[]) {}
}

export class SetAllPickupLocations {
  static readonly type = '[Location] Set All Pickup Locations';
}

export class SetAddressSearch {
  static readonly type = '[Location] Set Address Search';
  constructor(readonly addressSearch: AddressSearchResult | null) {}
}
