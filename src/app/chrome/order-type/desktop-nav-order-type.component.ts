import { isSent } from '@app/integrations/records/handoff-type';
import { Component, Input, inject } from '@angular/core';
import { TruncatePipe } from '@app/core/pipes/text.pipes';
import { Order } from '@app/integrations/records/order';
import { AppStore } from '@app/store/catalogue/app-store';
import { FilterBrandNameFromLocationPipe } from './filter-brand-name-from-location.pipe';

@Component({
  selector: 'app-desktop-nav-order-type',
  imports: [FilterBrandNameFromLocationPipe, TruncatePipe],
  template: `
    <i class="bi bi-geo-alt" aria-hidden="true"></i>
    @if (!order) {
      <b>Select a Location</b>
    } @else if (isSent(order.handoffType)) {
      <b [attr.title]="order.deliveryAddress?.address1">{{
        order.deliveryAddress?.address1 | truncate: 20
      }}</b>
    } @else {
      <b [attr.title]="order.location.name">
        {{ order.location.name | filterBrandNameFromLocation: filterTags() | truncate: 20 }}
      </b>
    }
    <i class="bi bi-chevron-down" aria-hidden="true"></i>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--ov-space-1);
    }

    b {
      overflow: hidden;
      color: var(--nav-text-color);
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    i {
      color: var(--nav-icon-color);
    }

    .bi-chevron-down {
      font-size: 0.75rem;
    }
  `,
})
export class DesktopNavOrderTypeComponent {
  @Input({ required: true }) order!: Order | null;

  protected readonly isSent = isSent;
  protected readonly filterTags = inject(AppStore).selectSignal(
    ({ app }) => app.textField?.filter_brand_name_from_location,
  );
}
