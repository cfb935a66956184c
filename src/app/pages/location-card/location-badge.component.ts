/*
 * Picks one of three labels from two flags of the restaurant. Being open comes first, so Preorder
 * appears only while it is closed but takes orders ahead, and Closed only if neither holds.
 */
import { Component, input } from '@angular/core';
import { Location } from '@app/records/location';

/** Shows whether the restaurant takes orders now, later or not at all. */
@Component({
  selector: 'app-location-badge',
  template: `
    @if (location().isOpen) {
      <span class="open">Open</span>
    } @else if (location().supportsAdvancedOrders) {
      <span class="preorder">Preorder</span>
    } @else {
      <span class="closed">Closed</span>
    }
  `,
  styles: `
    span {
      padding: 2px 8px;
      border-radius: 50rem;
      font-size: 0.75rem;
      font-weight: 700;
      text-transform: uppercase;
    }

    .open {
      background: var(--ion-color-success);
      color: var(--ion-color-success-contrast);
    }

    .preorder {
      background: var(--ion-color-tertiary);
      color: var(--ion-color-tertiary-contrast);
    }

    .closed {
      background: var(--ov-danger-text);
      color: var(--ion-background-color);
    }
  `,
})
export class LocationBadgeComponent {
  /**
   * The flags are used as they come and no hours are compared here, so the badge changes only with
   * a new record.
   */
  readonly location = input.required<Location>();
}
