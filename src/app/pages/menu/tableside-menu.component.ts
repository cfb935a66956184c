/*
 * Shows the categories with the cart beside them in `tableside` mode. State and handlers come from
 * `MenuBaseComponent`, so the class body stays empty. While there are no categories, the loading
 * component takes the place of the grid and its `retry` runs `tryAgain()`; the cart is outside
 * that condition and stays. `MenuComponent` loads this with `import()`, and a static import there
 * would add the cart to what phones download.
 */
import { Component } from '@angular/core';
import { KeptScrollDirective } from '@app/core/ui/kept-scroll.directive';
import { CartComponent } from '@app/pages/cart/cart.component';
import { CategoryGridComponent } from './components/category-grid/category-grid.component';
import { FilterSortBarComponent } from './components/filter-sort-bar/filter-sort-bar.component';
import { MenuBaseComponent } from './menu-base.component';
import { MenuLoadingComponent } from './menu-loading.component';

@Component({
  selector: 'app-tableside-menu',
  imports: [
    CartComponent,
    CategoryGridComponent,
    FilterSortBarComponent,
    KeptScrollDirective,
    MenuLoadingComponent,
  ],
  template: `
    @if (showMenuDisplayToggle()) {
      <app-filter-sort-bar [gridView]="app().menuView" (gridToggle)="updateMenuDisplay($event)" />
    }
    <div class="menu" [appKeptScroll]="top$">
      @if (categories().length) {
        <app-category-grid [categories]="categories()" [isWide]="true" />
      } @else {
        <app-menu-loading [reason]="missing" (retry)="tryAgain()" />
      }
    </div>
    <app-cart [currencyCode]="order().currencyCode" [hidePrice]="hidePrice()" [hideLineItems]="true" />
  `,
  styleUrl: './tableside-menu-page.scss',
  styles: `
    app-menu-loading {
      @media (min-width: 768px) {
        --span: 3;
      }
    }
  `,
})
export class TablesideMenuComponent extends MenuBaseComponent {}
