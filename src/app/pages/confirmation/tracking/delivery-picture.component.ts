import { Component, computed, input } from '@angular/core';
import { TrackingStatus } from './tracking-status';

/** Draws the courier on the way from the restaurant to the guest. */
@Component({
  selector: 'app-delivery-picture',
  templateUrl: './delivery-picture.component.svg',
  styleUrl: './delivery-picture.component.scss',
  host: { 'aria-hidden': 'true' },
})
export class DeliveryPictureComponent {
  readonly tracking = input.required<TrackingStatus>();

  /** The part of the way that the courier has driven; null until one has picked up the order. */
  protected readonly distance = computed(() => {
    const { hasFinishedPrep, hasPickedUp, hasDelivered } = this.tracking();
    return hasDelivered ? 172 : hasPickedUp ? 86 : hasFinishedPrep ? 0 : null;
  });
}
