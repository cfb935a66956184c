import { DirectusService } from '@app/core/cms/directus.service';
import { isUnanswered } from '@app/core/messages/vendor-failure';
import { ContentLocation } from '@app/integrations/records/cms/content-location';
import { Observable, catchError, map, of } from 'rxjs';

/** A restaurant that guests may see. One that the brand doesn't know by its slug, or hides, is none. */
export interface ListedRestaurant {
  isListed: boolean;
  content: ContentLocation | null;
}

/** `name`: its slug or id. */
export function findRestaurant(directus: DirectusService, name: string): Observable<ListedRestaurant> {
  const isSlug = isNaN(Number(name));
  const reading = isSlug ? directus.getSingleLocationBySlug(name) : directus.getSingleLocationByID(name);
  return reading.pipe(
    map((content) => ({ isListed: !content?.is_hidden && (!!content || !isSlug), content })),
    // A lost connection says nothing about the restaurant.
    catchError((failure) => of({ isListed: !isSlug || isUnanswered(failure), content: null })),
  );
}
