import { DatePipe } from '@angular/common';
import { Component, computed, input, output } from '@angular/core';
import { PhonePipe } from '@app/core/pipes/text.pipes';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { Delivery } from '@app/records/delivery-status';
import { DeliveryPictureComponent } from './delivery-picture.component';
import { TrackingStatus } from './tracking-status';

/** Shows the steps of a delivery. */
@Component({
  selector: 'app-delivery-tracker',
  imports: [DatePipe, DeliveryPictureComponent, PhonePipe, SpinnerComponent],
  templateUrl: './delivery-tracker.component.html',
  styleUrl: './delivery-tracker.component.scss',
})
export class DeliveryTrackerComponent {
  readonly tracking = input.required<TrackingStatus>();
  /** The courier's status; undefined until the first answer. */
  readonly delivery = input<Delivery>();
  readonly isMobile = input(false);
  readonly isRefreshing = input(false);
  readonly lastRefresh = input.required<Date>();
  readonly refreshClick = output<void>();

  protected readonly steps = computed(() => {
    const { hasConfirmed, hasFinishedPrep, hasPickedUp, hasDelivered } = this.tracking();
    return [
      {
        title: 'Order Received',
        text: 'We have your order in our system.',
        isCompleted: hasConfirmed,
        isInProgress: !hasConfirmed,
      },
      {
        title: 'Order Pickup',
        text: 'Your order is ready for the driver to pick up.',
        isCompleted: hasPickedUp,
        isInProgress: hasFinishedPrep && !hasPickedUp,
      },
      {
        title: 'Out for Delivery',
        text: 'Your order is on its way.',
        isCompleted: hasDelivered,
        isInProgress: hasPickedUp && !hasDelivered,
      },
    ];
  });
}
