/*
 * Draws a map centred on one place and puts a pin at that same place, both from the one `place`
 * input. The pin directive puts the top left corner of the 60 by 60 pixel box at the point; the
 * `translate` style then moves the box 30 pixels left and 60 up, so that the middle of its lower
 * edge marks the place.
 */
import { Component, inject, input } from '@angular/core';
import { MapOptions } from '@app/core/platform/maps.service';
import { Coordinates } from '@app/records/coordinates';
import { AppStore } from '@app/actions/app-store';
import { MapPinDirective } from './map-pin.directive';
import { MapComponent } from './map.component';

/** Shows one place on the map with a pin. Fills its container once the maps are loaded. */
@Component({
  selector: 'app-place-map',
  imports: [MapComponent, MapPinDirective],
  template: `
    @if (areMapsLoaded()) {
      <app-map [center]="place()" [zoom]="zoom()" [options]="options()">
        <div class="pin" [appMapPin]="place()">
          @if (iconURL(); as icon) {
            <img [src]="icon" alt="" width="60" height="60" />
          } @else {
            <i class="bi bi-geo-alt-fill" aria-hidden="true"></i>
          }
        </div>
      </app-map>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .pin {
      display: grid;
      place-items: end center;
      width: 60px;
      height: 60px;
      translate: -50% -100%;
    }

    img {
      max-width: none;
      object-fit: contain;
    }

    .bi {
      color: var(--ov-accent);
      font-size: 44px;
    }
  `,
})
export class PlaceMapComponent {
  readonly place = input.required<Coordinates>();
  /** The brand's pin. Without one, the map's own is used. */
  readonly iconURL = input<string | null>();
  readonly zoom = input(18);
  readonly options = input<MapOptions>({});

  /**
   * MapComponent creates its map right after it is rendered, so the template must hold it back
   * until this is true.
   */
  protected readonly areMapsLoaded = inject(AppStore).selectSignal(({ app }) => app.googleMapsLoaded);
}
