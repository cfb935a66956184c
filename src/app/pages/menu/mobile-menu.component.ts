/*
 * Mobile layout of the menu, which `MenuComponent` shows in `mobile` mode. The order and app state
 * come from `MenuBaseComponent`; this class adds the template and the check whether a group order
 * can be started.
 */
import { Component } from '@angular/core';
import { KeptScrollDirective } from '@app/core/ui/kept-scroll.directive';
import { offersGroupOrders } from '@app/pages/group-order/offers-group-orders';
import { PromotionTileComponent } from '@app/pages/promotions/promotion-tile.component';
import { PromotionalContentComponent } from '@app/pages/promotions/promotional-content.component';
import { CategoryGridComponent } from './components/category-grid/category-grid.component';
import { FilterSortBarComponent } from './components/filter-sort-bar/filter-sort-bar.component';
import { MenuBlockComponent } from './components/menu-block/menu-block.component';
import { OrderControlsComponent } from './components/order-controls/order-controls.component';
import { MenuBaseComponent } from './menu-base.component';
import { MenuLoadingComponent } from './menu-loading.component';

@Component({
  selector: 'app-mobile-menu',
  imports: [
    CategoryGridComponent,
    FilterSortBarComponent,
    KeptScrollDirective,
    MenuBlockComponent,
    MenuLoadingComponent,
    OrderControlsComponent,
    PromotionalContentComponent,
    PromotionTileComponent,
  ],
  templateUrl: './mobile-menu.component.html',
  styleUrl: './mobile-menu.component.scss',
})
export class MobileMenuComponent extends MenuBaseComponent {
  protected get canStartGroupOrder(): boolean {
    // The inner `order` can be missing from the order state, in which case no location is passed
    // on below.
    const { order, groupOrder } = this.order();
    // A group order that is already under way rules out another, and `offersGroupOrders` isn't
    // even asked then.
    return !groupOrder && offersGroupOrders(this.app(), order?.location);
  }
}
