/*
 * Answers menu, product and upsell requests by joining Olo's records with the content service's
 * pictures and texts. Menu and product requests first turn the location into an ID, then go
 * through cached reads. A product read builds on the menu read: the dish is looked up in the
 * mapped menu, while its options come from a request of their own. The three caches hand over the
 * same outdated-menu signal as clearOn, so menus and the products built from them are cleared
 * together.
 */
import { Injectable, inject } from '@angular/core';
import { ContentService } from '@app/core/cms/content.service';
import { cached } from '@app/core/cms/response-cache';
import { OutdatedMenu } from '@app/core/providers/outdated-menu';
import { HandoffType } from '@app/records/handoff-type';
import { Menu } from '@app/records/menu';
import { Product } from '@app/records/product';
import { ProviderError } from '@app/records/provider-error';
import { Upsells } from '@app/records/upsells';
import { Observable, forkJoin, map, switchMap } from 'rxjs';
import { has } from '../expecting-list';
import { OloAPIService } from './olo-api.service';
import { OloMappingService } from './olo-mapping.service';
import { OloCategory, OloModifiers } from './olo-menu-records';

/** The restaurants' menus with the brand's pictures and texts. */
@Injectable({ providedIn: 'root' })
export class OloMenuService {
  private readonly api = inject(OloAPIService);
  private readonly mapping = inject(OloMappingService);
  private readonly content = inject(ContentService);
  private readonly outdated = inject(OutdatedMenu);

  readonly getMenuByHandoffType = (location: string, handoffType: HandoffType): Observable<Menu> =>
    this.content.getLocationID(location).pipe(switchMap((id) => this.readMenu(id, handoffType)));

  /**
   * The menu ID isn't used, because the location and the handoff type already decide which menu is
   * read. The raw modifiers that come along with the product are dropped here.
   */
  readonly getProduct = (
    location: string,
    handoffType: HandoffType,
    _menuID: string | null,
    categoryID: string | null,
    productID: string | null,
  ): Observable<Product> =>
    this.content.getLocationID(location).pipe(
      switchMap((id) => this.shareProduct(id, handoffType, categoryID, String(productID))),
      map(({ product }) => product),
    );

  readonly getProviderUpsells = (orderID: string): Observable<Upsells> =>
    this.api.getEligibleUpsellItems(orderID).pipe(
      map((upsells) => this.mapping.toUpsell(upsells)),
      switchMap((upsells) => this.content.getUpsellsWithImages(upsells)),
    );

  private readonly readMenu = cached(
    (locationID: string, handoffType: HandoffType): Observable<Menu> => {
      // Translated first, because the products name their unavailable handoffs in Olo's words, not
      // in the app's.
      const mode = this.mapping.handoffTypeToHandoffType(handoffType);
      // The filter has to run before the mapping, on Olo's own records, where
      // unavailablehandoffmodes can still be read. If Olo sends null for the categories, the
      // mapping gets undefined.
      return this.api.getRestaurantMenu(locationID).pipe(
        map((menu) => ({
          ...menu,
          categories: menu.categories?.map((category) => offeredFor(mode, category)),
        })),
        map((menu) => this.mapping.restaurantMenuToMenu(locationID, menu)),
        switchMap((menu) => this.content.getMenuWithImages(menu)),
      );
    },
    { maxAge: 300_000, maxCount: 100, clearOn: this.outdated },
  );

  /**
   * Both requests run side by side, and if either fails, the whole read fails. An error thrown by
   * findProduct inside the switchMap also reaches the subscriber as a failed Observable.
   */
  private readonly readProduct = cached(
    (locationID: string, handoffType: HandoffType, categoryID: string | null, productID: string) =>
      forkJoin([
        this.readMenu(locationID, handoffType),
        this.api.getProductModifiersAndOptions(productID),
      ]).pipe(
        switchMap(([menu, modifiers]) => {
          const product = this.mapping.productModifiersToProduct(
            findProduct(menu, categoryID, productID),
            modifiers.optiongroups,
            menu.imageBaseUrl,
          );
          // The raw modifiers travel with the finished product so that keepIf below can look at
          // them.
          return this.content
            .getProductWithImages(product)
            .pipe(map((complete) => ({ product: complete, modifiers })));
        }),
      ),
    {
      maxAge: 900_000,
      maxCount: 100,
      clearOn: this.outdated,
      keepIf: ({ modifiers }) => has<OloModifiers>('optiongroups')(modifiers),
    },
  );

  /** A page and its cards ask for the same dish one after the other. One answer is enough, also without options. */
  private readonly shareProduct = cached(this.readProduct, {
    maxAge: 10_000,
    maxCount: 100,
    clearOn: this.outdated,
  });
}

function offeredFor(mode: string, category: OloCategory): OloCategory {
  // For the mode "curbside", a product that lists ["curbside"] is dropped and one that lists
  // ["dispatch"] stays. A product without a list stays, too.
  const products = category.products?.filter(
    ({ unavailablehandoffmodes }) => !unavailablehandoffmodes?.includes(mode),
  );
  return { ...category, products };
}

/** The category is needed because a product can be in several. */
function findProduct(menu: Menu, categoryID: string | null, productID: string): Product {
  const category = menu.categories.find((each) => each.categoryID === categoryID);
  // With a category ID of null or one that isn't on this menu, the search covers the categories in
  // their order and then the single-use products, and the first match wins. Once a category is
  // found, the others aren't searched.
  const categories = category ? [category] : [...menu.categories, menu.singleUseProducts];
  const product = categories
    .flatMap((each) => each?.products ?? [])
    .find((each) => each.productID === productID);
  if (!product) throw new ProviderError('This product is not on the menu.');
  return product;
}
