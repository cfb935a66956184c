/*
 * Shows the dishes of the category that the parent hands in, and opens another one when a tab is
 * chosen. The list follows from that input and from the user and the menu in the store. A choice
 * goes the other way: it resets the kept scroll position and then asks MenuService to set the
 * category, so the input changes only through the parent.
 */
import { Component, computed, inject, input } from '@angular/core';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { Category, categorySlug } from '@app/records/menu';
import { CategoryHeadingComponent } from '@app/pages/menu/components/category-heading/category-heading.component';
import { CategoryJumpNavComponent } from '@app/pages/menu/components/category-jump-nav/category-jump-nav.component';
import { OrderControlsComponent } from '@app/pages/menu/components/order-controls/order-controls.component';
import { MenuScrollService } from '@app/pages/menu/menu-scroll.service';
import { listedProducts } from '@app/pages/ordering/products/listed-categories';
import { MenuService } from '@app/pages/ordering/menu.service';
import { ProductCardComponent } from '@app/pages/ordering/products/product-card.component';
import { AppStore } from '@app/actions/app-store';

/** One category as a list, with links to the others. */
@Component({
  selector: 'app-category-block',
  imports: [
    CategoryHeadingComponent,
    CategoryJumpNavComponent,
    EmptyStateComponent,
    OrderControlsComponent,
    ProductCardComponent,
  ],
  templateUrl: './category-block.component.html',
  styleUrl: './category-block.component.scss',
})
export class CategoryBlockComponent {
  private readonly store = inject(AppStore);
  private readonly menuService = inject(MenuService);
  private readonly scroll = inject(MenuScrollService);

  readonly category = input<Category | null>();

  protected readonly menu = this.store.selectSignal(({ menu }) => menu.menu);
  private readonly user = this.store.selectSignal(({ user }) => user.user);
  private readonly showFullMenu = this.store.selectSignal(({ menu }) => menu.showFullMenu);
  /**
   * Uses the same rule as the page's own list in CategoryBaseComponent, so that both show the same
   * dishes. It is worked out anew when the category, the user or showFullMenu changes.
   */
  protected readonly products = computed(() =>
    listedProducts(this.category(), this.user(), this.showFullMenu()),
  );

  /** A tab leads to the top, also of the open category and of those that the guest has scrolled before. */
  protected open(category: Category): void {
    // Comes before the category is set, so that its place is already 0 when it opens. Categories
    // are told apart by their slug here.
    this.scroll.topOf(categorySlug(category)).next(0);
    this.menuService.setCategory(category);
  }
}
