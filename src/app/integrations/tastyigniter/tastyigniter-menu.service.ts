/*
 * Builds a restaurant's menu out of two API replies, and picks single products from it. A location
 * is first turned into its id, then categories and dishes are fetched side by side, mapped into
 * one menu and given their images. A product look-up runs through that same path, so it finds
 * nothing that the menu doesn't have, and its result is kept for later calls.
 */
import { Injectable, inject } from '@angular/core';
import { ContentService } from '@app/core/cms/content.service';
import { cached } from '@app/core/cms/response-cache';
import { OutdatedMenu } from '@app/core/providers/outdated-menu';
import { HandoffType } from '@app/records/handoff-type';
import { Menu } from '@app/records/menu';
import { Product } from '@app/records/product';
import { ProviderError } from '@app/records/provider-error';
import { Observable, forkJoin, map, switchMap } from 'rxjs';
import { TastyIgniterAPIService } from './tastyigniter-api.service';
import { TastyIgniterLocationService } from './tastyigniter-location.service';
import { TastyIgniterMappingService } from './tastyigniter-mapping.service';

/** The restaurants' menus, which are the same for every handoff. */
@Injectable({ providedIn: 'root' })
export class TastyIgniterMenuService {
  private readonly api = inject(TastyIgniterAPIService);
  private readonly mapping = inject(TastyIgniterMappingService);
  private readonly locations = inject(TastyIgniterLocationService);
  private readonly content = inject(ContentService);

  /**
   * forkJoin emits once both requests have completed and fails if either does, so a menu is never
   * built from only one of them. The categories are mapped first because the dishes are sorted
   * into them.
   */
  readonly getMenuByHandoffType = (location: string, _handoffType: HandoffType): Observable<Menu> =>
    this.locations.getID(location).pipe(
      switchMap((id) =>
        forkJoin([this.api.getRestaurantCategories(id), this.api.getRestaurantMenu(id)]).pipe(
          map(([categories, menus]) =>
            this.mapping.tiMenusToOVProducts(
              id,
              menus,
              this.mapping.tiCategoriesToOVCategories(id, categories),
            ),
          ),
        ),
      ),
      switchMap((menu) => this.content.getMenuWithImages(menu)),
    );

  /**
   * The inject call in the options works because field initializers run in the injection context.
   */
  readonly getProduct = cached(
    (
      location: string,
      handoffType: HandoffType,
      _menuID: string | null,
      categoryID: string | null,
      productID: string | null,
    ): Observable<Product> =>
      this.getMenuByHandoffType(location, handoffType).pipe(
        map(({ categories }) => {
          // Without a categoryID the whole menu is searched, and the first match wins if a dish is
          // in several categories. A productID of null becomes the text "null", which normally
          // matches no dish and so ends in the error below.
          const product = categories
            .filter((category) => !categoryID || category.categoryID === categoryID)
            .flatMap(({ products }) => products)
            .find((each) => each.productID === String(productID));
          if (!product) throw new ProviderError('This product is not on the menu.');
          return product;
        }),
        switchMap((product) => this.content.getProductWithImages(product)),
      ),
    { maxAge: 900_000, maxCount: 100, clearOn: inject(OutdatedMenu) },
  );
}
