import { Pipe, PipeTransform, inject } from '@angular/core';
import { Category } from '@app/records/menu';
import { OrderItem } from '@app/records/order-item';
import { Product } from '@app/records/product';
import { AppStore } from '@app/actions/app-store';
import {
  availableCategories,
  availableProducts,
  categoryImage,
  categoryOf,
  isSingleUse,
  notInOrder,
  visibleTo,
} from '@app/core/utility/menu';

@Pipe({ name: 'categoryFromProduct' })
export class CategoryFromProductPipe implements PipeTransform {
  private readonly store = inject(AppStore);

  transform(product: Product): Category | null {
    return categoryOf(product, this.store.snapshot.menu.menu);
  }
}

@Pipe({ name: 'isSingleUse', pure: false })
export class IsSingleUsePipe implements PipeTransform {
  private readonly store = inject(AppStore);

  transform(product: Product | OrderItem): boolean {
    return isSingleUse(product, this.store.snapshot.menu.menu);
  }
}

@Pipe({ name: 'productNotInCart', pure: false })
export class ProductNotInCartPipe implements PipeTransform {
  private readonly store = inject(AppStore);

  transform(products: Product[] | null | undefined): Product[] | null | undefined {
    return notInOrder(products, this.store.snapshot.order.order);
  }
}

@Pipe({ name: 'daypartCategories', pure: false })
export class DaypartCategoriesPipe implements PipeTransform {
  readonly transform = availableCategories;
}

@Pipe({ name: 'daypartProducts' })
export class DaypartProductsPipe implements PipeTransform {
  readonly transform = availableProducts;
}

@Pipe({ name: 'secretCategories', pure: false })
export class SecretCategoriesPipe implements PipeTransform {
  readonly transform = visibleTo<Category>;
}

@Pipe({ name: 'secretProducts', pure: false })
export class SecretProductsPipe implements PipeTransform {
  readonly transform = visibleTo<Product>;
}

@Pipe({ name: 'defaultCategoryImage' })
export class DefaultCategoryImagePipe implements PipeTransform {
  readonly transform = categoryImage;
}
