/*
 * Lays out the category page for each mode other than mobile and tableside, as the default case of
 * CategoryComponent. The category, its products, the title and the retry come from
 * CategoryBaseComponent, so a change there reaches the phone and tableside pages, too. It is
 * loaded by a dynamic import: a static one from code that phones load would make them download the
 * cart as well.
 */
import { Component, inject } from '@angular/core';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { KeptScrollDirective } from '@app/core/ui/kept-scroll.directive';
import { CartComponent } from '@app/pages/cart/cart.component';
import { KioskNavbarComponent } from '@app/pages/kiosk/kiosk-navbar.component';
import { CartService } from '@app/pages/ordering/basket/cart.service';
import { OrderControlsComponent } from '@app/pages/menu/components/order-controls/order-controls.component';
import { MenuHeaderComponent } from '@app/pages/menu/menu-header/menu-header.component';
import { MenuLoadingComponent } from '@app/pages/menu/menu-loading.component';
import { ProductGridComponent } from '@app/pages/ordering/products/product-grid.component';
import { PromotionTileComponent } from '@app/pages/promotions/promotion-tile.component';
import { CategoryBaseComponent } from './category-base.component';
import { NutritionKeyComponent } from './nutrition-key.component';

/** Shows the basket beside the products. Kiosks use this page, too. */
@Component({
  selector: 'app-desktop-category',
  imports: [
    CartComponent,
    EmptyStateComponent,
    KeptScrollDirective,
    KioskNavbarComponent,
    MenuHeaderComponent,
    MenuLoadingComponent,
    NutritionKeyComponent,
    OrderControlsComponent,
    ProductGridComponent,
    PromotionTileComponent,
  ],
  templateUrl: './desktop-category.component.html',
  styleUrls: ['../../../core/ui/panel-page.scss', '../desktop-menu-page.scss'],
  host: { '[class.kiosk]': "mode.mode === 'kiosk'" },
})
export class DesktopCategoryComponent extends CategoryBaseComponent {
  /**
   * Protected rather than private, since a template can't reach private members.
   */
  protected readonly cartService = inject(CartService);
}
