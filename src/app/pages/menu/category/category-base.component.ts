import { DestroyRef, Directive, OnInit, afterRenderEffect, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MobileService } from '@app/core/mode/mobile.service';
import { Category, categorySlug } from '@app/records/menu';
import { listedProducts } from '@app/pages/ordering/products/listed-categories';
import { MenuPageBaseComponent } from '@app/pages/menu/menu-page-base.component';
import { promotionSpan } from '@app/pages/menu/promotion-span';
import { UpdateTitle } from '@app/actions/app.actions';
import { filter } from 'rxjs';

/** The page of one category with its products. */
@Directive()
export abstract class CategoryBaseComponent extends MenuPageBaseComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly mobile = inject(MobileService);

  protected readonly category = computed(() => {
    const { menu, selectedCategory } = this.menu();
    if (!selectedCategory || !this.isOpened(selectedCategory) || this.cannotOrderHere()) return null;
    // If the restaurant has published its menu anew, that arrives first.
    const current = menu?.categories.find((each) => categorySlug(each) === categorySlug(selectedCategory));
    return current && idsOf(current) !== idsOf(selectedCategory) ? current : selectedCategory;
  });
  protected readonly products = computed(() =>
    listedProducts(this.category(), this.user(), this.menu().showFullMenu),
  );
  /** The number of columns, of twelve, that the promotion fills; null hides it. */
  protected readonly gridColSize = computed(() => {
    const { products } = this.category() ?? {};
    return products ? promotionSpan(products.length, this.mobile.width()) : null;
  });

  constructor() {
    super();
    const isShown = computed(() => !!this.category());
    // Until then the page may have been too short for the place to which the guest returns.
    afterRenderEffect(() => {
      if (isShown()) this.top$.next(this.top$.value);
    });
  }

  ngOnInit(): void {
    this.menuService.checkMenuParameters(this.params);
    this.store
      .select(({ menu }) => menu.selectedCategory)
      .pipe(
        filter((category) => !!category && this.isOpened(category)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((category) => this.introduce(category!));
  }

  protected tryAgain(): void {
    this.menuService.checkMenuParameters(this.params);
  }

  private introduce({ name, seoDescription }: Category): void {
    this.store.dispatch(new UpdateTitle(name));
    this.page.describe(name, { description: seoDescription });
  }

  /** The store may still hold the category of the last page. */
  private isOpened({ nameSlug, categoryID }: Category): boolean {
    return [nameSlug, categoryID].includes(this.params['category']);
  }
}

function idsOf({ products }: Category): string {
  return products.map(({ productID }) => productID).join();
}
