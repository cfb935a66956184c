import { Directive, EventEmitter, Input, Output, inject } from '@angular/core';
import { LocationFinderService } from '@app/pages/locations/location-finder.service';
import { Branding } from '@app/integrations/records/cms/branding';
import { DeliveryAddress } from '@app/integrations/records/delivery-address';
import { Location } from '@app/integrations/records/location';
import { User } from '@app/integrations/records/user';

declare global {
  interface IntersectionObserverInit {
    /** Newer than the type: how far beyond the edge of a scrolling element something counts as seen. */
    scrollMargin?: string;
  }
}

/** What both lists of restaurants are given and tell their page. */
@Directive()
export abstract class LocationListBaseComponent {
  protected readonly locations = inject(LocationFinderService);

  /** In the order to show them. */
  @Input() sortedLocations: Location[] | null = null;
  /** Where the current order is from. */
  @Input() selectedLocation: Location | null = null;
  @Input() displayUser: User | null = null;
  @Input() guestDeliveryAddress: DeliveryAddress | null = null;
  @Input() cardEmphasis: boolean | null = false;
  @Input() branding: Branding | null = null;

  @Output() readonly orderNowButtonClick = new EventEmitter<Location>();
  @Output() readonly locationInfoButtonClick = new EventEmitter<Location>();

  /** Also while the device is still asked around which place to look. */
  protected get isLoading(): boolean {
    return this.locations.isLoading || (this.locations.gettingGeolocation && !this.sortedLocations?.length);
  }

  protected orderNowButtonClicked(location: Location): void {
    this.orderNowButtonClick.emit(location);
  }

  protected locationInfoButtonClicked(location: Location): void {
    this.locationInfoButtonClick.emit(location);
  }
}
