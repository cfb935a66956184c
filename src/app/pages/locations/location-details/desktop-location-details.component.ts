/*
 * Fills the page with a map of the selected restaurant and lays the panel with its card on top.
 * The base class loads the restaurant and its content, and both children wait until there is a
 * location. The panel's two events end in the same base handler, once without and once with a
 * handoff.
 */
import { AfterViewInit, Component, computed, inject } from '@angular/core';
import { PlaceMapComponent } from '@app/core/geo/place-map.component';
import { AnnouncementService } from '@app/core/ui/announcement.service';
import { LocationDetailsBaseComponent } from './location-details-base.component';
import { LocationPanelComponent } from './location-panel.component';

/**
 * handoffClick brings only the handoff, so the template adds the location. The map ignores
 * gestures. The panel's height limit leaves the same gap below as above, and longer content
 * scrolls inside it.
 */
@Component({
  selector: 'app-desktop-location-details',
  imports: [LocationPanelComponent, PlaceMapComponent],
  template: `
    <div id="detMapCol">
      @if (loc(); as location) {
        <app-place-map
          [place]="location.address"
          [iconURL]="iconUrl()"
          [zoom]="11"
          [options]="{ gestureHandling: 'none' }"
        />
        <app-location-panel
          class="ov-card"
          [location]="location"
          [cmsLoc]="cmsLoc()"
          [locationLoading]="finder.locationLoading()"
          (orderNowButtonClick)="orderNowButtonClicked($event)"
          (handoffClick)="orderNowButtonClicked(location, $event)"
        />
      }
    </div>
  `,
  styles: `
    #detMapCol {
      position: relative;
      height: 100%;
    }

    app-place-map {
      position: absolute;
      inset: 0;
    }

    app-location-panel {
      position: absolute;
      top: var(--ov-space-3);
      left: var(--ov-space-3);
      width: 400px;
      max-height: calc(100% - 2 * var(--ov-space-3));
      box-shadow: var(--ov-shadow);
      overflow-y: auto;
    }
  `,
})
export class DesktopLocationDetailsComponent extends LocationDetailsBaseComponent implements AfterViewInit {
  private readonly announcements = inject(AnnouncementService);

  private readonly branding = this.store.selectSignal(({ app }) => app.branding);
  /** The brand's pin. Without one, the map uses its own. */
  protected readonly iconUrl = computed(() => this.branding()?.location_pin_icon?.data.full_url);

  ngAfterViewInit(): void {
    this.announcements.adjustLocationsPadding('detMapCol');
  }
}
