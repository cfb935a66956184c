/*
 * Gathers the state for the phone's bar and decides where its cart leads. Inputs bring user, order
 * and messages, while the brand's settings come from the store as signals, so the bar follows them
 * as they load. For the cart, routeToCart picks one of three pages from the order and the current
 * address. Two outputs leave it to the parent to begin another order.
 */
import { Component, effect, inject, input, output } from '@angular/core';
import { Router } from '@angular/router';
import { CartIconComponent } from '@app/chrome/cart-icon.component';
import { ChromeService } from '@app/chrome/chrome.service';
import { NavOrderTypeComponent } from '@app/chrome/order-type/nav-order-type.component';
import { OrderTypeDropdownComponent } from '@app/chrome/order-type/order-type-dropdown.component';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { RestoredBasketService } from '@app/core/navigation/restored-basket.service';
import { isLoaded } from '@app/core/network/load-part';
import { PlatformService } from '@app/core/platform/platform.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { InboxMessage } from '@app/records/inbox-message';
import { slugOf } from '@app/records/location';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { SavedAddress } from '@app/records/saved-address';
import { User } from '@app/records/user';
import { AppStore } from '@app/actions/app-store';
import { BackButtonComponent } from './back-button.component';
import { EarnButtonComponent } from './earn-button.component';
import { MenuButtonComponent } from './menu-button.component';

/** The bar above the pages on phones. It shows how and where the guest orders, and the cart. */
@Component({
  selector: 'app-mobile-header-bar',
  imports: [
    BackButtonComponent,
    BusyButtonComponent,
    CartIconComponent,
    EarnButtonComponent,
    MenuButtonComponent,
    NavOrderTypeComponent,
    OrderTypeDropdownComponent,
  ],
  templateUrl: './mobile-header-bar.component.html',
  styleUrl: './mobile-header-bar.component.scss',
})
export class MobileHeaderBarComponent {
  /** The address that the back button leads to; "" hides the button. */
  readonly routeBack = input.required<string>();
  readonly user = input.required<User | null>();
  readonly order = input.required<Order | null>();
  readonly inboxMessages = input.required<InboxMessage[] | null>();
  readonly addNewOrderType = output<void>();
  readonly startNewOrder = output<SavedAddress>();

  private readonly router = inject(Router);
  private readonly navigation = inject(NavigationService);
  protected readonly chrome = inject(ChromeService);
  protected readonly basket = inject(RestoredBasketService);
  private readonly store = inject(AppStore);
  /**
   * Browsers keep the side menu whatever the brand's mobile_app_layout says.
   */
  private readonly isWeb = !inject(PlatformService).isNative;

  protected readonly settings = this.store.selectSignal(({ app }) => app.navbarSettings);
  /** The improved phone app has a tab bar instead of a side menu. */
  protected readonly hasSideMenu = this.store.selectSignal(
    ({ app }) => this.isWeb || app.mainSettings?.mobile_app_layout !== 'improved',
  );
  /**
   * While the setup isn't loaded, undefined differs from 'none', so loyalty counts as offered
   * until the setup denies it.
   */
  protected readonly hasLoyalty = this.store.selectSignal(
    ({ app }) => app.vendorSetup?.loyalty_provider !== 'none',
  );

  protected readonly hasLoadedDropdown = isLoaded(
    () => import('@app/chrome/order-type/order-type-dropdown.component'),
  );

  constructor() {
    // Runs again when notifications() gives another object, and does nothing while there is none.
    effect(() => this.chrome.notifications()?.updateNotifications().subscribe());
  }

  protected basketCount(items: OrderItem[]): number {
    // Counts units, not lines: quantities 2 and 1 give 3, and the starting 0 covers an empty
    // basket.
    return items.reduce((count, { quantity }) => count + quantity, 0);
  }

  /**
   * An arrow function, so that it keeps its this when handed on as a value. It takes the order as
   * an argument instead of reading the input, so the caller can pass a basket that was restored
   * after the press.
   */
  protected readonly routeToCart = (order: Order | null): void => {
    const location = order?.location;
    // Holds for no order at all as well as for one without a place.
    if (!location) {
      this.navigation.navigateToLocationsPage();
    } else if (this.router.url.startsWith('/cart/')) {
      // From the cart the same icon leads to the menu, whose address takes a slug, while the cart
      // goes by the location's ID.
      this.navigation.navigateToMenuPage(slugOf(location));
    } else {
      this.navigation.navigateToCartPage(location.locationID);
    }
  };
}
