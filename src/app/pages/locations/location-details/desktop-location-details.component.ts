import { AfterViewInit, Component, computed, inject } from '@angular/core';
import { MapComponent } from '@app/core/geo/map.component';
import { MapPinDirective } from '@app/core/geo/map-pin.directive';
import { AnnouncementService } from '@app/core/ui/announcement.service';
import { LocationDetailsBaseComponent } from './location-details-base.component';
import { LocationPanelComponent } from './location-panel.component';

@Component({
  selector: 'app-desktop-location-details',
  imports: [LocationPanelComponent, MapComponent, MapPinDirective],
  template: `
    <div id="detMapCol">
      @if (loc(); as location) {
        @if (areMapsLoaded()) {
          <app-map [center]="location.address" [isStill]="true">
            <div class="pin" [appMapPin]="location.address">
              @if (iconUrl(); as icon) {
                <img [src]="icon" alt="" width="60" height="60" />
              } @else {
                <i class="bi bi-geo-alt-fill" aria-hidden="true"></i>
              }
            </div>
          </app-map>
        }
        <app-location-panel
          class="ov-card"
          [location]="location"
          [cmsLoc]="cmsLoc"
          [locationLoading]="finder.locationLoading"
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

    app-map {
      position: absolute;
      inset: 0;
    }

    .pin {
      display: grid;
      place-items: end center;
      width: 60px;
      height: 60px;
      translate: -50% -100%;

      img {
        max-width: none;
        object-fit: contain;
      }

      .bi {
        color: var(--ov-accent);
        font-size: 44px;
      }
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

  protected readonly areMapsLoaded = this.store.selectSignal(({ app }) => app.googleMapsLoaded);
  private readonly branding = this.store.selectSignal(({ app }) => app.branding);
  /** The brand's pin; the map has one of its own. */
  protected readonly iconUrl = computed(() => this.branding()?.location_pin_icon?.data.full_url);

  ngAfterViewInit(): void {
    this.announcements.adjustLocationsPadding('detMapCol');
  }
}
