import { Provider } from '@angular/core';
import { MenuAddressService } from './address/menu-address.service';
import { BasketAdderService } from './basket/basket-adder.service';
import { CartService } from './basket/cart.service';
import { ModifyDialogService } from './customize/dialog/modify-dialog.service';
import { ProductCustomizationService } from './customize/product-customization.service';
import { ProductOpenerService } from './customize/product-opener.service';
import { MenuService } from './menu.service';
import { OrderPlaceService } from './order-place.service';
import { MenuProductsService } from './products/menu-products.service';

/**
 * Add these to the route of every page with a menu, a product or a cart. Each route has its own instances, which stay
 * when the guest leaves the page.
 */
export const menuPageProviders: Provider[] = [
  OrderPlaceService,
  MenuAddressService,
  MenuProductsService,
  BasketAdderService,
  ModifyDialogService,
  ProductOpenerService,
  MenuService,
  ProductCustomizationService,
  CartService,
];
