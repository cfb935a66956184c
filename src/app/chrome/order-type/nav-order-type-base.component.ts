import { Directive, computed, inject, input } from '@angular/core';
import { ChromeService } from '@app/chrome/chrome.service';
import { HandoffType, isSent } from '@app/records/handoff-type';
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
  private readonly filterTags = inject(AppStore).selectSignal(
    ({ app }) => app.textField?.filter_brand_name_from_location,
  );

  protected get label(): string {
    return labels[this.order()!.handoffType];
  }

  protected get place(): string {
    const { deliveryAddress, location } = this.order()!;
    return this.isSent ? (deliveryAddress?.address1 ?? '') : location.name;
  }

  /** Words to leave out of the restaurant's name. */
  protected get brandWords(): string[] | null | undefined {
    return this.isSent ? null : this.filterTags();
  }

  private get isSent(): boolean {
    return isSent(this.order()!.handoffType);
  }
}
