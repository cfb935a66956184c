import { Injectable, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { SetCategory, SetMenu } from '@app/actions/menu.actions';
import { Failure, mayBeGone } from '@app/core/messages/vendor-failure';
import { OutdatedMenu } from '@app/core/providers/outdated-menu';
import { categoryOf } from '@app/core/utility/menu';
import { MenuProviderService } from '@app/core/providers/menu-provider.service';
import { Category } from '@app/records/menu';
import { Product } from '@app/records/product';
import { withChoices } from '@app/store/menu/menus';
import { Observable, map, switchMap, tap } from 'rxjs';
import { OrderPlaceService } from '../order-place.service';

/** Finds the products of the open menu. */
@Injectable()
export class MenuProductsService {
  private readonly store = inject(AppStore);
  private readonly menuProvider = inject(MenuProviderService);
  private readonly place = inject(OrderPlaceService);
  private readonly outdatedMenu = inject(OutdatedMenu);
  /** The ids of all products that couldn't be read. */
  private readonly refused = new Set<string>();
  /** How often the menu was read anew. */
  private readings = 0;

  /** Reads a product with its options, for a card. */
  getProduct(categoryID: string | null, productID: string): Observable<Product> {
    return this.store
      .whenSet(({ menu }) => menu.menu)
      .pipe(
        switchMap((menu) => {
          const category =
            categoryID ?? (categoryOf({ productID }, menu) ?? menu.singleUseProducts)?.categoryID ?? '';
          const { restaurantID, selectedHandoffType } = this.place;
          const { readings } = this;
          return this.menuProvider
            .ask((provider) =>
              provider.getProduct(restaurantID(), selectedHandoffType(), menu.menuID, category, productID),
            )
            .pipe(
              tap({
                error: (failure: Failure) => mayBeGone(failure) && this.readAnew(productID, readings),
              }),
            );
        }),
        map(withChoices),
      );
  }

  /**
   * The restaurant may have published its menu anew, with other ids. If a product is refused again, another menu wouldn't
   * help. All products that were asked for before the menu was read anew share that reading.
   */
  private readAnew(productID: string, readings: number): void {
    const isKnown = this.refused.has(productID);
    this.refused.add(productID);
    if (isKnown || readings < this.readings) return;
    this.readings++;
    this.outdatedMenu.next();
    const [restaurant, handoff] = [this.place.restaurantID(), this.place.selectedHandoffType()];
    const category = this.place.categoryNameSlug();
    this.store.tryRun(new SetMenu(restaurant, handoff));
    if (category) this.store.tryRun(new SetCategory(restaurant, handoff, category));
  }

  getCategoryFromProduct(product: Product): Category | null {
    return categoryOf(product, this.place.menu());
  }
}
