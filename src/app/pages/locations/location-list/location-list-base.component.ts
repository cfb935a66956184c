import { Directive, inject, input, output } from '@angular/core';
import { Branding } from '@app/integrations/records/cms/branding';
import { DeliveryAddress } from '@app/integrations/records/delivery-address';
import { Location } from '@app/integrations/records/location';
import { User } from '@app/integrations/records/user';
import { LocationFinderService } from '../location-finder.service';

declare global {
  interface IntersectionObserverInit {
    /** How far outside a scrolling element something counts as seen. The type doesn't know this option yet. */
    scrollMargin?: string;
  }
}

/** What both lists of restaurants are given and tell their page. */
@Directive()
export abstract class LocationListBaseComponent {
  protected readonly locations = inject(LocationFinderService);

  /** In the order to show them. */
  readonly sortedLocations = input<Location[] | null>(null);
  /** Where the current order is from. */
  readonly selectedLocation = input<Location | null>(null);
  readonly displayUser = input<User | null>(null);
  readonly guestDeliveryAddress = input<DeliveryAddress | null>(null);
  readonly cardEmphasis = input<boolean | null>(false);
  readonly branding = input<Branding | null>(null);

  readonly orderNowButtonClick = output<Location>();
  readonly locationInfoButtonClick = output<Location>();

  /** Also while the device is still asked around which place to look. */
  protected get isLoading(): boolean {
    return this.locations.isLoading || (this.locations.gettingGeolocation && !this.sortedLocations()?.length);
  }

  protected orderNowButtonClicked(location: Location): void {
    this.orderNowButtonClick.emit(location);
  }

  protected locationInfoButtonClicked(location: Location): void {
    this.locationInfoButtonClick.emit(location);
  }
}
