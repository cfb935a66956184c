/*
 * Joins the vendor's menus and product details with what ContentService adds. Both public calls
 * first turn the location into the ID that the API takes, and then go through the cached
 * `readMenu`. A product needs the menu besides its own details, because the alcohol mark is worked
 * out from both.
 */
import { Injectable, inject } from '@angular/core';
import { ContentService } from '@app/core/cms/content.service';
import { cached } from '@app/core/cms/response-cache';
import { OutdatedMenu } from '@app/core/providers/outdated-menu';
import { HandoffType } from '@app/records/handoff-type';
import { Menu } from '@app/records/menu';
import { Product } from '@app/records/product';
import { Observable, forkJoin, map, switchMap } from 'rxjs';
import { withAlcoholMark } from '../with-alcohol-mark';
import { NovadineAPIService } from './novadine-api.service';
import { NovadineMappingService } from './novadine-mapping.service';

/** The restaurants' menus with the brand's pictures and texts. */
@Injectable({ providedIn: 'root' })
export class NovadineMenuService {
  private readonly api = inject(NovadineAPIService);
  private readonly mapping = inject(NovadineMappingService);
  private readonly content = inject(ContentService);

  readonly getMenuByHandoffType = (location: string, handoffType: HandoffType): Observable<Menu> =>
    this.content.getLocationID(location).pipe(switchMap((id) => this.readMenu(id, handoffType)));

  /**
   * forkJoin waits for the details and the menu together, so a failure of either one fails the
   * product. The category in the details wins over the caller's, which fills in just for null or
   * undefined.
   */
  readonly getProduct = (
    location: string,
    handoffType: HandoffType,
    menuID: string | null,
    categoryID: string | null,
    productID: string | null,
  ): Observable<Product> =>
    this.content.getLocationID(location).pipe(
      switchMap((id) =>
        forkJoin([
          this.api.getStoreMenuCategoryItemDetails(id, String(menuID), String(categoryID), String(productID)),
          this.readMenu(id, handoffType),
        ]),
      ),
      map(([details, menu]) =>
        withAlcoholMark(this.mapping.toProductFromProductDetails(details, menuID), menu),
      ),
      // Some details don't name the category, which the basket needs.
      map((product) => ({ ...product, categoryID: product.categoryID ?? categoryID })),
      switchMap((product) => this.content.getProductWithImages(product)),
    );

  /**
   * The first menu of the reply is the one used. `locationID` is added here because toMenu doesn't
   * know it. Pictures are joined inside the cached function, so they are part of its result.
   */
  private readonly readMenu = cached(
    (locationID: string, handoffType: HandoffType): Observable<Menu> =>
      this.api.getStoreBaseMenu(locationID, this.mapping.toServiceTypeID(handoffType)).pipe(
        map(([menu]) => ({ ...this.mapping.toMenu(menu), locationID })),
        switchMap((menu) => this.content.getMenuWithImages(menu)),
      ),
    { maxAge: 900_000, maxCount: 100, clearOn: inject(OutdatedMenu) },
  );
}
