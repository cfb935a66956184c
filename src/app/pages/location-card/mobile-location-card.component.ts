/*
 * Narrows the shared card for the mobile layout. The two inputs can only add to the unsettled
 * state and take away the order button; the base decides the rest. An order click reaches the
 * parent as an event without a location, so the parent has to know which restaurant the card
 * shows.
 */
import { Component, input, output } from '@angular/core';
import { isOnlyDelivered } from '@app/records/handoffs';
import { LocationCardBaseComponent, cardParts } from './location-card-base.component';

@Component({
  selector: 'app-mobile-location-card',
  imports: cardParts,
  templateUrl: './location-card.component.html',
  styleUrl: './location-card.component.scss',
})
export class MobileLocationCardComponent extends LocationCardBaseComponent {
  readonly displayOrderButton = input(true);
  readonly isLoading = input(false);
  readonly orderNowButtonClick = output<void>();

  protected override readonly isBrief = true;

  protected override get isUnsettled(): boolean {
    return this.isLoading() || super.isUnsettled;
  }

  protected override get hasOrderButton(): boolean {
    return this.displayOrderButton() && super.hasOrderButton;
  }

  protected override orderNowButtonClicked(): void {
    const location = this.displayLocation();
    if (!location || !this.takesOrders) return;
    const order = () => this.orderNowButtonClick.emit();
    // A restaurant that only delivers emits at once. For the others the callback goes to
    // orderIfMeant, which decides whether it runs.
    if (isOnlyDelivered(location, this.setup())) order();
    else this.orderIfMeant(order);
  }
}
