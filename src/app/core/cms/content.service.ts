import { Injectable, inject } from '@angular/core';
import { ContentProviderService } from '@app/core/providers/content-provider.service';
import { ItwercsNumbers } from '@app/records/cms/itwercs-configuration';
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { Menu } from '@app/records/menu';
import { Order } from '@app/records/order';
import { Product } from '@app/records/product';
import { ProviderError } from '@app/records/provider-error';
import { Upsells } from '@app/records/upsells';
import { AppStore } from '@app/actions/app-store';
import { Observable, catchError, defaultIfEmpty, forkJoin, map, of, switchMap } from 'rxjs';
import { DirectusService } from './directus.service';
import { withLocationContent, withLocationSlug } from './location-content';
import { withMenuContent } from './menu-content';
import { getOptionGroupWithImages } from './option-content';
import { withLineContent, withUpsellContent } from './order-content';
import { withProductContent } from './product-content';

/** Adds the brand's content to the ordering vendor's records. The given records stay unchanged. */
@Injectable({ providedIn: 'root' })
export class ContentService {
  private readonly cms = inject(ContentProviderService);
  private readonly store = inject(AppStore);

  /** If the content can't be read, the location is used without it. */
  getLocationWithMapIconURL(location: Location): Observable<Location> {
    return this.read((cms) =>
      forkJoin([cms.getLocations(), this.store.whenSet(({ app }) => app.branding)]),
    ).pipe(
      map(([contents, branding]) => withLocationContent(location, contents, branding)),
      catchError(() => of(location)),
    );
  }

  getLocationsWithMapIconURL(locations: Location[]): Observable<Location[]> {
    return forkJoin(locations.map((location) => this.getLocationWithMapIconURL(location))).pipe(
      defaultIfEmpty([]),
    );
  }

  /** The vendor's id of a restaurant, given the id itself or the restaurant's slug. */
  getLocationID(idOrSlug: string): Observable<string> {
    if (!isNaN(Number(idOrSlug))) return of(idOrSlug);
    return this.read((cms) => cms.getSingleLocationBySlug(idOrSlug)).pipe(
      map((content) => {
        if (!content) throw new ProviderError('This restaurant does not exist.');
        return content.menu_id;
      }),
    );
  }

  /** Adds only the slug and the colours, which is all that a list needs. */
  getSingleLocationWithSlug(location: Location): Observable<Location> {
    return this.read((cms) => cms.getLocations()).pipe(
      map((contents) => withLocationSlug(location, contents)),
      catchError(() => of(location)),
    );
  }

  getMenuWithImages(menu: Menu, useCategoryOrder = false): Observable<Menu> {
    return this.read((cms) =>
      forkJoin({
        categories: cms.getContentCategories(),
        products: cms.getContentProducts(),
        texts: cms.getTextFields(),
      }),
    ).pipe(map((content) => withMenuContent(menu, content, useCategoryOrder)));
  }

  getProductWithImages(product: Product): Observable<Product> {
    return this.read((cms) =>
      forkJoin([cms.getContentProducts(), cms.getContentOptions(), cms.getModifierGroups()]),
    ).pipe(
      map(([contents, ingredients, modifierGroups]) => ({
        ...withProductContent(product, contents),
        optionGroups:
          product.optionGroups?.map((group) =>
            getOptionGroupWithImages(group, ingredients, modifierGroups),
          ) ?? null,
      })),
    );
  }

  getOrderItemsWithSlugsandImages(order: Order): Observable<Order> {
    return this.read((cms) => {
      // Guests with a basket usually open products next, so their content is read ahead.
      cms.getInitialData();
      return forkJoin([cms.getContentProducts(), this.getLocationWithMapIconURL(order.location)]);
    }).pipe(
      map(([contents, location]) => ({
        ...order,
        location,
        items: order.items.map((item) => withLineContent(item, contents)),
      })),
    );
  }

  getUpsellsWithImages(upsells: Upsells): Observable<Upsells> {
    return this.read((cms) => cms.getContentProducts()).pipe(
      map((contents) => ({
        ...upsells,
        items: upsells.items.map((item) => withUpsellContent(item, contents)),
      })),
    );
  }

  /**
   * The number that itwercs needs for the order's handoff. Without a handoff the order becomes a dine-in one.
   */
  getDestinationId(order: Order): Observable<number> {
    order.handoffType ??= HandoffType.dineIn;
    return this.read((cms) => cms.getItwercsSettings()).pipe(
      map((settings) => firstNumber(settings?.handoff_type, order.handoffType)),
    );
  }

  /** Adds the number that itwercs needs for the kind of payment. */
  getTenderTypeFromCardBrand<T extends { TenderId: number }>(payment: T): Observable<T> {
    return this.read((cms) => cms.getItwercsSettings()).pipe(
      map((settings) => ({
        ...payment,
        TenderId: firstNumber(settings?.payment_type, payment.TenderId, 0),
      })),
    );
  }

  private read<T>(pick: (cms: DirectusService) => Observable<T>): Observable<T> {
    return this.cms.getService().pipe(switchMap(pick));
  }
}

/** The first of these entries that the brand has filled in. Not a number if there is none. */
function firstNumber(entries: ItwercsNumbers | undefined, ...keys: number[]): number {
  return Number(keys.map((key) => entries?.[key]).find((entry) => entry != null && entry !== ''));
}
