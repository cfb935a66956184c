/*
 * Lays out the category page for phones, with the data and the start of the menu taken from
 * CategoryBaseComponent. CategoryComponent imports it statically, unlike the desktop and tableside
 * pages, so whatever is added to the imports here is downloaded together with it.
 */
import { Component } from '@angular/core';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { KeptScrollDirective } from '@app/core/ui/kept-scroll.directive';
import { CategoryBlockComponent } from '@app/pages/menu/components/category-block/category-block.component';
import { FilterSortBarComponent } from '@app/pages/menu/components/filter-sort-bar/filter-sort-bar.component';
import { OrderControlsComponent } from '@app/pages/menu/components/order-controls/order-controls.component';
import { MenuHeaderComponent } from '@app/pages/menu/menu-header/menu-header.component';
import { MenuLoadingComponent } from '@app/pages/menu/menu-loading.component';
import { ProductGridComponent } from '@app/pages/ordering/products/product-grid.component';
import { PromotionTileComponent } from '@app/pages/promotions/promotion-tile.component';
import { CategoryBaseComponent } from './category-base.component';
import { NutritionKeyComponent } from './nutrition-key.component';

/**
 * The page scrolls in its own box rather than with the window. The column is minmax(0, 1fr), as a
 * plain 1fr wouldn't get narrower than its content, and one wide row could push the page beyond
 * the edge of the phone.
 */
@Component({
  selector: 'app-mobile-category',
  imports: [
    CategoryBlockComponent,
    EmptyStateComponent,
    FilterSortBarComponent,
    KeptScrollDirective,
    MenuHeaderComponent,
    MenuLoadingComponent,
    NutritionKeyComponent,
    OrderControlsComponent,
    ProductGridComponent,
    PromotionTileComponent,
  ],
  templateUrl: './mobile-category.component.html',
  styleUrl: '../../../core/ui/full-page.scss',
  styles: `
    .page {
      overflow-y: auto;
    }

    .menu {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--ov-space-2);
      padding: var(--ov-space-2);
    }

    .loading {
      padding: var(--ov-space-2);
    }
  `,
})
export class MobileCategoryComponent extends CategoryBaseComponent {}
