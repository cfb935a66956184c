import { NgTemplateOutlet } from '@angular/common';
import {
  Directive,
  OnChanges,
  OnDestroy,
  SimpleChanges,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { openDirections } from '@app/core/geo/directions';
import { GeoService } from '@app/core/geo/geo.service';
import { IsNanPipe, StreetAddressPipe } from '@app/core/pipes/text.pipes';
import { GeolocationService } from '@app/core/platform/geolocation.service';
import { LocationService } from '@app/core/providers/location.service';
import { remembered } from '@app/core/storage/remembered';
import { LocalTimePipe } from '@app/core/time/local-time.pipe';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { DialogService } from '@app/core/ui/dialog.service';
import { HandoffType, isSent } from '@app/records/handoff-type';
import { handoffsOf } from '@app/records/handoffs';
import { Location } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';
import { Subscription, finalize } from 'rxjs';
import { LocationBadgeComponent } from './location-badge.component';
import { OrderTextPipe } from './order-text.pipe';
import { HandoffChoiceComponent } from './handoff-choice.component';
import { handoffLine } from './handoff-line';
import { LocationCardSkeletonComponent } from './location-card-skeleton.component';
import { todaysPickup } from './pickup-window';

/** The components that the templates of both cards need. */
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

/** In miles. If the restaurant is farther away, the guest is asked whether it is the right one. */
const farAway = 25;

/** The data and actions that both cards share. They don't start an order themselves, but tell the page. */
@Directive({
  host: {
    '[class.ov-card]': 'displayInfoButton()',
    '[class.current]': 'isCurrentLocation()',
    '[class.live]': 'takesOrders',
    '(click)': '$event.stopPropagation(); orderNowButtonClicked()',
    '(document:visibilitychange)': 'lookAgain()',
    '(mouseenter)': 'hoveredIndex.emit()',
    '(mouseleave)': 'leftCard.emit()',
  },
})
export abstract class LocationCardBaseComponent implements OnChanges, OnDestroy {
  private readonly locationService = inject(LocationService);
  private readonly geo = inject(GeoService);
  private readonly geolocation = inject(GeolocationService);
  private readonly dialogs = inject(DialogService);
  protected readonly setup = inject(AppStore).selectSignal(({ app }) => app.vendorSetup);

  /** The restaurant's id, for pages that know nothing else of it. */
  readonly locationID = input<string>();
  /** The restaurant as far as the page knows it. The card reads the rest. */
  readonly location = input<Location | null>(null);
  /** The page that the card is on. It decides from where the distance is measured. */
  readonly pageFrom = input<'locations' | 'details'>();
  /** The current order is from this restaurant. */
  readonly isCurrentLocation = input(false);
  /** The id of the restaurant where an order is being started. */
  readonly locationLoading = input<string | null>('');
  /** The restaurant's own page is being opened. */
  readonly isOpening = input(false);
  /** Shows the address before the name. */
  readonly cardEmphasis = input<boolean | null>(false);
  /** The card is in a list and links to more details. If false, it is a plain panel. */
  readonly displayInfoButton = input(true);
  /** The card is in a list. If false, it also has the button "Get Directions". */
  readonly locationList = input(true);

  /** The guest has chosen how to get the order. */
  readonly handoffClick = output<HandoffType>();
  readonly locationInfoButtonClick = output<void>();
  readonly hoveredIndex = output<void>();
  readonly leftCard = output<void>();

  /** The page's record first, then the one that the card has read. */
  readonly displayLocation = signal<Location | null>(null);
  protected readonly pickupStart = signal<Date | null>(null);
  protected readonly pickupEnd = signal<Date | null>(null);
  protected readonly handoffMethods = computed(() => {
    const location = this.displayLocation();
    return location ? handoffLine(location, this.setup(), this.isBrief) : '';
  });
  /** In miles; NaN until it is known. */
  protected readonly distance = signal(NaN);
  /** The dialog that asks about the distance is still loading. */
  protected readonly isBusy = signal(false);
  private readonly isLookingUp = signal(false);
  private isMeasured = false;
  private isAsking = false;
  private request?: Subscription;

  /** Leaves out drive-thru and dine-in. */
  protected abstract readonly isBrief: boolean;
  protected abstract orderNowButtonClicked(): void;

  ngOnChanges({ location, locationID }: SimpleChanges): void {
    if (!this.id || !(location || locationID)) return;

    const locationValue = this.location();
    if (locationValue) this.show(locationValue);
    this.request?.unsubscribe();
    this.isLookingUp.set(true);
    this.lookUp(this.id);
  }

  ngOnDestroy(): void {
    this.request?.unsubscribe();
  }

  /**
   * The restaurant's full record isn't read yet. Until then, one that only the brand lists would seem to take
   * no orders.
   */
  protected get isUnsettled(): boolean {
    const location = this.displayLocation();
    return !location || (this.isLookingUp() && !location.isLive);
  }

  /** The restaurant may have opened or closed since the guest has put the page aside. */
  protected lookAgain(): void {
    const isReading = this.request?.closed === false;
    if (!document.hidden && !isReading && this.id) this.lookUp(this.id);
  }

  protected get hasInfoButton(): boolean {
    return this.displayInfoButton() && this.hasMoreInfo;
  }

  protected get hasOrderButton(): boolean {
    return this.takesOrders;
  }

  /** The restaurant is there for orders, and the brand hasn't switched off all that it offers. */
  protected get takesOrders(): boolean {
    const location = this.displayLocation();
    return !!location?.isLive && handoffsOf(location, this.setup()).length > 0;
  }

  protected get hasMoreInfo(): boolean {
    return !!this.displayLocation()?.supportsPickup || !!this.displayLocation()?.supportsCurbside;
  }

  protected locationInfoButtonClicked(): void {
    if (this.hasMoreInfo) this.locationInfoButtonClick.emit();
  }

  protected handoffClicked(handoffType: HandoffType): void {
    const order = () => this.handoffClick.emit(handoffType);
    if (isSent(handoffType)) order();
    else this.orderIfMeant(order);
  }

  protected openNavigation({ address }: Location): void {
    openDirections(address);
  }

  /** Asks first if the restaurant is far away. A second tap is ignored. */
  protected async orderIfMeant(order: () => void): Promise<void> {
    if (this.isAsking || this.locationLoading() === this.displayLocation()?.locationID) return;
    if (!(this.distance() > farAway)) return order();

    this.isAsking = true;
    this.isBusy.set(true);
    try {
      const { result } = await this.dialogs.open(
        import('./distance-confirmation.component').then((file) => file.DistanceConfirmationComponent),
        {
          modalDialogClass: 'condensed-modal',
          inputs: { distance: this.distance() },
          on: {
            continueEmit: () => {
              order();
              this.dialogs.closeAll();
            },
          },
        },
      );
      this.isBusy.set(false);
      await result;
    } finally {
      this.isAsking = false;
      this.isBusy.set(false);
    }
  }

  private get id(): string | undefined {
    return this.location()?.locationID ?? this.locationID();
  }

  /** If it can't be read, the record that is shown stays. */
  private lookUp(id: string): void {
    this.request = this.locationService
      .ask((provider) => provider.getLocation(id))
      .pipe(finalize(() => this.isLookingUp.set(false)))
      .subscribe({ next: (found) => this.show(found), error: () => {} });
  }

  private show(location: Location): void {
    this.displayLocation.set(location);
    this.setTimes(location);
    const pageFrom = this.pageFrom();
    if (pageFrom === 'locations') {
      this.distance.set(remembered.distanceTo(location.locationID).get() ?? NaN);
    } else if (pageFrom === 'details' && !this.isMeasured) {
      this.isMeasured = true;
      this.measureDistance(location);
    }
  }

  private setTimes(location: Location): void {
    const pickup = todaysPickup(location);
    this.pickupStart.set(pickup?.start ?? null);
    this.pickupEnd.set(pickup?.end ?? null);
  }

  private async measureDistance({ address }: Location): Promise<void> {
    try {
      const options = { enableHighAccuracy: true, timeout: 500 };
      const { latitude, longitude } = await this.geolocation.getCurrentPosition(options);
      const miles = this.geo.findDistance(address.latitude, address.longitude, latitude, longitude);
      this.distance.set(this.geo.precisionRound(miles, 1));
    } catch (error) {
      console.warn('Geolocation Error:', error);
    }
  }
}
