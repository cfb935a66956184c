/*
 * Keeps the state of a single info window over a map of restaurant pins. Opening a restaurant sets
 * openID and clears loc, then loads the full record into loc and brings the window into view. One
 * subscription holds the running request, so opening another restaurant, closing the window or
 * destroying the component ends it. Starting an order or opening a restaurant's page is left to
 * the parent, which hears of it through the outputs.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  DestroyRef,
  ElementRef,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { openDirections } from '@app/core/geo/directions';
import { MapComponent } from '@app/core/geo/map.component';
import { MapPinDirective } from '@app/core/geo/map-pin.directive';
import { LocationMarkerPipe } from '@app/core/pipes/location.pipes';
import { LocationService } from '@app/core/providers/location.service';
import { ToastService } from '@app/core/messages/toast.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { Location } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';
import { Subscription } from 'rxjs';
import { LocationBadgeComponent } from '@app/pages/location-card/location-badge.component';
import { OrderTextPipe } from '@app/pages/location-card/order-text.pipe';
import { MapMarker } from './map-marker';

/** Shows the restaurants on a map, and details of the selected one. */
@Component({
  selector: 'app-simple-map',
  imports: [
    BusyButtonComponent,
    LocationBadgeComponent,
    LocationMarkerPipe,
    MapComponent,
    MapPinDirective,
    NgTemplateOutlet,
    OrderTextPipe,
  ],
  templateUrl: './simple-map.component.html',
  styleUrl: './simple-map.component.scss',
  host: { '(keydown.escape)': 'closeInfoWindow()' },
})
export class SimpleMapComponent {
  private readonly store = inject(AppStore);
  private readonly locationService = inject(LocationService);
  private readonly toast = inject(ToastService);

  readonly centerLat = input(0);
  readonly centerLong = input(0);
  readonly zoom = input(5);
  readonly markers = input<MapMarker[] | null>([]);
  /** The guest's position. */
  readonly lat = input<number | null | undefined>(null);
  readonly lng = input<number | null | undefined>(null);
  /** The id of the restaurant where an order is being started. */
  readonly locationLoading = input<string | null>('');
  /** The id of the restaurant whose page is being opened. */
  readonly locationOpening = input('');

  readonly locationInfoButtonClick = output<Location>();
  readonly orderNowButtonClick = output<Location>();

  /** The pins are sorted by their distance from the guest. */
  protected readonly guestAndNearest = computed(() => {
    // Relies on the parent to pass the markers in that order and just takes the first. For a guest
    // at 40, -83 and the markers A and B, the result is the guest's point and A; without a
    // position or markers it is empty.
    const [latitude, longitude, nearest] = [this.lat(), this.lng(), this.markers()?.[0]];
    return latitude && longitude && nearest ? [{ latitude, longitude }, nearest] : [];
  });

  protected readonly areMapsLoaded = this.store.selectSignal(({ app }) => app.googleMapsLoaded);
  protected readonly settings = this.store.selectSignal(({ app }) => app.mainSettings);

  /** The id of the restaurant whose window is open. */
  protected readonly openID = signal<string | null>(null);
  /** That restaurant's record; null while it is loading. */
  protected readonly loc = signal<Location | null>(null);
  private request?: Subscription;

  private readonly map = viewChild(MapComponent);
  private readonly infoWindow = viewChild<ElementRef<HTMLElement>>('infoWindow');

  constructor() {
    inject(DestroyRef).onDestroy(() => this.request?.unsubscribe());
  }

  protected openInfoWindow({ locationID }: Location): void {
    // Without this, a late answer could replace a newer one: if A is opened and then B, and A
    // answers last, loc would hold A while openID names B.
    this.request?.unsubscribe();
    this.request = this.locationService
      .ask((provider) => {
        // Both change together, so the record of the restaurant before never appears under the new
        // id.
        this.openID.set(locationID);
        this.loc.set(null);
        return provider.getLocation(locationID);
      })
      .subscribe({
        next: (location) => {
          this.loc.set(location);
          // Angular renders the new record only after this callback. The timeout lets that happen
          // first, so showWindow works with the filled window.
          setTimeout(() => this.showWindow());
        },
        // Closing matters here: openID would otherwise stay set with loc at null, which stands for
        // loading, and the window would never stop waiting.
        error: () => {
          this.closeInfoWindow();
          this.toast.danger("We couldn't load this restaurant. Please check your connection and try again.");
        },
      });
  }

  protected closeInfoWindow(): void {
    this.request?.unsubscribe();
    // Returns the focus to the pin.
    (this.infoWindow()?.nativeElement.previousElementSibling as HTMLElement | null | undefined)?.focus();
    // The record in loc stays until the next opening clears it, so openID alone tells whether a
    // window is open.
    this.openID.set(null);
  }

  protected prepareGoogleLink({ address }: Location): void {
    openDirections(address);
  }

  private showWindow(): void {
    const element = this.infoWindow()?.nativeElement;
    // The guest may have closed the window between the answer and the timeout.
    if (!element) return;
    this.map()?.view()?.shield(element, true);
    this.map()?.reveal(element);
  }
}
