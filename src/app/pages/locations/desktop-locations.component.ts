/*
 * Shows the restaurants as a list beside a map. Both children get their data from signals of the
 * base class and send the same two events back to the same base handlers, so an order or info
 * click acts alike from either side. The finder's loading and opening state goes to the map only.
 */
import { AfterViewInit, Component, inject } from '@angular/core';
import { AnnouncementService } from '@app/core/ui/announcement.service';
import { DesktopLocationListComponent } from './location-list/desktop-location-list.component';
import { LocationsBaseComponent } from './locations-base.component';
import { LocationsPageService } from './locations-page.service';
import { SimpleMapComponent } from './simple-map/simple-map.component';

/**
 * LocationsPageService is provided here, so each instance of the page has its own, shared with its
 * children and gone with the page. The list column stays 550px wide and the map takes the rest.
 * Both children are absolutely positioned and add nothing to the height of their columns.
 */
@Component({
  selector: 'app-desktop-locations',
  imports: [DesktopLocationListComponent, SimpleMapComponent],
  providers: [LocationsPageService],
  template: `
    <div id="locCol">
      <app-desktop-location-list
        [sortedLocations]="displayLocations()"
        [selectedLocation]="selectedLocation()"
        [displayUser]="displayUser()"
        [cardEmphasis]="cardEmphasis()"
        [branding]="branding()"
        (orderNowButtonClick)="orderNowButtonClicked($event)"
        (locationInfoButtonClick)="locationInfoButtonClicked($event)"
      />
    </div>
    <div id="mapCol">
      <app-simple-map
        [centerLat]="centerLat()"
        [centerLong]="centerLong()"
        [zoom]="initialZoom()"
        [markers]="markers()"
        [lat]="lat()"
        [lng]="lng()"
        [locationLoading]="finder.locationLoading()"
        [locationOpening]="finder.locationOpening()"
        (orderNowButtonClick)="orderNowButtonClicked($event)"
        (locationInfoButtonClick)="locationInfoButtonClicked($event)"
      />
    </div>
  `,
  styles: `
    :host {
      display: flex;
    }

    #locCol,
    #mapCol {
      position: relative;
    }

    #locCol {
      flex: none;
      width: 550px;
      border-right: var(--ov-border);
    }

    #mapCol {
      flex: 1;
    }

    app-desktop-location-list,
    app-simple-map {
      position: absolute;
      inset: 0;
    }
  `,
})
export class DesktopLocationsComponent extends LocationsBaseComponent implements AfterViewInit {
  private readonly announcements = inject(AnnouncementService);

  /**
   * The strings are the ids of the two columns in the template and must change with them. The
   * columns exist only once the view has been created, hence this hook.
   */
  ngAfterViewInit(): void {
    this.announcements.adjustLocationsPadding('locCol');
    this.announcements.adjustLocationsPadding('mapCol');
  }
}
