import { Directive, computed, inject, input } from '@angular/core';
import { ChromeService } from '@app/chrome/chrome.service';
import { HandoffType, isFetched, isSent } from '@app/records/handoff-type';
import { isOnlyDelivered } from '@app/records/handoffs';
import { Order } from '@app/records/order';
import { AppStore } from '@app/actions/app-store';

const labels: Record<HandoffType, string> = {
  [HandoffType.loading]: 'Picking Up From',
  [HandoffType.pickup]: 'Picking Up From',
  [HandoffType.curbside]: 'Curbside Pickup From',
  [HandoffType.driveThru]: 'Drive Thru Pickup From',
  [HandoffType.delivery]: 'Delivering To',
  [HandoffType.dispatch]: 'Delivering To',
  [HandoffType.dineIn]: 'Dining In At',
};

/** Describes how and where the guest gets the order: at the restaurant, or at the guest's address. */
@Directive()
export abstract class NavOrderTypeBaseComponent {
  readonly order = input.required<Order | null>();

  private readonly chrome = inject(ChromeService);
  protected readonly isBusy = computed(() => this.chrome.isStartingOrder() || this.chrome.awaitsPlaces());
  private readonly app = inject(AppStore).selectSignal(({ app }) => app);

  protected get label(): string {
    const { handoffType, location } = this.order()!;
    // Where nobody picks up, an order that still lacks its address isn't a pickup.
    const lacksAddress = isFetched(handoffType) && isOnlyDelivered(location, this.app().vendorSetup);
    return lacksAddress ? 'Ordering From' : labels[handoffType];
  }

  protected get place(): string {
    const { deliveryAddress, location } = this.order()!;
    return this.isSent ? (deliveryAddress?.address1 ?? '') : location.name;
  }

  /** Words to leave out of the restaurant's name. */
  protected get brandWords(): string[] | null | undefined {
    return this.isSent ? null : this.app().textField?.filter_brand_name_from_location;
  }

  private get isSent(): boolean {
    return isSent(this.order()!.handoffType);
  }
}
