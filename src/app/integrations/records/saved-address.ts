import { DeliveryAddress } from './delivery-address';
import { Address, Location } from './location';

/** Where the guest ordered before, kept on the device to start there again. */
export interface SavedAddress {
  /** The delivery address, or the restaurant's own for a pickup. */
  address: DeliveryAddress | Address;
  orderType: 'delivery' | 'pickup';
  /** The restaurant as it was then. */
  location: Location;
  isFavorite: boolean;
  /** ISO 8601 text when read back from the device. */
  lastUsed: Date | string;
  frequency: number;
}
