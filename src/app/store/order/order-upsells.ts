/*
 * Fills `upsells` in the order state from the vendor, from the brand's content or from the content
 * of one product. The content gives names, not products, so `loadFromMenu` matches them with the
 * menu of the current basket and then fetches each match for that basket. The brand's way runs
 * from the content through `brandUpsells` to the menu. Without a match the result is an empty list
 * rather than silence, so that an earlier offer is replaced.
 */
import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { MenuProviderService } from '@app/core/providers/menu-provider.service';
import { ContentProduct } from '@app/records/cms/content-product';
import { Menu } from '@app/records/menu';
import { Order } from '@app/records/order';
import { Product } from '@app/records/product';
import { AppStore } from '@app/actions/app-store';
import { OrderContext } from '@app/actions/order-state.model';
import { withChoices } from '@app/store/menu/menus';
import { SetMenu } from '@app/actions/menu.actions';
import { Observable, defaultIfEmpty, forkJoin, map, of, switchMap, tap } from 'rxjs';
import { CurrentBasket } from './current-basket';

/** Finds products to offer beside the whole basket, or beside one product. */
@Injectable({ providedIn: 'root' })
export class OrderUpsells {
  private readonly store = inject(AppStore);
  private readonly directus = inject(DirectusService);
  private readonly basket = inject(CurrentBasket);
  private readonly menuProvider = inject(MenuProviderService);

  /**
   * The source depends on a setting of the app, so nothing is asked until the settings have
   * arrived.
   */
  checkBasket(ctx: OrderContext, orderID: string): Observable<unknown> {
    return this.store
      .whenSet(({ app }) => app.mainSettings)
      .pipe(
        switchMap(({ use_provider_upsells }) =>
          use_provider_upsells ? this.askVendor(orderID) : this.askBrand(),
        ),
        tap((upsells) => ctx.patchState({ upsells })),
      );
  }

  /**
   * The `productId` values serve as names here, since `loadFromMenu` compares them with
   * `product.name`. Missing content or a missing list becomes an empty list, which still reaches
   * the patch.
   */
  checkProduct(ctx: OrderContext, productName: string): Observable<unknown> {
    return this.directus.getSingleProductByID(productName).pipe(
      map((content) => content?.upsell_ids?.map(({ productId }) => productId) ?? []),
      switchMap((names) => this.loadFromMenu(names)),
      tap((items) => ctx.patchState({ upsells: { items } })),
    );
  }

  private askVendor(orderID: string) {
    return this.menuProvider
      .ask((vendor) => vendor.getProviderUpsells(orderID))
      .pipe(
        // Clears the old offer, which belonged to another basket.
        map((upsells) => (upsells?.items ? upsells : { items: [] })),
      );
  }

  private askBrand() {
    return this.directus.getContentProducts().pipe(
      switchMap((contents) => this.basket.forBasket(({ basket }) => of(brandUpsells(contents, basket)))),
      switchMap((names) => this.loadFromMenu(names)),
      map((products) => ({ items: products.map(withChoices) })),
    );
  }

  /**
   * Without names it answers at once and reads neither basket nor menu. Otherwise the products are
   * fetched side by side, and `forkJoin` gives them in the order of the menu once the last has
   * come.
   */
  private loadFromMenu(names: string[]): Observable<Product[]> {
    if (!names.length) return of([]);
    // `forkJoin` completes without a value if it gets an empty list. The default at the end turns
    // that into an empty offer; without it, the callers' patch would never run.
    return this.basket
      .forBasket(({ basket }) =>
        this.getMenu(basket).pipe(
          switchMap((menu) =>
            forkJoin(productsNamed(names, menu).map((product) => this.basket.getProduct(basket, product))),
          ),
        ),
      )
      .pipe(defaultIfEmpty([]));
  }

  /** Reads the menu if it isn't in the store. */
  private getMenu({ location, handoffType }: Order): Observable<Menu> {
    const { menu } = this.store.snapshot.menu;
    if (menu) return of(menu);
    // The menu is read from the state after the action, because the dispatch itself doesn't hand
    // it over.
    return this.store
      .dispatch(new SetMenu(location.locationID, handoffType))
      .pipe(switchMap(() => this.store.whenSet((state) => state.menu.menu)));
  }
}

/** The names of the products that the brand recommends for this basket. */
export function brandUpsells(contents: ContentProduct[], { items }: Order): string[] {
  // `filter` makes a new array, so the `unshift` below doesn't alter the caller's contents.
  const offered = contents.filter(({ is_upsell }) => is_upsell);
  for (const { name_slug, upsell_if_not_in_cart } of contents) {
    if (items.some(({ nameSlug }) => nameSlug === name_slug)) continue;
    for (const { upsell_products } of upsell_if_not_in_cart ?? []) {
      // The product may have been deleted.
      if (!upsell_products) continue;
      const isOffered = offered.some((product) => product.name_slug === upsell_products.name_slug);
      // What the basket lacks goes before what is flagged. If dip and then sauce are added to
      // fries, the result is sauce, dip, fries.
      if (!isOffered) offered.unshift(upsell_products);
    }
  }
  // A product without a name drops out, because `flatMap` flattens the empty array to nothing.
  return offered.flatMap(({ name }) => name ?? []);
}

/**
 * What can be ordered now, in the menu's order. It doesn't matter how many categories have a product, but if its name
 * is given twice, it is listed twice.
 */
function productsNamed(names: string[], { categories }: Menu): Product[] {
  const onSale = categories
    .flatMap(({ products }) => products)
    .filter(({ currentlyAvailable }) => currentlyAvailable);
  // Keyed by ID, a product from two categories stays once, at the place where it first appeared.
  const unique = new Map(onSale.map((product) => [product.productID, product]));
  return [...unique.values()].flatMap((product) =>
    names.filter((name) => name === product.name).map(() => product),
  );
}
