/*
 * Stacks the order's label above the place's name, centred, with a chevron or a loader beside the
 * name. Without an order the label is left out and a prompt takes the name's place. Everything
 * about the order comes from the base class, as in the desktop form.
 */
import { Component } from '@angular/core';
import { TruncatePipe } from '@app/core/pipes/text.pipes';
import { FilterBrandNameFromLocationPipe } from './filter-brand-name-from-location.pipe';
import { NavOrderTypeBaseComponent } from './nav-order-type-base.component';

/**
 * The condition sits in front of the pipes, so place and brandWords, which fail on a null order,
 * aren't read without one. The grid column's minimum of 0 lets it get narrower than its text,
 * which the ellipsis needs.
 */
@Component({
  selector: 'app-mobile-nav-order-type',
  imports: [FilterBrandNameFromLocationPipe, TruncatePipe],
  template: `
    @if (order()) {
      <small>{{ label }}</small>
    }
    <span class="place">
      <b>
        {{ order() ? (place | filterBrandNameFromLocation: brandWords | truncate: 24) : 'Select A Location' }}
      </b>
      @if (isBusy()) {
        <span class="ov-btn-mini-loader" role="status" aria-label="Loading"></span>
      } @else {
        <i class="bi bi-chevron-down" aria-hidden="true"></i>
      }
    </span>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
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

    .ov-btn-mini-loader {
      width: 12px;
      height: 12px;
    }
  `,
})
export class MobileNavOrderTypeComponent extends NavOrderTypeBaseComponent {}
