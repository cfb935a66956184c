import { Directive, inject, input, output } from '@angular/core';
import { Branding } from '@app/records/cms/branding';
import { DeliveryAddress } from '@app/records/delivery-address';
import { Location } from '@app/records/location';
import { User } from '@app/records/user';
import { LocationFinderService } from '../location-finder.service';

declare global {
  interface IntersectionObserverInit {
    /**
     * How far outside a scrolling element something counts as visible. TypeScript's own type lacks this
     * option.
     */
    scrollMargin?: string;
  }
}

/** The inputs and outputs that both lists of restaurants share. */
@Directive()
export abstract class LocationListBaseComponent {
  protected readonly locations = inject(LocationFinderService);

  /** In the order in which they are shown. */
  readonly sortedLocations = input<Location[] | null>(null);
  /** The restaurant of the current order. */
  readonly selectedLocation = input<Location | null>(null);
  readonly displayUser = input<User | null>(null);
  readonly guestDeliveryAddress = input<DeliveryAddress | null>(null);
  readonly cardEmphasis = input<boolean | null>(false);
  readonly branding = input<Branding | null>(null);

  readonly orderNowButtonClick = output<Location>();
  readonly locationInfoButtonClick = output<Location>();

  /** Also true while the device is being asked for its position. */
  protected get isLoading(): boolean {
    return (
      this.locations.isLoading() || (this.locations.gettingGeolocation() && !this.sortedLocations()?.length)
    );
  }

  protected orderNowButtonClicked(location: Location): void {
    this.orderNowButtonClick.emit(location);
  }

  protected locationInfoButtonClicked(location: Location): void {
    this.locationInfoButtonClick.emit(location);
  }
}
