/*
 * Reads stores from NovaDine, maps them to locations and has the content service complete them.
 * Reading the full list also fills a short-lived memory, which later requests for one store use
 * before they ask the API. Stores are remembered as NovaDine's records, so each request maps them
 * afresh and `isOpen` is current.
 */
import { Injectable, inject } from '@angular/core';
import { ContentService } from '@app/core/cms/content.service';
import { DeliveryAddress } from '@app/records/delivery-address';
import { DeliveryCheck } from '@app/records/delivery-check';
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { Observable, catchError, defer, map, of, switchMap, tap } from 'rxjs';
import { knownRestaurant } from '../known-restaurant';
import { NovadineAPIService } from './novadine-api.service';
import { NovadineMappingService } from './novadine-mapping.service';
import { NovadineStore } from './novadine-store-records';

/**
 * In milliseconds: 900,000.
 */
const quarter = 15 * 60_000;

/** The brand's restaurants with their content. */
@Injectable({ providedIn: 'root' })
export class NovadineLocationService {
  private readonly api = inject(NovadineAPIService);
  private readonly mapping = inject(NovadineMappingService);
  private readonly content = inject(ContentService);

  /** The stores of the list, which needn't be read one by one for some minutes. */
  private listed = { stores: [] as NovadineStore[], time: 0 };

  /**
   * The list is remembered before it is mapped, so it is kept even if the content can't be loaded.
   */
  readonly getLocations = (): Observable<Location[]> =>
    this.api.getAllStores().pipe(
      tap((stores) => (this.listed = { stores, time: Date.now() })),
      switchMap(this.toLocations),
    );

  readonly getLocation = (locationID: string): Observable<Location> =>
    this.getStore(locationID).pipe(
      switchMap((store) => this.content.getLocationWithMapIconURL(this.mapping.toLocation(store))),
    );

  /**
   * `getLocation` is handed over without its object, which works because it is an arrow function.
   */
  readonly getLocationBySlug = (slug: string): Observable<Location> =>
    this.content.getLocationID(slug).pipe(switchMap(this.getLocation));

  /**
   * Any failure, of the stores or of their content, gives an empty list. The result isn't
   * remembered, as it needn't hold all stores and would displace the full list.
   */
  readonly getLocationsNear = (latitude: number, longitude: number): Observable<Location[]> =>
    this.api.getStores({ latitude, longitude }).pipe(
      switchMap(this.toLocations),
      catchError(() => of([])),
    );

  /**
   * Only the address counts; handoff and time are ignored. A refusal is an ordinary answer with a
   * reason, while a failed request stays an error for the caller.
   */
  readonly checkForDelivery = (
    locationID: string,
    _handoffType: HandoffType,
    _timeWanted: Date,
    { zipCode, address1, city, state }: DeliveryAddress,
  ): Observable<DeliveryCheck> =>
    this.api.getStoreDeliveryInfo(locationID, zipCode, address1, city, state).pipe(
      map(({ success }) => ({
        canDeliver: success,
        failureReason: success ? '' : 'Not in delivery zone',
      })),
    );

  /**
   * The memory is looked up on subscription, not on the call, so a late subscriber gets no
   * outdated store. A list read at 12:00 serves until just before 12:15. IDs are compared as
   * strings because either may be a number. A store read singly isn't remembered.
   */
  getStore(storeID: string): Observable<NovadineStore> {
    return defer(() => {
      const { stores, time } = this.listed;
      const store = stores.find(({ store_id }) => String(store_id) === String(storeID));
      return store && Date.now() - time < quarter
        ? of(store)
        : knownRestaurant(this.api.getStore(String(storeID)));
    });
  }

  private readonly toLocations = (stores: NovadineStore[]) =>
    this.content.getLocationsWithMapIconURL(stores.map((store) => this.mapping.toLocation(store)));
}
