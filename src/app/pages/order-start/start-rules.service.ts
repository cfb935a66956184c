import { Injectable, inject } from '@angular/core';
import { isAtRestaurant } from '@app/core/mode/at-restaurant';
import { ModeService } from '@app/core/mode/mode.service';
import { HandoffType, isSent } from '@app/records/handoff-type';
import { handoffsOf, isOnlyDelivered, isOnlyServed } from '@app/records/handoffs';
import { Location } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';
import { LeavingGroupService } from './leaving-group.service';

/** What an order at a restaurant has to begin with. */
@Injectable({ providedIn: 'root' })
export class StartRulesService {
  private readonly store = inject(AppStore);
  private readonly mode = inject(ModeService);
  private readonly leaving = inject(LeavingGroupService);

  /** At a kiosk or a table it is already known where the guest eats. In a friend's group order the host decides. */
  get isSettled(): boolean {
    return isAtRestaurant(this.mode.mode) || !!this.leaving.joined;
  }

  /** Whether an order at this restaurant has to wait until the guest has said where it goes. */
  lacksAddress(restaurant: Location): boolean {
    if (this.isSettled || !this.isOnlyDelivered(restaurant)) return false;
    const { order } = this.store.snapshot.order;
    if (!order) return true;
    if (order.handoffType === HandoffType.dineIn) return !this.isHere(restaurant);
    return !isSent(order.handoffType) || !order.deliveryAddress;
  }

  /** Guests can't come for their orders at this restaurant. */
  isOnlyDelivered(restaurant: Location): boolean {
    return isOnlyDelivered(restaurant, this.store.snapshot.app.vendorSetup);
  }

  /** Guests can only eat at this restaurant. */
  isOnlyServed(restaurant: Location): boolean {
    return isOnlyServed(restaurant, this.store.snapshot.app.vendorSetup);
  }

  /** The brand has switched off deliveries, and this restaurant offers nothing else. */
  isSwitchedOff(restaurant: Location): boolean {
    const { vendorSetup } = this.store.snapshot.app;
    const isDeliveryOff = vendorSetup?.delivery_provider === 'none';
    return !this.isSettled && isDeliveryOff && !handoffsOf(restaurant, vendorSetup).length;
  }

  /** The current order is from this restaurant. */
  isHere({ locationID }: Location): boolean {
    return this.store.snapshot.order.order?.location.locationID === locationID;
  }
}
