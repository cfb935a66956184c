import { Provider } from '@angular/core';
import { CartService } from '@app/pages/ordering/basket/cart.service';
import { KioskTimeoutService } from '@app/pages/kiosk/kiosk-timeout.service';
import { ProductCustomizationService } from '@app/pages/ordering/customize/product-customization.service';
import { MenuService } from './menu.service';

/** For the route of every page with a menu, a product or a cart on it: each page has its own of these. */
export const menuPageProviders: Provider[] = [
  MenuService,
  ProductCustomizationService,
  CartService,
  KioskTimeoutService,
];
