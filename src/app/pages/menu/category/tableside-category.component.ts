/*
 * Lays out the category page for guests at a table, with the dishes above or beside a cart that
 * hides its line items. CategoryBaseComponent finds the category and its products and starts the
 * menu. If that start fails, the retry in the template leads back to it through tryAgain().
 */
import { Component } from '@angular/core';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { KeptScrollDirective } from '@app/core/ui/kept-scroll.directive';
import { CartComponent } from '@app/pages/cart/cart.component';
import { FilterSortBarComponent } from '@app/pages/menu/components/filter-sort-bar/filter-sort-bar.component';
import { MenuLoadingComponent } from '@app/pages/menu/menu-loading.component';
import { ProductGridComponent } from '@app/pages/ordering/products/product-grid.component';
import { CategoryBaseComponent } from './category-base.component';

/**
 * The notice compares the length with 0 rather than testing for a missing list, so that it stays
 * away while the products are unknown and appears for a list that is known to be empty. A failed
 * start replaces both the grid and the notice. The menu box is bound to top$, which the base class
 * sends out again once the category is shown, so the scrolling has to stay on this element.
 */
@Component({
  selector: 'app-tableside-category',
  imports: [
    CartComponent,
    EmptyStateComponent,
    FilterSortBarComponent,
    KeptScrollDirective,
    MenuLoadingComponent,
    ProductGridComponent,
  ],
  template: `
    @if (showMenuDisplayToggle()) {
      <app-filter-sort-bar [gridView]="app().menuView" (gridToggle)="updateMenuDisplay($event)" />
    }
    <div class="menu" [appKeptScroll]="top$">
      @if (category(); as category) {
        <h1>{{ category.name || 'Loading Products...' }}</h1>
        @if (category.description) {
          <p>{{ category.description }}</p>
        }
      }
      @if (menuService.hasStartFailed()) {
        <app-menu-loading reason="failed" (retry)="tryAgain()" />
      } @else {
        <app-product-grid
          [products]="products()"
          [category]="category()"
          [isListCard]="app().menuView !== 'card'"
        />
        @if (products()?.length === 0) {
          <app-empty-state icon="bi-clock"><p>Nothing here can be ordered right now.</p></app-empty-state>
        }
      }
    </div>
    <app-cart [currencyCode]="order().currencyCode" [hidePrice]="hidePrice()" [hideLineItems]="true" />
  `,
  styleUrl: '../tableside-menu-page.scss',
  styles: `
    .menu {
      text-align: center;
    }

    h1 {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }

    p {
      text-wrap: balance;
    }

    app-product-grid {
      margin-top: var(--ov-space-2);
      text-align: start;
    }
  `,
})
export class TablesideCategoryComponent extends CategoryBaseComponent {}
