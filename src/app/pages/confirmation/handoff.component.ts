/*
 * Switches between a pickup view and a delivery view, depending on whether the order's handoff
 * type is sent to the guest. A null order shows a spinner. A sent order waits for the Google Maps
 * flag in the store and shows nothing until it is set, while a pickup doesn't depend on that flag.
 * The parent owns the data and handles the request for directions, which is passed up from the
 * pickup view.
 */
import { Component, inject, input, output } from '@angular/core';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { Delivery } from '@app/records/delivery-status';
import { isSent } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { AppStore } from '@app/actions/app-store';
import { DeliveryComponent } from './tracking/delivery.component';
import { MobileDeliveryComponent } from './tracking/mobile-delivery.component';
import { PickupComponent } from './tracking/pickup.component';

/** Shows where the guest gets the order. */
@Component({
  selector: 'app-handoff',
  imports: [DeliveryComponent, MobileDeliveryComponent, PickupComponent, SpinnerComponent],
  template: `
    @if (order(); as order) {
      @if (!isSent(order.handoffType)) {
        <app-pickup
          [loc]="order.location"
          [handoffType]="order.handoffType"
          [orderCompleted]="isCompleted()"
          (openNav)="openNav.emit()"
        />
      } @else if (app().googleMapsLoaded) {
        @if (isMobile()) {
          <app-mobile-delivery
            [order]="order"
            [trackedDelivery]="trackedDelivery()"
            [vendorSetup]="app().vendorSetup"
          />
        } @else {
          <app-delivery
            [order]="order"
            [trackedDelivery]="trackedDelivery()"
            [vendorSetup]="app().vendorSetup"
          />
        }
      }
    } @else {
      <app-spinner />
    }
  `,
  styles: `
    :host {
      display: block;
      min-height: 160px;
      padding: var(--ov-space-3) var(--ov-space-2) var(--ov-space-2);
    }

    app-spinner {
      margin: var(--ov-space-4) auto;
    }
  `,
})
export class HandoffComponent {
  readonly order = input.required<Order | null>();
  readonly isCompleted = input(false);
  /**
   * Stays undefined when the parent has no tracking data, and is passed on as it is to either
   * delivery view.
   */
  readonly trackedDelivery = input<Delivery>();
  readonly isMobile = input(false);
  /** The guest asks for directions. */
  readonly openNav = output<void>();

  /**
   * A signal of the app state, so the delivery view appears by itself once the maps flag changes.
   */
  protected readonly app = inject(AppStore).selectSignal(({ app }) => app);
  /**
   * Templates can't see imports, so the function is exposed as a member.
   */
  protected readonly isSent = isSent;
}
