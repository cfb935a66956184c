import { Component, Input } from '@angular/core';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { MobileLocationCardComponent } from '../location-card/mobile-location-card.component';
import { LocationsSearchComponent } from '../locations-search/locations-search.component';
import { MapMarker } from '../simple-map/map-marker';
import { SimpleMapComponent } from '../simple-map/simple-map.component';
import { LocationListBaseComponent } from './location-list-base.component';
import { NoLocationsComponent } from './no-locations.component';

/** Shares its place with a map of the same restaurants. */
@Component({
  selector: 'app-mobile-location-list',
  imports: [
    LocationsSearchComponent,
    MobileLocationCardComponent,
    NoLocationsComponent,
    SimpleMapComponent,
    SpinnerComponent,
  ],
  templateUrl: './mobile-location-list.component.html',
  styleUrls: ['./location-list.scss', './mobile-location-list.component.scss'],
})
export class MobileLocationListComponent extends LocationListBaseComponent {
  /** Else the map. */
  @Input() showListView = true;
  @Input() centerLat = 0;
  @Input() centerLong = 0;
  @Input() zoom = 3;
  @Input() markers: MapMarker[] = [];
  /** Where the guest is. */
  @Input() lat: number | null | undefined;
  @Input() lng: number | null | undefined;

  protected switchView(): void {
    this.showListView = !this.showListView;
  }
}
