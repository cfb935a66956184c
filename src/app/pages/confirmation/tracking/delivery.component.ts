import { Component, OnChanges, SimpleChanges, computed, inject, input, signal } from '@angular/core';
import { GeoService } from '@app/core/geo/geo.service';
import { PlaceMapComponent } from '@app/core/geo/place-map.component';
import { getStateCodeFromZip } from '@app/core/utility/state-code';
import { VendorSetup } from '@app/records/cms/vendor-setup';
import { Coordinates } from '@app/records/coordinates';
import { Delivery } from '@app/records/delivery-status';
import { VendorTable } from '@app/core/providers/vendor-table';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { AppStore } from '@app/actions/app-store';
import { CheckDeliveryStatus, SetPreviousOrder } from '@app/actions/order.actions';
import { isCompleted } from '../order-progress';
import { DeliveryTrackerComponent } from './delivery-tracker.component';
import { HandoffInstructionsComponent } from './handoff-instructions.component';
import { readTrackingStatus, untracked } from './tracking-status';

/** Shows the address of a delivery and the courier's progress. */
@Component({
  selector: 'app-delivery',
  imports: [DeliveryTrackerComponent, HandoffInstructionsComponent, PlaceMapComponent],
  templateUrl: './delivery.component.html',
  styleUrls: ['./panel.scss', './delivery.component.scss'],
  host: { '(document:visibilitychange)': 'lookAgain()' },
})
export class DeliveryComponent implements OnChanges {
  private readonly store = inject(AppStore);
  private readonly geo = inject(GeoService);
  private readonly vendors = inject(VendorTable);

  readonly order = input.required<Order>();
  readonly trackedDelivery = input<Delivery>();
  readonly vendorSetup = input.required<VendorSetup | null>();

  protected readonly isMobile: boolean = false;
  protected readonly getState = getStateCodeFromZip;

  protected readonly tracking = signal(untracked);
  protected readonly isRefreshing = signal(false);
  protected readonly lastRefresh = signal(new Date());
  /** The guest's door. Until it is found, the restaurant is shown. */
  protected readonly destination = signal<Coordinates | null>(null);

  protected readonly isTracked = computed(
    () =>
      this.order().handoffType === HandoffType.dispatch &&
      !!this.vendors.factsOf(this.vendorSetup()?.order_provider).tracksCouriers,
  );

  protected get isDelivered(): boolean {
    return this.isTracked() ? this.tracking().hasDelivered : isCompleted(this.order());
  }

  ngOnChanges({ order, trackedDelivery }: SimpleChanges): void {
    if (order && order.previousValue?.orderID !== this.order().orderID) {
      this.updateMap();
      if (this.order().handoffType === HandoffType.dispatch) this.refreshTracking();
    }
    const status = trackedDelivery && this.trackedDelivery()?.status;
    if (status) this.setTrackingStatus(status);
  }

  /** The courier may have arrived since the guest has put the page aside. */
  protected lookAgain(): void {
    if (!document.hidden && this.isTracked()) this.refresh();
  }

  /** Reads the courier's status, and the order, whose status changes with it. */
  protected async refresh(): Promise<void> {
    if (this.isRefreshing()) return;
    await this.refreshTracking();
    await this.store.tryRun(new SetPreviousOrder(this.order().orderID));
  }

  private async refreshTracking(): Promise<void> {
    this.isRefreshing.set(true);
    const isNew = await this.store.tryRun(new CheckDeliveryStatus(this.order().orderID));
    // If there was no answer, the old time shows that nothing is new.
    if (isNew) this.lastRefresh.set(new Date());
    this.isRefreshing.set(false);
  }

  private setTrackingStatus(status: string): void {
    this.tracking.set(readTrackingStatus(status, this.tracking()));
  }

  private async updateMap(): Promise<void> {
    const { deliveryAddress, location, orderID } = this.order();
    this.destination.set(location.address);
    if (!deliveryAddress || this.isTracked()) return;
    const { address1, city, state, zipCode } = deliveryAddress;
    try {
      const { lat, lng } = await this.geo.geocode(
        `${address1}, ${city}, ${state || this.getState(zipCode)} ${zipCode}`,
      );
      if (this.order().orderID === orderID) this.destination.set({ latitude: lat, longitude: lng });
    } catch {
      // The map keeps showing the restaurant.
    }
  }
}
