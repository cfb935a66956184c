import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  DestroyRef,
  ElementRef,
  EventEmitter,
  Input,
  Output,
  ViewChild,
  inject,
} from '@angular/core';
import { openDirections } from '@app/core/geo/directions';
import { MapComponent } from '@app/core/geo/map.component';
import { MapPinDirective } from '@app/core/geo/map-pin.directive';
import { LocationMarkerPipe } from '@app/core/pipes/location.pipes';
import { LocationService } from '@app/core/providers/location.service';
import { ToastService } from '@app/core/texts/toast.service';
import { Location } from '@app/integrations/records/location';
import { AppStore } from '@app/store/catalogue/app-store';
import { Subscription } from 'rxjs';
import { LocationBadgeComponent } from '../location-badge.component';
import { OrderTextPipe } from '../order-text.pipe';
import { MapMarker } from './map-marker';

/** The restaurants on a map, and what there is to know about the one that was picked. */
@Component({
  selector: 'app-simple-map',
  imports: [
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
  private readonly locations = inject(LocationService);
  private readonly toast = inject(ToastService);

  @Input() centerLat = 0;
  @Input() centerLong = 0;
  @Input() zoom = 5;
  @Input() markers: MapMarker[] | null = [];
  /** Where the guest is. */
  @Input() lat: number | null | undefined = null;
  @Input() lng: number | null | undefined = null;
  /** The id of the restaurant where an order is being started. */
  @Input() locationLoading: string | null = '';

  @Output() readonly locationInfoButtonClick = new EventEmitter<Location>();
  @Output() readonly orderNowButtonClick = new EventEmitter<Location>();

  protected readonly areMapsLoaded = this.store.selectSignal(({ app }) => app.googleMapsLoaded);
  protected readonly settings = this.store.selectSignal(({ app }) => app.mainSettings);

  /** The id of the restaurant whose window is open. */
  protected openID: string | null = null;
  /** That restaurant as it is now; null while it is on its way. */
  protected loc: Location | null = null;
  private request?: Subscription;

  @ViewChild(MapComponent) private readonly map?: MapComponent;
  @ViewChild('infoWindow') private readonly infoWindow?: ElementRef<HTMLElement>;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.request?.unsubscribe());
  }

  protected openInfoWindow({ locationID }: Location): void {
    this.request?.unsubscribe();
    this.request = this.locations
      .ask((provider) => {
        this.openID = locationID;
        this.loc = null;
        return provider.getLocation(locationID);
      })
      .subscribe({
        next: (location) => {
          this.loc = location;
          setTimeout(() => this.showWindow());
        },
        error: () => {
          this.closeInfoWindow();
          this.toast.danger("We couldn't load this restaurant. Please check your connection and try again.");
        },
      });
  }

  protected closeInfoWindow(): void {
    this.request?.unsubscribe();
    // Back to the pin.
    (this.infoWindow?.nativeElement.previousElementSibling as HTMLElement | null | undefined)?.focus();
    this.openID = null;
  }

  protected prepareGoogleLink({ address }: Location): void {
    openDirections(address);
  }

  private showWindow(): void {
    const element = this.infoWindow?.nativeElement;
    if (!element) return;
    this.map?.view?.shield(element, true);
    this.map?.reveal(element);
  }
}
