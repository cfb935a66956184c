/*
 * Adapts the shared card for the mobile layout, with the brief line of handoffs and an order event
 * that names no restaurant. The parent can hold the card in its unsettled state or remove the
 * order button, but can't force either the other way: the base class has its say as well.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IsNanPipe, StreetAddressPipe } from '@app/core/pipes/text.pipes';
import { isCollected } from '../is-collected';
import { LocationBadgeComponent } from '../location-badge.component';
import { OrderTextPipe } from '../order-text.pipe';
import { LocalTimePipe } from './local-time.pipe';
import { LocationCardBaseComponent } from './location-card-base.component';
import { LocationCardSkeletonComponent } from './location-card-skeleton.component';

@Component({
  selector: 'app-mobile-location-card',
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
export class MobileLocationCardComponent extends LocationCardBaseComponent {
  @Input() displayOrderButton = true;
  @Input() isLoading = false;
  @Output() readonly orderNowButtonClick = new EventEmitter<void>();

  protected override readonly isBrief = true;

  protected override get isUnsettled(): boolean {
    // Either source is enough, so the card settles only when the parent has finished loading and
    // the base agrees.
    return this.isLoading || super.isUnsettled;
  }

  protected override get hasOrderButton(): boolean {
    return this.displayOrderButton && super.hasOrderButton;
  }

  protected override orderNowButtonClicked(): void {
    const location = this.displayLocation;
    const order = () => this.orderNowButtonClick.emit();
    // Only a live restaurant that passes isCollected goes through orderIfMeant. In the other
    // cases, a missing location included, the event goes out at once and the parent decides what
    // follows.
    if (location?.isLive && isCollected(location)) this.orderIfMeant(order);
    else order();
  }
}
