/*
 * Renders the open category from the store's menu state and hands each tap on a product to
 * MenuService. The tiles follow the selected category directly, while the heading goes through a
 * linked signal that remembers the last one. So when the selection becomes null, the tiles give
 * way to a single card without a product, but the heading keeps its text. The scroll button gets
 * the section element itself and moves that.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { Category } from '@app/records/menu';
import { listedProducts } from '@app/pages/ordering/products/listed-categories';
import { MenuService } from '@app/pages/ordering/menu.service';
import { AppStore } from '@app/actions/app-store';
import { KioskProductCardComponent } from './kiosk-category-card.component';
import { KioskScrollButtonComponent } from './kiosk-scroll-button.component';

/** Shows the products of the open category as tiles. */
@Component({
  selector: 'app-kiosk-category-block',
  imports: [KioskProductCardComponent, KioskScrollButtonComponent],
  template: `
    <section #area>
      <header>
        <button type="button" class="ov-secondary-link" (click)="backClicked()">
          <i class="bi bi-chevron-left" aria-hidden="true"></i> Categories
        </button>
        <h2>{{ category()?.name }}</h2>
      </header>
      <div class="tiles">
        @if (selected()) {
          @for (product of products(); track product.productID) {
            <app-kiosk-product-card
              isProduct="true"
              [imageURL]="product.thumbnailImageURL"
              [product]="product"
              [productLoading]="menuService.productLoading()"
              (addToOrder)="menuService.checkIfAlcohol(product)"
              (modifyProduct)="menuService.modifyClicked(product)"
            />
          }
        } @else {
          <app-kiosk-product-card />
        }
      </div>
    </section>
    <app-kiosk-scroll-button [element]="area" />
  `,
  styleUrl: './kiosk-block.scss',
})
export class KioskCategoryBlockComponent {
  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);
  protected readonly menuService = inject(MenuService);

  /**
   * An input of the product list, so a change of user lists the products anew.
   */
  private readonly user = this.store.selectSignal(({ user }) => user.user);
  protected readonly selected = this.store.selectSignal(({ menu }) => menu.selectedCategory);
  /** Keeps the former category while the next one is loading. */
  protected readonly category = linkedSignal<Category | null, Category | null>({
    source: this.selected,
    // With A open, then null, then B, this yields A, A, B. Before the first selection there is no
    // previous value, so it yields null and the heading stays empty.
    computation: (selected, previous) => selected ?? previous?.value ?? null,
  });
  /**
   * Reads the selection and not the remembered category, so that old products never stand under a
   * category that is still loading.
   */
  protected readonly products = computed(() => listedProducts(this.selected(), this.user(), true) ?? []);

  backClicked(): void {
    this.navigation.navigateToMenuPage(this.menuService.restaurantID());
  }
}
