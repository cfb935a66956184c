import { NgTemplateOutlet } from '@angular/common';
import { Directive, OnChanges, OnDestroy, SimpleChanges, inject, input, output } from '@angular/core';
import { openDirections } from '@app/core/geo/directions';
import { GeoService } from '@app/core/geo/geo.service';
import { IsNanPipe, StreetAddressPipe } from '@app/core/pipes/text.pipes';
import { GeolocationService } from '@app/core/platform/geolocation.service';
import { LocationService } from '@app/core/providers/location.service';
import { remembered } from '@app/core/storage/remembered';
import { LocalTimePipe } from '@app/core/time/local-time.pipe';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { DialogService } from '@app/core/ui/dialog.service';
import { HandoffType, isSent } from '@app/integrations/records/handoff-type';
import { Location } from '@app/integrations/records/location';
import { Subscription, finalize } from 'rxjs';
import { LocationBadgeComponent } from './location-badge.component';
import { OrderTextPipe } from './order-text.pipe';
import { HandoffChoiceComponent } from './handoff-choice.component';
import { handoffLine } from './handoff-line';
import { LocationCardSkeletonComponent } from './location-card-skeleton.component';
import { todaysPickup } from './pickup-window';

/** What the template of both cards needs. */
export const cardParts = [
  BusyButtonComponent,
  HandoffChoiceComponent,
  IsNanPipe,
  LocalTimePipe,
  LocationBadgeComponent,
  LocationCardSkeletonComponent,
  NgTemplateOutlet,
  OrderTextPipe,
  StreetAddressPipe,
];

/** Farther away, in miles, the guest is asked whether this is the right restaurant. */
const farAway = 25;

/** What both cards know of their restaurant and do with it. A card starts no order itself: its host does. */
@Directive({
  host: {
    '[class.ov-card]': 'displayInfoButton()',
    '[class.current]': 'isCurrentLocation()',
    '[class.live]': 'displayLocation?.isLive',
    '(click)': '$event.stopPropagation(); orderNowButtonClicked()',
    '(mouseenter)': 'hoveredIndex.emit()',
    '(mouseleave)': 'leftCard.emit()',
  },
})
export abstract class LocationCardBaseComponent implements OnChanges, OnDestroy {
  private readonly locationService = inject(LocationService);
  private readonly geo = inject(GeoService);
  private readonly geolocation = inject(GeolocationService);
  private readonly dialogs = inject(DialogService);

  /** The restaurant, for a host that knows no more of it. */
  readonly locationID = input<string>();
  /** The restaurant as far as the host knows it; the card looks up the rest. */
  readonly location = input<Location | null>(null);
  /** Where the card stands, which says where the distance comes from. */
  readonly pageFrom = input<'locations' | 'details'>();
  /** The current order is from here. */
  readonly isCurrentLocation = input(false);
  /** The id of the restaurant where an order is being started. */
  readonly locationLoading = input<string | null>('');
  /** The restaurant's own page is being opened. */
  readonly isOpening = input(false);
  /** The address comes before the name. */
  readonly cardEmphasis = input<boolean | null>(false);
  /** A card in a list, with the way to more. Else it is a plain panel. */
  readonly displayInfoButton = input(true);
  /** The card stands in a list; elsewhere it also has the button "Get Directions". */
  readonly locationList = input(true);

  /** The guest wants the order in this way. */
  readonly handoffClick = output<HandoffType>();
  readonly locationInfoButtonClick = output<void>();
  readonly hoveredIndex = output<void>();
  readonly leftCard = output<void>();

  /** The host's record first, then the one that was looked up. */
  displayLocation: Location | null = null;
  protected pickupStart: Date | null = null;
  protected pickupEnd: Date | null = null;
  protected handoffMethods = '';
  /** In miles; not a number as long as it isn't known. */
  protected distance = NaN;
  /** The dialog that asks about the distance is still loading. */
  protected isBusy = false;
  private isLookingUp = false;
  private isMeasured = false;
  private isAsking = false;
  private request?: Subscription;

  /** Says nothing of drive-thrus and dining rooms. */
  protected abstract readonly isBrief: boolean;
  protected abstract orderNowButtonClicked(): void;

  ngOnChanges({ location, locationID }: SimpleChanges): void {
    const id = this.location()?.locationID ?? this.locationID();
    if (!id || !(location || locationID)) return;

    const locationValue = this.location();
    if (locationValue) this.show(locationValue);
    this.request?.unsubscribe();
    this.isLookingUp = true;
    this.request = this.locationService
      .ask((provider) => provider.getLocation(id))
      .pipe(finalize(() => (this.isLookingUp = false)))
      // Without an answer, what the host knows stays.
      .subscribe({ next: (found) => this.show(found), error: () => {} });
  }

  ngOnDestroy(): void {
    this.request?.unsubscribe();
  }

  /** Before it is looked up, a restaurant that only the brand lists seems to take no orders. */
  protected get isUnsettled(): boolean {
    return !this.displayLocation || (this.isLookingUp && !this.displayLocation.isLive);
  }

  protected get hasInfoButton(): boolean {
    return this.displayInfoButton() && this.isPickedUp;
  }

  protected get hasOrderButton(): boolean {
    return !!this.displayLocation?.isLive;
  }

  protected get isPickedUp(): boolean {
    return !!this.displayLocation?.supportsPickup || !!this.displayLocation?.supportsCurbside;
  }

  protected locationInfoButtonClicked(): void {
    if (this.isPickedUp) this.locationInfoButtonClick.emit();
  }

  protected handoffClicked(handoffType: HandoffType): void {
    const order = () => this.handoffClick.emit(handoffType);
    if (isSent(handoffType)) order();
    else this.orderIfMeant(order);
  }

  protected openNavigation({ address }: Location): void {
    openDirections(address);
  }

  /** Lets the guest think again about a restaurant that is far away. A second tap changes nothing. */
  protected async orderIfMeant(order: () => void): Promise<void> {
    if (this.isAsking || this.locationLoading() === this.displayLocation?.locationID) return;
    if (!(this.distance > farAway)) return order();

    this.isAsking = this.isBusy = true;
    try {
      const { result } = await this.dialogs.open(
        import('./distance-confirmation.component').then((file) => file.DistanceConfirmationComponent),
        {
          modalDialogClass: 'condensed-modal',
          inputs: { distance: this.distance },
          on: {
            continueEmit: () => {
              order();
              this.dialogs.closeAll();
            },
          },
        },
      );
      this.isBusy = false;
      await result;
    } finally {
      this.isAsking = this.isBusy = false;
    }
  }

  private show(location: Location): void {
    this.displayLocation = location;
    this.setTimes(location);
    this.determineHandoff(location);
    const pageFrom = this.pageFrom();
    if (pageFrom === 'locations') {
      this.distance = Math.floor(remembered.distanceTo(location.locationID).get() ?? NaN);
    } else if (pageFrom === 'details' && !this.isMeasured) {
      this.isMeasured = true;
      this.measureDistance(location);
    }
  }

  private setTimes(location: Location): void {
    const pickup = todaysPickup(location);
    this.pickupStart = pickup?.start ?? null;
    this.pickupEnd = pickup?.end ?? null;
  }

  private determineHandoff(location: Location): void {
    this.handoffMethods = handoffLine(location, this.isBrief);
  }

  private async measureDistance({ address }: Location): Promise<void> {
    try {
      const options = { enableHighAccuracy: true, timeout: 500 };
      const { latitude, longitude } = await this.geolocation.getCurrentPosition(options);
      const miles = this.geo.findDistance(address.latitude, address.longitude, latitude, longitude);
      this.distance = this.geo.precisionRound(miles, 1);
    } catch (error) {
      console.warn('Geolocation Error:', error);
    }
  }
}
