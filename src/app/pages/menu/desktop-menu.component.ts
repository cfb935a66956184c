/*
 * Gives the wide menu page its template, styles and child components, and takes its behaviour from
 * the base class: following the order, loading the menu and naming the reason if there is none to
 * show. What it adds is the cart service, for the template. The kiosk look hangs on a host class
 * that is bound to the inherited `mode`.
 */
import { Component, inject } from '@angular/core';
import { DefaultCategoryImagePipe } from '@app/core/pipes/menu.pipes';
import { KeptScrollDirective } from '@app/core/ui/kept-scroll.directive';
import { CartComponent } from '@app/pages/cart/cart.component';
import { KioskNavbarComponent } from '@app/pages/kiosk/kiosk-navbar.component';
import { CartService } from '@app/pages/ordering/basket/cart.service';
import { PromotionalContentComponent } from '@app/pages/promotions/promotional-content.component';
import { CategoryJumpNavComponent } from './components/category-jump-nav/category-jump-nav.component';
import { MenuBlockComponent } from './components/menu-block/menu-block.component';
import { MenuCardComponent } from './components/menu-card/menu-card.component';
import { OrderControlsComponent } from './components/order-controls/order-controls.component';
import { MenuBaseComponent } from './menu-base.component';
import { MenuLoadingComponent } from './menu-loading.component';

/** Shows the basket beside the menu. Kiosks use this page, too. */
@Component({
  selector: 'app-desktop-menu',
  imports: [
    CartComponent,
    CategoryJumpNavComponent,
    DefaultCategoryImagePipe,
    KeptScrollDirective,
    KioskNavbarComponent,
    MenuBlockComponent,
    MenuCardComponent,
    MenuLoadingComponent,
    OrderControlsComponent,
    PromotionalContentComponent,
  ],
  templateUrl: './desktop-menu.component.html',
  styleUrls: ['../../core/ui/panel-page.scss', './desktop-menu-page.scss', './desktop-menu.component.scss'],
  host: { '[class.kiosk]': "mode.mode === 'kiosk'" },
})
export class DesktopMenuComponent extends MenuBaseComponent {
  /**
   * An `ngOnInit` added to this class would replace the inherited one and would have to call it,
   * or no menu would be loaded.
   */
  protected readonly cartService = inject(CartService);
}
