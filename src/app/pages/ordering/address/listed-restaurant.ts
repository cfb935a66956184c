import { DirectusService } from '@app/core/cms/directus.service';
import { isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { ContentLocation } from '@app/records/cms/content-location';
import { Observable, catchError, map, of } from 'rxjs';

/** Tells whether guests may see a restaurant. They may not if the brand hides it or doesn't know its slug. */
export interface ListedRestaurant {
  isListed: boolean;
  content: ContentLocation | null;
}

/** `name` is the restaurant's slug or id. */
export function findRestaurant(directus: DirectusService, name: string): Observable<ListedRestaurant> {
  const isSlug = isNaN(Number(name));
  const reading = isSlug ? directus.getSingleLocationBySlug(name) : directus.getSingleLocationByID(name);
  return reading.pipe(
    map((content) => ({ isListed: !content?.is_hidden && (!!content || !isSlug), content })),
    // If the CMS can't be reached, the restaurant may still exist.
    catchError((failure) => of({ isListed: !isSlug || !isVendorsRefusal(failure), content: null })),
  );
}
