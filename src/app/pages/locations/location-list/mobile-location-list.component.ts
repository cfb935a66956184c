import { Component, input, model } from '@angular/core';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { MobileLocationCardComponent } from '@app/pages/location-card/mobile-location-card.component';
import { LocationsSearchComponent } from '../locations-search/locations-search.component';
import { MapMarker } from '../simple-map/map-marker';
import { SimpleMapComponent } from '../simple-map/simple-map.component';
import { LocationListBaseComponent } from './location-list-base.component';
import { NoLocationsComponent } from './no-locations.component';

/** The list on phones. The guest can switch between it and a map. */
@Component({
  selector: 'app-mobile-location-list',
  imports: [
    // The inner brackets have it downloaded with the list, not only when the first card shows.
    [MobileLocationCardComponent],
    LocationsSearchComponent,
    NoLocationsComponent,
    SimpleMapComponent,
    SpinnerComponent,
  ],
  templateUrl: './mobile-location-list.component.html',
  styleUrls: ['./location-list.scss', './mobile-location-list.component.scss'],
})
export class MobileLocationListComponent extends LocationListBaseComponent {
  /** Shows the list if true, else the map. */
  readonly showListView = model(true);
  readonly centerLat = input(0);
  readonly centerLong = input(0);
  readonly zoom = input(3);
  readonly markers = input<MapMarker[]>([]);
  /** The guest's position. */
  readonly lat = input<number | null>();
  readonly lng = input<number | null>();

  protected switchView(): void {
    this.showListView.set(!this.showListView());
  }
}
