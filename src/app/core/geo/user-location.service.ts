import { Injectable } from '@angular/core';
import { remembered } from '@app/core/storage/remembered';
import { AddressComponents } from '@app/records/address-search-result';
import { DeliveryAddress } from '@app/records/delivery-address';
import { Address, Location } from '@app/records/location';
import { SavedAddress } from '@app/records/saved-address';

/**
 * Knows where the guest orders from: the current address, and those of earlier orders, which stay on the
 * device.
 */
@Injectable({ providedIn: 'root' })
export class UserLocationService {
  private userLocation: AddressComponents | null = null;

  storeUserLocation(address: AddressComponents): void {
    this.userLocation = address;
  }

  getUserLocation(): AddressComponents | null {
    return this.userLocation;
  }

  storeSavedAddress(
    address: DeliveryAddress | Address,
    orderType: SavedAddress['orderType'],
    location: Location,
  ): void {
    const added = {
      address,
      orderType,
      location,
      isFavorite: false,
      lastUsed: new Date(),
      frequency: 1,
      member: remembered.memberInTab.get(),
    };
    remembered.savedAddresses.set(withoutRepetitions([added, ...this.getSavedAddresses()]));
  }

  /** The address used last comes first. */
  getSavedAddresses(): SavedAddress[] {
    return remembered.savedAddresses.get() ?? [];
  }

  getMostRecentLocation(): SavedAddress | undefined {
    return this.getSavedAddresses()[0];
  }
}

const addressFields = ['address1', 'address2', 'city', 'zipCode', 'latitude', 'longitude'] as const;

/**
 * Compares each entry only with the first one of the same street. Members who live together each keep their
 * own, since they don't see each other's.
 */
function withoutRepetitions(entries: SavedAddress[]): SavedAddress[] {
  const kept: SavedAddress[] = [];
  for (const entry of entries) {
    const sameStreet = kept.find(({ address }) => address.address1 === entry.address.address1);
    const isRepeated =
      sameStreet &&
      addressFields.every((field) => sameStreet.address[field] === entry.address[field]) &&
      (entry.orderType === 'pickup' || !entry.member || entry.member === sameStreet.member);
    if (!isRepeated) kept.push(entry);
  }
  const lastUsed = (entry: SavedAddress) => new Date(entry.lastUsed).getTime();
  return kept.sort((one, other) => lastUsed(other) - lastUsed(one));
}
