/*
 * Adds to the shared card what the desktop layout needs: an output for starting an order and a
 * switch for the info button. The base class reads the restaurant and handles the question about
 * distance.
 */
import { Component, input, output } from '@angular/core';
import { Location } from '@app/records/location';
import { LocationCardBaseComponent, cardParts } from './location-card-base.component';

@Component({
  selector: 'app-desktop-location-card',
  imports: cardParts,
  templateUrl: './location-card.component.html',
  styleUrl: './location-card.component.scss',
})
export class DesktopLocationCardComponent extends LocationCardBaseComponent {
  readonly showLocationInfoButton = input(true);
  readonly orderNowButtonClick = output<Location>();

  /**
   * Set after the base class's fields, which works because handoffMethods there is computed lazily
   * and reads it later.
   */
  protected override readonly isBrief = false;

  protected override get hasInfoButton(): boolean {
    return this.showLocationInfoButton() && super.hasInfoButton;
  }

  protected override orderNowButtonClicked(): void {
    const location = this.displayLocation();
    // The base class calls this for a click anywhere on the card, so a restaurant that takes no
    // orders has to be ruled out here too.
    if (location && this.takesOrders) this.orderIfMeant(() => this.orderNowButtonClick.emit(location));
  }
}
