import { Injectable, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { categoryOf } from '@app/core/utility/menu';
import { MenuProviderService } from '@app/core/providers/menu-provider.service';
import { Category } from '@app/records/menu';
import { Product } from '@app/records/product';
import { withChoices } from '@app/store/menu/menus';
import { Observable, map, switchMap } from 'rxjs';
import { OrderPlaceService } from '../order-place.service';

/** Finds the products of the open menu. */
@Injectable()
export class MenuProductsService {
  private readonly store = inject(AppStore);
  private readonly menuProvider = inject(MenuProviderService);
  private readonly place = inject(OrderPlaceService);

  /** Reads a product with its options, for a card. */
  getProduct(categoryID: string | null, productID: string): Observable<Product> {
    return this.store
      .whenSet(({ menu }) => menu.menu)
      .pipe(
        switchMap((menu) => {
          const category =
            categoryID ?? (categoryOf({ productID }, menu) ?? menu.singleUseProducts)?.categoryID ?? '';
          const { restaurantID, selectedHandoffType } = this.place;
          return this.menuProvider.ask((provider) =>
            provider.getProduct(restaurantID(), selectedHandoffType(), menu.menuID, category, productID),
          );
        }),
        map(withChoices),
      );
  }

  getCategoryFromProduct(product: Product): Category | null {
    return categoryOf(product, this.place.menu());
  }
}
