/*
 * Shows the restaurant's panel in a padded, scrolling area once loc() has a value, and nothing
 * before that. Both of the panel's order events end in the inherited orderNowButtonClicked; a
 * chosen handoff is passed on together with the location.
 */
import { Component } from '@angular/core';
import { LocationDetailsBaseComponent } from './location-details-base.component';
import { LocationPanelComponent } from './location-panel.component';

@Component({
  selector: 'app-mobile-location-details',
  imports: [LocationPanelComponent],
  template: `
    @if (loc(); as location) {
      <app-location-panel
        class="ov-card"
        [location]="location"
        [cmsLoc]="cmsLoc()"
        [locationLoading]="finder.locationLoading()"
        (orderNowButtonClick)="orderNowButtonClicked($event)"
        (handoffClick)="orderNowButtonClicked(location, $event)"
      />
    }
  `,
  styles: `
    :host {
      padding: var(--ov-space-2);
      overflow-y: auto;
    }
  `,
})
export class MobileLocationDetailsComponent extends LocationDetailsBaseComponent {}
