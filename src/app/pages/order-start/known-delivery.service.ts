import { Injectable, inject } from '@angular/core';
import { AddressSearchResult } from '@app/records/address-search-result';
import { DeliveryAddress, destinationOf } from '@app/records/delivery-address';
import { isFriend } from '@app/records/group-order';
import { AppStore } from '@app/actions/app-store';
import { SetAddressSearch } from '@app/actions/location.actions';
import { CurrentMember } from '@app/store/user/current-member';
import { toDeliveryAddress } from './delivery-entry';

/**
 * Knows where the order goes, also after it has become a pickup: that of a guest until it is placed, and a member's
 * until the sign-out. A friend isn't told how to get to the host of a group order.
 */
@Injectable({ providedIn: 'root' })
export class KnownDeliveryService {
  private readonly store = inject(AppStore);
  address: DeliveryAddress | null = null;

  constructor() {
    this.store
      // As a text, since every answer of the vendor has a new record of the same address.
      .select(({ order: { order } }) => order && JSON.stringify([order.orderID, order.deliveryAddress]))
      .subscribe(() => this.follow());
    inject(CurrentMember).gone$.subscribe(() => (this.address = null));
  }

  /** What the driver has been told about this street. */
  detailsFor(address: AddressSearchResult): Partial<DeliveryAddress> {
    const { address: known } = this;
    if (!known) return {};
    const chosen = toDeliveryAddress({ address, secondAddress: known.address2, instructions: '' });
    return destinationOf(known) === destinationOf(chosen) ? known : {};
  }

  private follow(): void {
    const { order, location, user } = this.store.snapshot;
    const isOver = !order.order && user.user?.isGuest !== false;
    if (isOver || isFriend(order.groupOrder)) this.address = null;
    else if (order.order?.deliveryAddress) {
      this.address = order.order.deliveryAddress;
      // The order goes elsewhere now, for example after a reorder.
      const { addressSearch } = location;
      if (addressSearch && this.detailsFor(addressSearch) !== this.address) {
        this.store.dispatch(new SetAddressSearch(null));
      }
    }
  }
}
