import { Injectable, inject } from '@angular/core';
import { cached } from '@app/core/cms/response-cache';
import { OloHttpService } from './olo-http.service';
import { OloRestaurants } from './olo-records';

const minute = 60_000;

/** One operation for each of Olo's endpoints that the app uses. */
@Injectable({ providedIn: 'root' })
export class OloAPIService {
  private readonly http = inject(OloHttpService);

  readonly getAllParticipatingRestaurants = cached(
    (includePrivate: boolean) =>
      this.http.get<OloRestaurants>(`/restaurants?includePrivate=${includePrivate}`),
    { maxAge: 5 * minute },
  );
}
