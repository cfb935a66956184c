import { Component, input, model } from '@angular/core';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { MobileLocationCardComponent } from '@app/pages/location-card/mobile-location-card.component';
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
  /** True: the list is shown; false: the map. */
  readonly showListView = model(true);
  readonly centerLat = input(0);
  readonly centerLong = input(0);
  readonly zoom = input(3);
  readonly markers = input<MapMarker[]>([]);
  /** Where the guest is. */
  readonly lat = input<number | null>();
  readonly lng = input<number | null>();

  protected switchView(): void {
    this.showListView.set(!this.showListView());
  }
}
