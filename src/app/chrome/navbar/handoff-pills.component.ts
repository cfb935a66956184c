/*
 * Offers the handoff types of the order's restaurant and changes the order to the one chosen. The
 * getters derive the pills from the order and the vendor setup each time the template reads them,
 * so they hold no copy that could go stale. Both pickUp and select end in a SetHandoffType
 * dispatch, unless there is nothing to pick up; then the guest is sent to the pickup locations.
 * The loading signal spans the dispatch and sets a class on the host.
 */
import { Component, inject, input, output, signal } from '@angular/core';
import { ChromeService } from '@app/chrome/chrome.service';
import { HeaderDropdownDirective } from '@app/chrome/header-dropdown.directive';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { openUrl } from '@app/core/navigation/open-url';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { HandoffType, isFetched, isSent } from '@app/records/handoff-type';
import { handoffNames, handoffsOf } from '@app/records/handoffs';
import { slugOf } from '@app/records/location';
import { Order } from '@app/records/order';
import { AppStore } from '@app/actions/app-store';
import { SetHandoffType } from '@app/actions/order.actions';
import {
  NgbDropdown,
  NgbDropdownButtonItem,
  NgbDropdownItem,
  NgbDropdownMenu,
  NgbDropdownToggle,
} from '@ng-bootstrap/ng-bootstrap/dropdown';

/** Switches the order between delivery and pickup, or starts one that way. */
@Component({
  selector: 'app-handoff-pills',
  imports: [
    HeaderDropdownDirective,
    NgbDropdown,
    NgbDropdownButtonItem,
    NgbDropdownItem,
    NgbDropdownMenu,
    NgbDropdownToggle,
  ],
  templateUrl: './handoff-pills.component.html',
  styleUrl: './handoff-pills.component.scss',
  host: { '[class.loading]': 'deliveryToggleLoading()', '[class.waiting]': 'isStarting()' },
})
export class HandoffPillsComponent {
  readonly order = input.required<Order | null>();
  readonly startDeliveryOrder = output<void>();

  private readonly store = inject(AppStore);
  private readonly toast = inject(ToastService);
  protected readonly navigation = inject(NavigationService);
  protected readonly url = openUrl();
  protected readonly isStarting = inject(ChromeService).isStartingOrder;
  protected readonly vendors = this.store.selectSignal(({ app }) => app.vendorSetup);

  protected readonly deliveryToggleLoading = signal(false);
  protected readonly isSent = isSent;
  protected readonly names = handoffNames;

  /** The ways of picking up that the order's restaurant offers. */
  protected get choices(): HandoffType[] {
    return this.handoffs.filter(isFetched);
  }

  /**
   * The name for the pickup pill. A curbside order gives the curbside name, while a delivery order
   * falls back to the general pickup name, so that the two pills don't both say delivery. Read it
   * only while there is an order.
   */
  protected get label(): string {
    const { handoffType } = this.order()!;
    return handoffNames[isSent(handoffType) ? HandoffType.pickup : handoffType];
  }

  /**
   * Dine-in is not counted: delivery with pickup gives true, delivery with dine-in gives false.
   */
  protected get hasSeveralHandoffs(): boolean {
    return this.handoffs.filter((handoffType) => handoffType !== HandoffType.dineIn).length > 1;
  }

  /**
   * The order must not be null here, which also binds the getters that build on this one and
   * pickUp.
   */
  private get handoffs(): HandoffType[] {
    return handoffsOf(this.order()!.location, this.vendors());
  }

  /** Switches to pickup. If the restaurant only delivers, the guest chooses another one. */
  protected pickUp(): void {
    const [choice] = this.choices;
    // Compared with undefined because a plain truth test would also turn down a handoff type whose
    // value is 0. The first pickup type in the order of handoffsOf wins.
    if (choice !== undefined) this.select(choice);
    else this.navigation.navigateToPickupLocationsPage(true);
  }

  protected select(handoffType: HandoffType): void {
    // Set before the dispatch, so that even an immediate answer finds it on and can turn it off.
    // Both callbacks have to reset it, or the pills would stay in their loading state.
    this.deliveryToggleLoading.set(true);
    this.store.dispatch(new SetHandoffType(handoffType)).subscribe({
      next: ({ order }) => {
        this.deliveryToggleLoading.set(false);
        // The menu needn't ask any more.
        remembered.isAskedHowToOrder.clear();
        // After a sign-out there is no order any more.
        if (order.order) this.navigation.navigateToMenuPage(slugOf(order.order.location));
      },
      // There is no navigation here and the remembered question is kept, so the guest stays on the
      // page and only sees the reason.
      error: (failure) => {
        this.deliveryToggleLoading.set(false);
        this.toast.danger(failureText(failure));
      },
    });
  }
}
