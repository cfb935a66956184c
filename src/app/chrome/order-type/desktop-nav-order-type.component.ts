/*
 * Lays the order's place out in a row: a pin, the place's name and a chevron, which gives way to a
 * loader while the chrome is busy. The label, the place and the brand words come from getters of
 * the base class that read the order without a null check, so they must stay inside the branch
 * that tests order().
 */
import { Component } from '@angular/core';
import { TruncatePipe } from '@app/core/pipes/text.pipes';
import { FilterBrandNameFromLocationPipe } from './filter-brand-name-from-location.pipe';
import { NavOrderTypeBaseComponent } from './nav-order-type-base.component';

/**
 * Brand words go before truncating, so the 20 characters are spent on what tells restaurants
 * apart. The title keeps the whole place.
 */
@Component({
  selector: 'app-desktop-nav-order-type',
  imports: [FilterBrandNameFromLocationPipe, TruncatePipe],
  template: `
    <i class="bi bi-geo-alt" aria-hidden="true"></i>
    @if (order()) {
      <span class="visually-hidden">{{ label }}</span>
      <b [title]="place"> {{ place | filterBrandNameFromLocation: brandWords | truncate: 20 }} </b>
    } @else {
      <b>Select a Location</b>
    }
    @if (isBusy()) {
      <span class="ov-btn-mini-loader" role="status" aria-label="Loading"></span>
    } @else {
      <i class="bi bi-chevron-down" aria-hidden="true"></i>
    }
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

    .ov-btn-mini-loader {
      width: 12px;
      height: 12px;
    }
  `,
})
export class DesktopNavOrderTypeComponent extends NavOrderTypeBaseComponent {}
