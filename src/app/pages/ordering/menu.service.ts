/*
 * Gives pages a single entry to the menu, its products, the basket and the customization. Calls go
 * straight to the service that does the work, and what that returns comes back unchanged. The
 * state isn't held here: the signals belong to `OrderPlaceService`, which fills them from the
 * store and which the other services can change. Going back to the menu and switching to the full
 * menu are handled here, through the navigation service and a store action.
 */
import { Injectable, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { ToggleFullMenu } from '@app/actions/menu.actions';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { toOrderItem } from '@app/core/utility/order-item';
import { HandoffType } from '@app/records/handoff-type';
import { Category } from '@app/records/menu';
import { OrderItem } from '@app/records/order-item';
import { Product } from '@app/records/product';
import { Observable } from 'rxjs';
import { MenuAddressService, MenuParameters } from './address/menu-address.service';
import { BasketAdderService } from './basket/basket-adder.service';
import { ProductOpenerService } from './customize/product-opener.service';
import {
  ConfiguredOptions,
  findConfiguredOptions,
  getSelectedOptions,
} from './customize/rules/chosen-options';
import { groupCheck, isOptionValid, optionGroupIsValid } from './customize/rules/completion';
import { isHalfAndHalfChild, setSelectedOptionFromGroup } from './customize/rules/option-click';
import { recursivelySetSelectedOptions } from './customize/rules/start-marks';
import { OrderPlaceService } from './order-place.service';
import { MenuProductsService } from './products/menu-products.service';

/**
 * The one service that pages with a menu, a product or a cart need. It passes everything on to the services
 * in the folders beside it. Those share `OrderPlaceService` and never use this one.
 */
@Injectable()
export class MenuService {
  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);
  /**
   * Has to stay above the fields that read `this.place`, because field initializers run from top
   * to bottom.
   */
  private readonly place = inject(OrderPlaceService);
  private readonly address = inject(MenuAddressService);
  private readonly products = inject(MenuProductsService);
  private readonly adder = inject(BasketAdderService);
  private readonly opener = inject(ProductOpenerService);

  /**
   * These are the same signals as in `OrderPlaceService`, not copies, so a change there shows here
   * at once.
   */
  readonly restaurantID = this.place.restaurantID;
  readonly restaurantSlug = this.place.restaurantSlug;
  readonly selectedHandoffType = this.place.selectedHandoffType;
  readonly categoryNameSlug = this.place.categoryNameSlug;
  readonly menu = this.place.menu;
  readonly isGroupOrder = this.place.isGroupOrder;
  readonly hasStartFailed = this.place.hasStartFailed;
  readonly takesNoOrders = this.place.takesNoOrders;
  /**
   * Besides the end of an addition, a change of the order in the store also clears this.
   */
  readonly productLoading = this.place.productLoading;
  /**
   * True from the start, so a page counts as loading before its first request has begun.
   */
  readonly settingProduct = this.place.settingProduct;

  /**
   * Plain functions, offered as fields so that users of this service needn't import the rules
   * themselves. They are called without any state of this service.
   */
  readonly recursivelySetSelectedOptions = recursivelySetSelectedOptions;
  readonly setSelectedOptionFromGroup = setSelectedOptionFromGroup;
  readonly isHalfAndHalfChild = isHalfAndHalfChild;
  readonly getSelectedOptions = getSelectedOptions;
  readonly optionGroupIsValid = optionGroupIsValid;
  readonly isOptionValid = isOptionValid;
  readonly groupCheck = groupCheck;
  readonly findConfiguredOptions = findConfiguredOptions;
  readonly toOrderItem = toOrderItem;

  /**
   * A getter and not a signal: it reads a snapshot of the store at each access, so a change of the
   * name alone notifies nobody.
   */
  get userName(): string | null {
    return this.place.userName;
  }

  // The page's address

  checkMenuParameters(parameters: MenuParameters): Promise<void> {
    return this.address.checkMenuParameters(parameters);
  }

  setMenuAndCategory(location: string, handoff: HandoffType, category: string, menuID?: string | null): void {
    this.address.setMenuAndCategory(location, handoff, category, menuID);
  }

  setCategory(category: Category): void {
    this.address.setCategory(category);
  }

  backToMenu(): void {
    // Uses the slug of the order's restaurant, which follows the order in the store, and not
    // `restaurantID`.
    this.navigation.navigateToMenuPage(this.restaurantSlug());
  }

  // The menu's products

  toggleFullMenu(): void {
    this.store.dispatch(new ToggleFullMenu());
  }

  /**
   * Waits until the store has a menu, then asks for the product. If `categoryID` is null, the
   * category is looked up in that menu, with its single-use products as the fallback. A failure
   * that may mean the product is gone also makes the menu load again, but not a second time for
   * the same product.
   */
  getProduct(categoryID: string | null, productID: string): Observable<Product> {
    return this.products.getProduct(categoryID, productID);
  }

  getProductWithoutCategory(productID: string): Observable<Product> {
    // Null, not an empty string, starts the lookup of the category, since only null and undefined
    // pass the `??` there.
    return this.products.getProduct(null, productID);
  }

  /**
   * Searches the menu that was loaded last, without waiting for one, unlike `getProduct`.
   */
  getCategoryFromProduct(product: Product): Category | null {
    return this.products.getCategoryFromProduct(product);
  }

  // Into the basket

  addProductToCart(product: Product): Observable<unknown> {
    // Nothing subscribes here, so the caller has to handle the returned observable and its errors.
    return this.adder.addProductToCart(product);
  }

  addConfiguredProductToCart(choice: ConfiguredOptions<Product>, quantity?: number): Observable<unknown> {
    return this.adder.addConfiguredProductToCart(choice, quantity);
  }

  /**
   * Returns nothing, so a caller can't wait for the end or learn of a failure through this call.
   */
  addToOrderClicked(product: Product): void {
    this.adder.addToOrderClicked(product);
  }

  checkIfAlcohol(product: Product): Promise<void> {
    return this.adder.checkIfAlcohol(product);
  }

  cartActionCheckIfAlcohol(product: Product, item: OrderItem): Observable<unknown> {
    return this.adder.cartActionCheckIfAlcohol(product, item);
  }

  runAddToCartAction(product: Product, item: OrderItem): Observable<unknown> {
    return this.adder.runAddToCartAction(product, item);
  }

  addToCartSuccess(product: Product): void {
    this.adder.addToCartSuccess(product);
  }

  navigateAfterAdd(): Promise<boolean> {
    return this.adder.navigateAfterAdd();
  }

  checkUpsellAndNavigate(item: OrderItem): Promise<void> {
    return this.adder.checkUpsellAndNavigate(item);
  }

  // Customization

  setProduct(product: Product, category: string): void {
    this.opener.setProduct(product, category);
  }

  customizeProduct(product: Product, category?: Category | null): void {
    // Turns null, as `getCategoryFromProduct` may return it, into undefined, which is how the
    // opener is told that there is no category.
    this.opener.customizeProduct(product, category ?? undefined);
  }

  modifyClicked(product: Product): void {
    this.opener.modifyClicked(product);
  }

  useWebCustomizationModal(): void {
    this.opener.useWebCustomizationModal();
  }

  useMobileCustomizationModal(product: Product): Promise<void> {
    return this.opener.useMobileCustomizationModal(product);
  }
}
