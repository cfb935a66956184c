/*
 * Narrows one category to the products that its list may show and offers them to the template. The
 * category comes from the parent, while the guest and the choice of the full menu come from the
 * store, so the list follows a change in any of the three without the parent's help. The event
 * carries no payload, because the parent already knows which category it passed in.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { Category } from '@app/records/menu';
import { CategoryHeadingComponent } from '@app/pages/menu/components/category-heading/category-heading.component';
import { listedProducts } from '@app/pages/ordering/products/listed-categories';
import { ProductCardComponent } from '@app/pages/ordering/products/product-card.component';
import { AppStore } from '@app/actions/app-store';

/** A category's products: a line that scrolls on phones, a grid on other screens. */
@Component({
  selector: 'app-category-scroller',
  imports: [CategoryHeadingComponent, ProductCardComponent],
  templateUrl: './category-scroller.component.html',
  styleUrl: './category-scroller.component.scss',
})
export class CategoryScrollerComponent {
  private readonly store = inject(AppStore);

  readonly category = input.required<Category>();

  /** The guest wants to open the category's page. */
  readonly clickCategory = output<void>();

  private readonly user = this.store.selectSignal(({ user }) => user.user);
  private readonly showFullMenu = this.store.selectSignal(({ menu }) => menu.showFullMenu);
  protected readonly navbarSettings = this.store.selectSignal(({ app }) => app.navbarSettings);
  protected readonly products = computed(() =>
    listedProducts(this.category(), this.user(), this.showFullMenu()),
  );
}
