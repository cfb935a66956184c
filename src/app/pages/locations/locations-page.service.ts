/*
 * Holds what the parts of the restaurant page tell each other, as BehaviorSubjects, so that a part
 * that subscribes late still gets the current value at once. MobileLocationsComponent provides the
 * service itself, so its state starts anew with each visit to the page. Loading begins in the
 * constructor and doesn't end here: whoever has the restaurants ready must call stopLoading.
 */
import { Injectable, inject } from '@angular/core';
import { ContentProviderService } from '@app/core/providers/content-provider.service';
import { Branding } from '@app/records/cms/branding';
import { DeliveryAddress } from '@app/records/delivery-address';
import { HandoffType, isSent } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';
import { calculateTimeWanted } from '@app/store/location/time-wanted';
import { BehaviorSubject, switchMap } from 'rxjs';

/** State that the parts of the page of restaurants share while it is open. */
@Injectable()
export class LocationsPageService {
  readonly selectedHandoffType$ = new BehaviorSubject(HandoffType.pickup);
  readonly selectedLocation$ = new BehaviorSubject<Location | null>(null);
  readonly allLocations$ = new BehaviorSubject<Location[]>([]);
  readonly deliveryLocations$ = new BehaviorSubject<Location[]>([]);
  readonly guestDeliveryAddress$ = new BehaviorSubject<DeliveryAddress | null>(null);
  readonly gmapsKey$ = new BehaviorSubject<string | null>(null);
  readonly deliveryAvailablity$ = new BehaviorSubject<boolean | null>(null);
  readonly branding$ = new BehaviorSubject<Branding | null>(null);
  readonly order$ = new BehaviorSubject<Order | null>(null);
  readonly error$ = new BehaviorSubject<string | null>(null);
  readonly loading$ = new BehaviorSubject<boolean | null>(null);

  constructor() {
    this.startLoading();
    // Without the empty error handler, RxJS would report a failed request as an unhandled error.
    // With it the key stays null, the same value as for settings that lack a key, so readers of
    // gmapsKey$ can't tell these cases from a request that is still running.
    inject(ContentProviderService)
      .getService()
      .pipe(switchMap((content) => content.getSettings()))
      .subscribe({ next: (settings) => this.gmapsKey$.next(settings?.gmaps_key ?? null), error: () => {} });
  }

  startLoading(): void {
    this.loading$.next(true);
  }

  stopLoading(): void {
    this.loading$.next(false);
  }

  /** The earliest time for a delivery from the restaurant; null for other handoffs. */
  calculateTimeWanted(location: Location, handoffType: HandoffType): Date | null {
    return isSent(handoffType) ? calculateTimeWanted(location, handoffType) : null;
  }
}
