import { Component } from '@angular/core';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { CategoryBlockComponent } from '@app/pages/menu/components/category-block/category-block.component';
import { FilterSortBarComponent } from '@app/pages/menu/components/filter-sort-bar/filter-sort-bar.component';
import { OrderControlsComponent } from '@app/pages/menu/components/order-controls/order-controls.component';
import { MenuHeaderComponent } from '@app/pages/menu/menu-header/menu-header.component';
import { ProductGridComponent } from '@app/pages/product/components/product-card/product-grid.component';
import { ModifyModalComponent } from '@app/pages/product/modify-modal/modify-modal.component';
import { PromotionTileComponent } from '@app/pages/promotions/promotion-tile.component';
import { CategoryBaseComponent } from './category-base.component';
import { NutritionKeyComponent } from './nutrition-key.component';

@Component({
  selector: 'app-mobile-category',
  imports: [
    CategoryBlockComponent,
    EmptyStateComponent,
    FilterSortBarComponent,
    MenuHeaderComponent,
    ModifyModalComponent,
    NutritionKeyComponent,
    OrderControlsComponent,
    ProductGridComponent,
    PromotionTileComponent,
  ],
  template: `
    @let promotion = app().promotionalContent;
    @switch (app().mainSettings?.menu_layout) {
      @case ('classic') {
        @if (showMenuDisplayToggle()) {
          <app-filter-sort-bar [gridView]="app().menuView" (gridToggle)="updateMenuDisplay($event)" />
        }
        @if (!menu().allProductsAlwaysAvailable) {
          <app-order-controls [isMenu]="false" />
        }
        <div class="menu">
          <app-menu-header [title]="category()?.name ?? ''" [description]="category()?.description" />
          @if (app().menuView; as view) {
            <app-product-grid
              [products]="currentProducts()"
              [category]="category()"
              [modifyModalRef]="modifyModal"
              [isListCard]="view === 'list'"
            >
              @if (
                category() &&
                  gridColSize &&
                  (promotion?.category_card_background_mobile ?? promotion?.category_card_background);
                as picture
              ) {
                <li><app-promotion-tile [image]="picture.data.full_url" /></li>
              }
            </app-product-grid>
          }
          @if (currentProducts()?.length === 0) {
            <app-empty-state icon="bi-clock"><p>Nothing here can be ordered right now.</p></app-empty-state>
          }
          @if (category() && app().mainSettings?.show_nutrition_key) {
            <app-nutrition-key />
          }
        </div>
      }
      @case ('improved') {
        @if (category(); as category) {
          <app-category-block [category]="category" />
        }
      }
    }

    <ng-template #modifyModal let-modal>
      <app-modify-modal [isLoading]="menuService.settingProduct" (closeModal)="modal.close()" />
    </ng-template>
  `,
  styles: `
    :host {
      overflow-y: auto;
    }

    .menu {
      display: grid;
      gap: var(--ov-space-2);
      padding: var(--ov-space-2);
    }
  `,
})
export class MobileCategoryComponent extends CategoryBaseComponent {}
