import { Injectable, inject } from '@angular/core';
import { ContentService } from '@app/core/cms/content.service';
import { hasTimedOut } from '@app/core/network/time-limit.interceptor';
import { Location } from '@app/records/location';
import { VendorID } from '@app/records/vendor-id';
import { Observable, RetryConfig, map, of, retry, share, switchMap, throwError } from 'rxjs';
import { ItwercsAPIService } from './itwercs-api.service';
import { ItwercsMappingService } from './itwercs-mapping.service';

/** What is never answered isn't asked for again, since guests would wait for minutes. */
const insistently: RetryConfig = {
  count: 5,
  delay: (failure) => (hasTimedOut(failure) ? throwError(() => failure) : of(true)),
};

/** The brand's restaurants with their content. */
@Injectable({ providedIn: 'root' })
export class ItwercsLocationService {
  private readonly api = inject(ItwercsAPIService);
  private readonly mapping = inject(ItwercsMappingService);
  private readonly content = inject(ContentService);

  /** The store repeats a failed read, too. It then gets the same failure, and itwercs isn't asked again. */
  readonly getLocations = (): Observable<Location[]> =>
    this.api.getAllSites().pipe(
      switchMap((sites) => this.content.getLocationsWithMapIconURL(sites.map(this.mapping.siteToLocation))),
      retry(insistently),
      share({ resetOnError: false }),
    );

  /** `location` is the restaurant's id or slug. */
  readonly getLocation = (location: string): Observable<Location> =>
    this.content.getLocationID(location).pipe(
      switchMap((id) =>
        this.api.getSiteByID(id).pipe(
          switchMap((site) => this.content.getLocationWithMapIconURL(this.mapping.siteToLocation(site))),
          retry(insistently),
        ),
      ),
    );

  readonly getLocationsNear = (latitude: number, longitude: number): Observable<Location[]> =>
    this.api
      .getSitesNearLatLong(latitude, longitude)
      .pipe(map((sites) => sites.map(this.mapping.siteToLocation)));

  /** The name of the table, or its number if it has none. */
  readonly getLocationtableNumber = (tableNumber: VendorID, locationID: VendorID): Observable<string> =>
    this.api
      .getTableNumbers(locationID)
      .pipe(
        map(
          (tables) =>
            tables.find(({ ID }) => String(ID) === String(tableNumber))?.Name || String(tableNumber),
        ),
      );
}
