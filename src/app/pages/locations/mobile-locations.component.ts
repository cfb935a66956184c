/*
 * Shows the restaurants as one scrolling list for phones. The class adds nothing of its own: the
 * values that the template hands to the list, and the handlers for its two buttons, are inherited
 * from LocationsBaseComponent. Providing LocationsPageService here ties the shared state to this
 * page's lifetime.
 */
import { Component } from '@angular/core';
import { KeptScrollDirective } from '@app/core/ui/kept-scroll.directive';
import { MobileLocationListComponent } from './location-list/mobile-location-list.component';
import { LocationsBaseComponent } from './locations-base.component';
import { LocationsPageService } from './locations-page.service';

/**
 * The inner div is what scrolls, not the document, so both appKeptScroll and the scroll padding
 * belong on it. The padding keeps a restaurant that is scrolled into view from ending up under the
 * search field.
 */
@Component({
  selector: 'app-mobile-locations',
  imports: [KeptScrollDirective, MobileLocationListComponent],
  providers: [LocationsPageService],
  template: `
    <div class="page" [appKeptScroll]="finder.listTop$">
      <app-mobile-location-list
        [sortedLocations]="displayLocations()"
        [selectedLocation]="selectedLocation()"
        [displayUser]="displayUser()"
        [cardEmphasis]="cardEmphasis()"
        [branding]="branding()"
        [centerLat]="centerLat()"
        [centerLong]="centerLong()"
        [zoom]="initialZoomMobile()"
        [markers]="markers()"
        [lat]="lat()"
        [lng]="lng()"
        (orderNowButtonClick)="orderNowButtonClicked($event)"
        (locationInfoButtonClick)="locationInfoButtonClicked($event)"
      />
    </div>
  `,
  styleUrl: '../../core/ui/full-page.scss',
  styles: `
    .page {
      overflow-y: auto;
      // The search field lies over the list.
      scroll-padding-top: 9rem;

      // Each typed letter would move the list.
      &:has(app-mobile-location-list > header:focus-within) {
        scroll-padding-top: 0;
      }

      @media (max-height: 430px) and (orientation: landscape) {
        scroll-padding-top: 0;
      }
    }
  `,
})
export class MobileLocationsComponent extends LocationsBaseComponent {}
