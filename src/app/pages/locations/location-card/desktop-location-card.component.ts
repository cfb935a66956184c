/*
 * Adapts the shared card for the desktop layout, where the full line of handoffs is shown and the
 * parent learns which restaurant was clicked. The base class supplies the displayed location, the
 * decision on the info button and the check before an order; this class narrows them.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IsNanPipe, StreetAddressPipe } from '@app/core/pipes/text.pipes';
import { Location } from '@app/integrations/records/location';
import { LocationBadgeComponent } from '../location-badge.component';
import { OrderTextPipe } from '../order-text.pipe';
import { LocalTimePipe } from './local-time.pipe';
import { LocationCardBaseComponent } from './location-card-base.component';
import { LocationCardSkeletonComponent } from './location-card-skeleton.component';

@Component({
  selector: 'app-desktop-location-card',
  imports: [
    IsNanPipe,
    LocalTimePipe,
    LocationBadgeComponent,
    LocationCardSkeletonComponent,
    NgTemplateOutlet,
    OrderTextPipe,
    StreetAddressPipe,
  ],
  templateUrl: './location-card.component.html',
  styleUrl: './location-card.component.scss',
})
export class DesktopLocationCardComponent extends LocationCardBaseComponent {
  /**
   * False hides the info button; true still leaves the decision to the base class.
   */
  @Input() showLocationInfoButton = true;
  @Output() readonly orderNowButtonClick = new EventEmitter<Location>();

  protected override readonly isBrief = false;

  protected override get hasInfoButton(): boolean {
    return this.showLocationInfoButton && super.hasInfoButton;
  }

  protected override orderNowButtonClicked(): void {
    const location = this.displayLocation;
    // Without a location, or with one that isn't live, a click does nothing. The constant keeps
    // the restaurant of the click, even if the card shows another by the time orderIfMeant runs
    // the callback.
    if (location?.isLive) this.orderIfMeant(() => this.orderNowButtonClick.emit(location));
  }
}
