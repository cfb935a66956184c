import { Component, Input, inject } from '@angular/core';
import { TruncatePipe } from '@app/core/pipes/text.pipes';
import { HandoffType, isSent } from '@app/integrations/records/handoff-type';
import { Order } from '@app/integrations/records/order';
import { AppStore } from '@app/store/catalogue/app-store';
import { FilterBrandNameFromLocationPipe } from './filter-brand-name-from-location.pipe';

@Component({
  selector: 'app-mobile-nav-order-type',
  imports: [FilterBrandNameFromLocationPipe, TruncatePipe],
  template: `
    @if (order) {
      <small>{{ labels[order.handoffType] }}</small>
    }
    <span class="place">
      <b>
        @if (!order) {
          Select A Location
        } @else if (isSent(order.handoffType)) {
          {{ order.deliveryAddress?.address1 | truncate: 24 }}
        } @else {
          {{ order.location.name | filterBrandNameFromLocation: filterTags() | truncate: 24 }}
        }
      </b>
      <i class="bi bi-chevron-down" aria-hidden="true"></i>
    </span>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      color: var(--nav-mobile-text-color);
      line-height: 1.25;
    }

    small {
      font-size: 0.6875rem;
      font-weight: 700;
      letter-spacing: 0.04em;
      text-transform: uppercase;
    }

    .place {
      display: flex;
      align-items: center;
      gap: 6px;
      max-width: 100%;
    }

    b {
      overflow: hidden;
      text-decoration: underline;
      text-overflow: ellipsis;
      text-underline-offset: 3px;
      white-space: nowrap;
    }

    i {
      color: var(--nav-mobile-icon-color);
      font-size: 0.75rem;
    }
  `,
})
export class MobileNavOrderTypeComponent {
  @Input({ required: true }) order!: Order | null;

  protected readonly isSent = isSent;
  protected readonly labels: Record<HandoffType, string> = {
    [HandoffType.loading]: 'Picking Up From',
    [HandoffType.pickup]: 'Picking Up From',
    [HandoffType.curbside]: 'Curbside Pickup From',
    [HandoffType.driveThru]: 'Drive Thru Pickup From',
    [HandoffType.delivery]: 'Delivering To',
    [HandoffType.dispatch]: 'Delivering To',
    [HandoffType.dineIn]: 'Dining In At',
  };
  protected readonly filterTags = inject(AppStore).selectSignal(
    ({ app }) => app.textField?.filter_brand_name_from_location,
  );
}
