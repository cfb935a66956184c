import { Injectable, inject } from '@angular/core';
import { cached } from '@app/core/cms/response-cache';
import { expecting } from '@app/core/network/expecting';
import { OutdatedMenu } from '@app/core/providers/outdated-menu';
import { Observable, forkJoin, map, of, switchMap } from 'rxjs';
import { path } from '../vendor-path';
import { TastyIgniterHttpService } from './tastyigniter-http.service';
import {
  TastyIgniterCategory,
  TastyIgniterLocation,
  TastyIgniterMenu,
  TastyIgniterOrder,
  TastyIgniterOrderSubmission,
  TastyIgniterReply,
  TastyIgniterResource,
} from './tastyigniter-records';

const minute = 60_000;

/** One method for each of TastyIgniter's endpoints. */
@Injectable({ providedIn: 'root' })
export class TastyIgniterAPIService {
  private readonly http = inject(TastyIgniterHttpService);
  private readonly outdatedMenu = inject(OutdatedMenu);

  /** Answers all locations, wherever and whenever the guest orders. */
  readonly getNearbyParticipatingRestaurants = (
    _latitude: number,
    _longitude: number,
    _radius: number,
    _limit: number,
    _from: Date,
    _to: Date,
  ) => this.getRestaurants();

  private readonly getRestaurants = cached(
    () => this.getList<TastyIgniterLocation>('/locations?include=working_hours,media'),
    { maxAge: 5 * minute },
  );

  readonly getRestaurant = cached(
    (locationID: string) =>
      this.http.get<TastyIgniterReply<TastyIgniterLocation>>(
        path`/locations/${locationID}?include=working_hours`,
        'data',
      ),
    { maxAge: 5 * minute, maxCount: 100 },
  );

  /** Answers the categories of all locations. */
  readonly getRestaurantCategories = cached(
    (_locationID: string) => this.getList<TastyIgniterCategory>('/categories?include=media,locations'),
    { maxAge: 15 * minute, maxCount: 5, clearOn: this.outdatedMenu },
  );

  /** Isn't kept, but the cards of a menu ask for it all at once. */
  readonly getRestaurantMenu = cached(
    (locationID: string) =>
      this.getList<TastyIgniterMenu>(
        path`/menus?location=${locationID}&include=categories,menu_options.menu_option_values,media&page_limit=100`,
      ),
    { maxAge: 0, clearOn: this.outdatedMenu },
  );

  submitOrder(submission: TastyIgniterOrderSubmission): Observable<{ data: { id: string } }> {
    return this.http.post<{ data: { id: string } }>('/orders', submission).pipe(
      expecting((answer) => !!answer?.data?.id),
      this.outdatedMenu.onRefusal(),
    );
  }

  /** The restaurant only makes orders that were confirmed. */
  confirmOrder(orderID: string): Observable<unknown> {
    return this.http.patch(path`/submit/${orderID}`, {});
  }

  checkOrderStatus(orderID: string): Observable<TastyIgniterReply<TastyIgniterOrder>> {
    return this.http.get(path`/orders/${orderID}`, 'data');
  }

  /** TastyIgniter answers long lists in pages. The first one says how many there are. */
  private getList<Item extends TastyIgniterResource>(list: string): Observable<TastyIgniterReply<Item[]>> {
    const read = (page = '') => this.http.get<TastyIgniterReply<Item[]>>(list + page, 'data');
    return read().pipe(
      switchMap((first) => {
        const count = first.meta?.pagination?.total_pages ?? 1;
        const others = Array.from({ length: count - 1 }, (_, index) => read(`&page=${index + 2}`));
        return others.length ? forkJoin(others).pipe(map((pages) => join([first, ...pages]))) : of(first);
      }),
    );
  }
}

function join<Item extends TastyIgniterResource>(
  pages: TastyIgniterReply<Item[]>[],
): TastyIgniterReply<Item[]> {
  return {
    data: unique(pages.flatMap(({ data }) => data)),
    included: unique(pages.flatMap(({ included }) => included ?? [])),
  };
}

/** Several pages can contain the same record, such as one that has moved on while they were read. */
function unique<Item extends TastyIgniterResource>(records: Item[]): Item[] {
  return [...new Map(records.map((record) => [`${record.type} ${record.id}`, record])).values()];
}
