import { Component } from '@angular/core';
import { KeptScrollDirective } from './kept-scroll.directive';
import { MobileLocationListComponent } from './location-list/mobile-location-list.component';
import { LocationsBaseComponent } from './locations-base.component';
import { LocationsPageService } from './locations-page.service';

@Component({
  selector: 'app-mobile-locations',
  imports: [MobileLocationListComponent],
  providers: [LocationsPageService],
  template: `
    <app-mobile-location-list
      [sortedLocations]="displayLocations"
      [selectedLocation]="selectedLocation()"
      [displayUser]="displayUser()"
      [cardEmphasis]="cardEmphasis()"
      [branding]="branding()"
      [centerLat]="centerLat"
      [centerLong]="centerLong"
      [zoom]="initialZoomMobile"
      [markers]="markers"
      [lat]="lat"
      [lng]="lng"
      (orderNowButtonClick)="orderNowButtonClicked($event)"
      (locationInfoButtonClick)="locationInfoButtonClicked($event)"
    />
  `,
  styles: `
    :host {
      overflow-y: auto;
    }
  `,
  hostDirectives: [KeptScrollDirective],
})
export class MobileLocationsComponent extends LocationsBaseComponent {}
