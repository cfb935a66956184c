import { Injectable, inject } from '@angular/core';
import { ContentService } from '@app/core/cms/content.service';
import { DirectusService } from '@app/core/cms/directus.service';
import { Location } from '@app/integrations/records/location';
import { Observable, defaultIfEmpty, forkJoin, map, switchMap } from 'rxjs';
import { VendorProvider } from '../vendor-provider';
import { OloAPIService } from './olo-api.service';
import { OloMappingService } from './olo-mapping.service';

@Injectable({ providedIn: 'root' })
export class OloProviderService extends VendorProvider {
  readonly key = 'olo';

  private readonly api = inject(OloAPIService);
  private readonly mapping = inject(OloMappingService);
  private readonly directus = inject(DirectusService);
  private readonly content = inject(ContentService);

  /** The brand says which restaurants there are, and in which order; Olo what they offer. */
  getLocations(): Observable<Location[]> {
    return forkJoin([this.directus.getLocations(), this.getRestaurants()]).pipe(
      switchMap(([contents, restaurants]) =>
        forkJoin(
          contents.map((content) => {
            const restaurant = restaurants.find(({ id }) => String(id) === content.menu_id);
            return this.content.getLocationWithMapIconURL(
              restaurant
                ? this.mapping.restaurantToLocation(restaurant)
                : this.mapping.cmsLocationToLocation(content),
            );
          }),
        ),
      ),
      defaultIfEmpty([]),
    );
  }

  private getRestaurants() {
    return this.directus.getOloSettings().pipe(
      switchMap((settings) =>
        this.api.getAllParticipatingRestaurants(settings?.show_hidden_locations ?? false),
      ),
      map(({ restaurants }) => restaurants),
    );
  }
}
