import { Component } from '@angular/core';
import { CartComponent } from '@app/pages/cart/cart.component';
import { CategoryGridComponent } from './components/category-grid/category-grid.component';
import { FilterSortBarComponent } from './components/filter-sort-bar/filter-sort-bar.component';
import { MenuBaseComponent } from './menu-base.component';
import { MenuLoadingComponent } from './menu-loading.component';

@Component({
  selector: 'app-tableside-menu',
  imports: [CartComponent, CategoryGridComponent, FilterSortBarComponent, MenuLoadingComponent],
  template: `
    @if (showMenuDisplayToggle()) {
      <app-filter-sort-bar [gridView]="app().menuView" (gridToggle)="updateMenuDisplay($event)" />
    }
    <div class="menu">
      @if (categories().length) {
        <app-category-grid [categories]="categories()" [isWide]="true" />
      } @else {
        <app-menu-loading [hasMenu]="!!menu().menu" [hasFailed]="hasFailed" (retry)="loadMenu()" />
      }
    </div>
    <app-cart [currencyCode]="order().currencyCode" [hidePrice]="hidePrice()" [hideLineItems]="true" />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-height: 0;
    }

    // The last row can be scrolled above the basket.
    .menu {
      flex: 1;
      padding: var(--ov-space-2) var(--ov-space-2) 78px;
      overflow-y: auto;
    }

    app-cart {
      position: fixed;
      z-index: 1;
      right: 0;
      bottom: 0;
      left: 0;
    }
  `,
})
export class TablesideMenuComponent extends MenuBaseComponent {}
