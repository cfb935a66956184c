import { Injectable, inject } from '@angular/core';
import { Location } from '@app/integrations/records/location';
import { AppStore } from '@app/store/catalogue/app-store';
import { Observable, catchError, forkJoin, map, of } from 'rxjs';
import { DirectusService } from './directus.service';
import { withContent } from './location-content';

/** Adds the brand's content to what the ordering vendor says. */
@Injectable({ providedIn: 'root' })
export class ContentService {
  private readonly directus = inject(DirectusService);
  private readonly store = inject(AppStore);

  /** A location without content is better than none, so a failing read leaves it as it is. */
  getLocationWithMapIconURL(location: Location): Observable<Location> {
    return forkJoin([this.directus.getLocations(), this.store.whenSet(({ app }) => app.branding)]).pipe(
      map(([contents, branding]) => withContent(location, contents, branding)),
      catchError(() => of(location)),
    );
  }
}
