import { DeliveryAddress } from './delivery-address';
import { Address, Location } from './location';

/** A place where the guest has ordered before. It is kept on the device, to start an order there again. */
export interface SavedAddress {
  /** The delivery address, or that of the restaurant for a pickup. */
  address: DeliveryAddress | Address;
  orderType: 'delivery' | 'pickup';
  /** The restaurant as it was at that time. */
  location: Location;
  isFavorite: boolean;
  /** An ISO 8601 text if it was read from the device. */
  lastUsed: Date | string;
  frequency: number;
  /** The name of the member who ordered there (`UserService.isNamed`). Older entries lack it. */
  member?: string | null;
}
