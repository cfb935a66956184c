/*
 * Reads menus and single products from itwercs, maps them and adds the content's images. Both ways
 * first translate the location into the restaurant's id. The menu read is shared: `getProduct`
 * also needs the menu, from which the product gets its alcohol mark. Raw product details and
 * finished menus are cached for five minutes, or until `OutdatedMenu` clears them.
 */
import { Injectable, inject } from '@angular/core';
import { ContentService } from '@app/core/cms/content.service';
import { cached } from '@app/core/cms/response-cache';
import { OutdatedMenu } from '@app/core/providers/outdated-menu';
import { currentTime } from '@app/core/time/current-time';
import { HandoffType } from '@app/records/handoff-type';
import { Menu } from '@app/records/menu';
import { Product } from '@app/records/product';
import { Observable, forkJoin, map, switchMap } from 'rxjs';
import { withAlcoholMark } from '../with-alcohol-mark';
import { ItwercsAPIService } from './itwercs-api.service';
import { ItwercsBasketService } from './itwercs-basket.service';
import { ItwercsMappingService } from './itwercs-mapping.service';

/** The restaurants' menus with the brand's pictures and texts. */
@Injectable({ providedIn: 'root' })
export class ItwercsMenuService {
  /**
   * `readProduct` below takes a method from `api` while the object is being built, and fields are
   * initialised from top to bottom. The injected fields therefore have to stay above the cached
   * ones.
   */
  private readonly api = inject(ItwercsAPIService);
  private readonly mapping = inject(ItwercsMappingService);
  private readonly content = inject(ContentService);
  private readonly baskets = inject(ItwercsBasketService);
  private readonly outdated = inject(OutdatedMenu);

  /** The menu is the same for every handoff. */
  readonly getMenuByHandoffType = (location: string): Observable<Menu> =>
    this.content.getLocationID(location).pipe(switchMap((id) => this.readMenu(id)));

  /** Price and options depend on the basket's handoff and time, so there has to be one. */
  readonly getProduct = (
    location: string,
    _handoffType: HandoffType,
    menuID: string | null,
    categoryID: string | null,
    productID: string | null,
  ): Observable<Product> =>
    forkJoin([this.content.getLocationID(location), this.baskets.getExisting()]).pipe(
      switchMap(([id, { order, destinationID }]) =>
        forkJoin([
          this.readProduct(
            id,
            String(productID),
            order.orderReadyTimestamp ?? currentTime(),
            this.mapping.toDestination(destinationID),
          ),
          this.readMenu(id),
        ]),
      ),
      map(([item, menu]) => withAlcoholMark(this.mapping.menuItemToProduct(item), menu)),
      // The vendor doesn't tell where on the menu the product is.
      map((product) => ({ ...product, menuID, categoryID })),
      switchMap((product) => this.content.getProductWithImages(product)),
    );

  /**
   * Buttons that aren't available or have no menu item are dropped before the mapping. A page that
   * loses all its buttons this way keeps an empty list, and `screenPagesToMenu` then leaves the
   * page out. The pages are copied rather than changed. The images are added inside the cache, so
   * they are not fetched again for each reader.
   */
  private readonly readMenu = cached(
    (locationID: string): Observable<Menu> =>
      this.api.getFilteredScreenPages(locationID).pipe(
        map((pages) =>
          pages.map((page) => ({
            ...page,
            Buttons: page.Buttons?.filter(({ Availability, MenuItem }) => Availability && MenuItem) ?? [],
          })),
        ),
        map((pages) => this.mapping.screenPagesToMenu(locationID, pages)),
        switchMap((menu) => this.content.getMenuWithImages(menu, true)),
      ),
    { maxAge: 300_000, clearOn: this.outdated },
  );

  /** Each card on the menu reads its product. */
  private readonly readProduct = cached(this.api.getMenuItemDetails, {
    maxAge: 300_000,
    maxCount: 100,
    clearOn: this.outdated,
  });
}
