import { Location as AddressBar } from '@angular/common';
import { Injectable, Injector, TemplateRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DirectusService } from '@app/core/cms/directus.service';
import { MobileService } from '@app/core/mode/mobile.service';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { isOptionValid, optionGroupIsValid } from '@app/pages/ordering/customize/rules/options';
import { MenuProviderService } from '@app/core/providers/menu-provider.service';
import { ErrorService } from '@app/core/messages/error.service';
import { ToastService } from '@app/core/messages/toast.service';
import { Failure } from '@app/core/messages/vendor-failure';
import { DialogService } from '@app/core/ui/dialog.service';
import { toOrderItem as toQuickOrderItem } from '@app/core/utility/order-item';

import { MainSettings } from '@app/integrations/records/cms/main-settings';
import { HandoffType } from '@app/integrations/records/handoff-type';
import { slugOf } from '@app/integrations/records/location';
import { Category, Menu, categorySlug } from '@app/integrations/records/menu';
import { Order } from '@app/integrations/records/order';
import { OrderItem } from '@app/integrations/records/order-item';
import { Product, productSlug } from '@app/integrations/records/product';
import { OrderTypeService } from '@app/pages/order-start/order-type.service';
import { AgeCheckService } from '@app/pages/ordering/basket/age-check.service';
import { BasketAdderService, nameInGroupOrder } from '@app/pages/ordering/basket/basket-adder.service';
import {
  ConfiguredOptions,
  findConfiguredOptions,
  getSelectedOptions,
  groupCheck,
} from '@app/pages/ordering/customize/rules/chosen-options';
import {
  isHalfAndHalfChild,
  setSelectedOptionFromGroup,
} from '@app/pages/ordering/customize/rules/option-click';
import { toOrderItem } from '@app/pages/ordering/customize/rules/order-item';
import { recursivelySetSelectedOptions } from '@app/pages/ordering/customize/rules/start-marks';
import { SetLoading, SetRouteBack } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { SetCategory, SetMenu, SetProduct, ToggleFullMenu } from '@app/actions/menu.actions';
import { CheckProductUpsells, SetOrCreateOrder, UpdateToMostCurrentBasket } from '@app/actions/order.actions';
import { StoreModel } from '@app/actions/store.model';
import { withChoices } from '@app/store/menu/menus';
import { Observable, catchError, finalize, map, of, switchMap } from 'rxjs';
import { findRestaurant } from './address/listed-restaurant';

/** The restaurant, category and product that an address under `/menu` names, each by its slug or id. */
export interface MenuParameters {
  id?: string;
  category?: string;
  product?: string;
}

/** The dialog of a page in which a product is customized. */
export type ModifyDialog = TemplateRef<unknown>;

/**
 * What the menu, the product pages and the cart of one page share: where the guest orders, and the ways in which a
 * product gets from the menu into the basket. Each page has its own.
 */
@Injectable()
export class MenuService {
  private readonly store = inject(AppStore);
  private readonly injector = inject(Injector);
  private readonly addressBar = inject(AddressBar);
  private readonly directus = inject(DirectusService);
  private readonly orderTypes = inject(OrderTypeService);
  private readonly navigation = inject(NavigationService);
  private readonly mode = inject(ModeService);
  private readonly mobile = inject(MobileService);
  private readonly menuProvider = inject(MenuProviderService);
  private readonly ageCheck = inject(AgeCheckService);
  private readonly adder = inject(BasketAdderService);
  private readonly dialogs = inject(DialogService);
  private readonly errors = inject(ErrorService);
  private readonly toast = inject(ToastService);

  /** Id or slug of the restaurant whose menu is open. */
  restaurantID = '';
  /** How addresses name the restaurant of the order. */
  restaurantSlug = '';
  selectedHandoffType = HandoffType.pickup;
  /** Slug or id of the category whose page is open. */
  categoryNameSlug = '';
  /** The id of the product that is being added at one tap; "" when none is. */
  productLoading = '';
  /** A product is on its way to its page or dialog. */
  settingProduct = true;
  /** The guest has taken part in a group order since the page opened. */
  isGroupOrder = false;
  /** There is no basket at the restaurant of the address. */
  hasStartFailed = false;
  /** The last one that was loaded. */
  menu: Menu | null = null;
  settings: MainSettings | null = null;

  // The rules of choosing options
  readonly recursivelySetSelectedOptions = recursivelySetSelectedOptions;
  readonly setSelectedOptionFromGroup = setSelectedOptionFromGroup;
  readonly isHalfAndHalfChild = isHalfAndHalfChild;
  readonly getSelectedOptions = getSelectedOptions;
  readonly optionGroupIsValid = optionGroupIsValid;
  readonly isOptionValid = isOptionValid;
  readonly groupCheck = groupCheck;
  readonly findConfiguredOptions = findConfiguredOptions;
  readonly toOrderItem = toOrderItem;

  constructor() {
    let handoffType: HandoffType | null = null;
    this.follow(
      ({ order }) => order.order,
      (order) => {
        if (order.handoffType !== handoffType) {
          this.store.dispatch(new SetMenu(order.location.locationID, order.handoffType));
        }
        handoffType = this.selectedHandoffType = order.handoffType;
        this.restaurantID = order.location.locationID;
        this.restaurantSlug = slugOf(order.location);
        this.productLoading = '';
        this.hasStartFailed = false;
      },
    );
    this.follow(
      ({ order }) => order.groupOrder?.order,
      () => (this.isGroupOrder = true),
    );
    this.follow(
      ({ app }) => app.mainSettings,
      (settings) => (this.settings = settings),
    );
    this.follow(
      ({ menu }) => menu.menu,
      (menu) => (this.menu = menu),
    );
  }

  // Where the guest is

  /** Takes up the address of a page under `/menu`, and brings the basket there. */
  checkMenuParameters({ id, category, product }: MenuParameters): void {
    this.hasStartFailed = false;
    const { page } = this;
    this.store
      .dispatch(new UpdateToMostCurrentBasket(null))
      // Without an answer, the basket that the store knows counts.
      .pipe(catchError(() => of(null)))
      .subscribe(() => {
        // Who has gone on meanwhile stays there.
        if (this.page !== page) return;
        const { order } = this.store.snapshot.order;
        this.selectedHandoffType = order?.handoffType ?? HandoffType.pickup;
        if (id) this.goToRestaurant(id, order, category, product);
        else if (order) this.stayAtRestaurant(order);
        else this.navigation.navigateToLocationsPage();
      });
  }

  /** Shows a category of the menu and its products. `menuID` names the restaurant where the address has a slug. */
  setMenuAndCategory(
    locationID: string,
    handoffType: HandoffType,
    categoryNameSlug: string,
    menuID?: string | null,
  ): void {
    this.store.dispatch(new SetLoading(true));
    const end = () => this.store.dispatch(new SetLoading(false));
    this.store.dispatch(new SetMenu(locationID, handoffType)).subscribe({
      error: () => {
        end();
        this.navigation.navigateTo404Page();
      },
    });
    this.store.dispatch(new SetCategory(menuID || locationID, handoffType, categoryNameSlug)).subscribe({
      next: end,
      error: () => {
        end();
        this.navigation.navigateToMenuPage(locationID);
      },
    });
  }

  /** Opens a category's page while its products are read. */
  setCategory(category: Category): void {
    const { order } = this.store.snapshot.order;
    if (!order) {
      this.navigation.navigateToLocationsPage();
      return;
    }
    const { location, handoffType } = order;
    const slug = categorySlug(category);
    this.store.dispatch(new SetLoading(true));
    this.store
      .tryRun(new SetCategory(location.locationID, handoffType, slug))
      .then(() => this.store.dispatch(new SetLoading(false)));
    this.navigation.navigateToMenuPage(location.locationID, slug);
  }

  toggleFullMenu(): void {
    this.store.dispatch(new ToggleFullMenu());
  }

  backToMenu(): void {
    this.navigation.navigateToMenuPage(this.restaurantSlug);
  }

  // Products

  /** Reads a product into the store for the page or dialog that customizes it. */
  setProduct(product: Product, category: string): void {
    const { order } = this.store.snapshot.order;
    if (!order) {
      this.navigation.navigateToLocationsPage();
      return;
    }
    this.store.dispatch(new SetLoading(true));
    this.readProduct(product, category, order.location.locationID)
      .pipe(finalize(() => this.store.dispatch(new SetLoading(false))))
      .subscribe({ error: (failure) => this.tell(failure) });
  }

  /** A product with its options, for a card. */
  getProduct(categoryID: string | null, productID: string): Observable<Product> {
    return this.store
      .whenSet(({ menu }) => menu.menu)
      .pipe(
        switchMap((menu) => {
          const category =
            categoryID ?? categoryOf(menu, productID)?.categoryID ?? menu.singleUseProducts?.categoryID;
          return this.menuProvider.ask((provider) =>
            provider.getProduct(
              this.restaurantID,
              this.selectedHandoffType,
              menu.menuID,
              category ?? '',
              productID,
            ),
          );
        }),
        map(withChoices),
      );
  }

  getProductWithoutCategory(productID: string): Observable<Product> {
    return this.getProduct(null, productID);
  }

  getCategoryFromProduct({ productID }: Product): Category | undefined {
    return this.menu ? categoryOf(this.menu, productID) : undefined;
  }

  // Into the basket at one tap

  /** Adds the product as it comes. The stream ends with the addition, and fails when nothing was added. */
  addProductToCart(product: Product): Observable<unknown> {
    return this.addConfiguredProductToCart({ product, options: [] });
  }

  /** Adds the product with a ready-made choice of options. */
  addConfiguredProductToCart(
    { product, options }: ConfiguredOptions<Product>,
    quantity = 1,
  ): Observable<unknown> {
    this.productLoading = product.productID;
    return this.cartActionCheckIfAlcohol(product, toQuickOrderItem(product, options, quantity));
  }

  /** The same for cards that don't follow the addition. */
  addToOrderClicked(product: Product): void {
    this.productLoading = product.productID;
    this.runAddToCartAction(product, toQuickOrderItem(product, [], 1)).subscribe({
      error: (failure) => this.tell(failure),
    });
  }

  async checkIfAlcohol(product: Product): Promise<void> {
    if (await this.ageCheck.passes(product)) this.addToOrderClicked(product);
  }

  cartActionCheckIfAlcohol(product: Product, item: OrderItem): Observable<unknown> {
    return this.whileLoading(this.adder.addIfOldEnough(product, this.named(item)));
  }

  runAddToCartAction(product: Product, item: OrderItem): Observable<unknown> {
    return this.whileLoading(this.adder.add(product, this.named(item)));
  }

  addToCartSuccess(product: Product): void {
    this.adder.tellAdded(product);
    this.productLoading = '';
  }

  get userName(): string | null {
    return nameInGroupOrder(this.store.snapshot);
  }

  // Customization

  /** Opens the product where the brand wants it customized: in a dialog, a sheet or on its page. */
  customizeProduct(
    product: Product,
    category = this.getCategoryFromProduct(product),
    dialog: ModifyDialog,
  ): void {
    const { order } = this.store.snapshot.order;
    if (!order || !category) {
      this.navigation.navigateToLocationsPage();
      return;
    }
    const slug = categorySlug(category);
    this.store.tryRun(new SetCategory(order.location.locationID, order.handoffType, slug));
    this.setProduct(product, slug);
    if (!product.optionGroups?.length) return;
    if (!product.showAsModal || this.mode.mode === 'kiosk') {
      this.navigation.navigateToMenuPage(this.restaurantID, slug, productSlug(product), 'modify');
    } else if (this.settings?.customization_layout === 'improved') {
      this.useMobileCustomizationModal();
    } else {
      this.useWebCustomizationModal(dialog);
    }
  }

  /** The same for the products of the open category, which kiosks always customize in a dialog. */
  modifyClicked(product: Product, dialog: ModifyDialog): void {
    if (!product.canModify) return;
    const { restaurantID, categoryNameSlug } = this;
    if (!product.showAsModal && this.mode.mode !== 'kiosk') {
      this.navigation.navigateToMenuPage(restaurantID, categoryNameSlug, productSlug(product), 'modify');
      return;
    }
    this.readProduct(product, categoryNameSlug, restaurantID).subscribe({
      error: (failure) => this.tell(failure),
    });
    this.dialogs.closeAll();
    this.dialogs.open(dialog, { windowClass: 'modal-fullscreen' });
  }

  useWebCustomizationModal(dialog: ModifyDialog): void {
    this.dialogs.closeAll();
    this.dialogs.open(dialog);
  }

  async useMobileCustomizationModal(): Promise<void> {
    const [{ SheetService }, { CustomizeProductBlockComponent }] = await Promise.all([
      import('@app/core/ui/sheet.service'),
      import('@app/pages/ordering/customize/sheet/customize-product-block.component'),
    ]);
    await this.injector
      .get(SheetService)
      .open(CustomizeProductBlockComponent, { cssClass: 'new-modal-content', injector: this.injector });
  }

  // After an addition

  /** Phones show the basket, other screens have it beside the menu. */
  navigateAfterAdd(): void {
    if (this.mobile.isMobile && this.mode.mode !== 'kiosk')
      this.navigation.navigateToCartPage(this.restaurantID);
    else this.navigation.navigateToMenuPage(this.restaurantID);
  }

  /** Offers what goes with the product, if there is anything. */
  async checkUpsellAndNavigate({ name }: OrderItem): Promise<void> {
    const { page } = this;
    const state = await this.store.tryRun(new CheckProductUpsells(name));
    if (this.page !== page) return;
    if (state?.order.upsells?.items.length) await this.navigation.navigateToUpsellPage();
    else await this.navigation.navigateToMenuPage(this.restaurantID, this.categoryNameSlug);
  }

  /** The path of the open page. */
  private get page(): string {
    return this.addressBar.path().split('?')[0];
  }

  private goToRestaurant(id: string, order: Order | null, category?: string, product?: string): void {
    this.restaurantID = id;
    // At a kiosk or a table it is settled where the guest eats.
    const isSettled = this.mode.mode === 'kiosk' || this.mode.mode === 'tableside';
    if (!order && !isSettled) this.orderTypes.setNewOrderType(true, id);
    if (category && !product) this.store.dispatch(new SetRouteBack(`/menu/${id}`));
    if (category) this.categoryNameSlug = category;

    findRestaurant(this.directus, id).subscribe(({ isListed, content }) => {
      if (!isListed) this.navigation.navigateTo404Page();
      else if (category) this.setMenuAndCategory(id, this.selectedHandoffType, category, content?.menu_id);
    });
    const isThere = !!order && [order.location.locationID, order.location.slugURL].includes(id);
    if (!isThere) {
      this.store.dispatch(new SetOrCreateOrder(id, this.selectedHandoffType)).subscribe({
        error: (failure) => {
          this.hasStartFailed = true;
          this.tell(failure);
        },
      });
    }
  }

  /** The bare address of the menu gets the restaurant of the order. */
  private stayAtRestaurant({ location }: Order): void {
    this.restaurantID = location.locationID;
    this.addressBar.replaceState(`menu/${slugOf(location)}`);
  }

  private readProduct(product: Product, category: string, restaurant: string): Observable<unknown> {
    this.settingProduct = true;
    return this.store
      .dispatch(new SetProduct(restaurant, category, productSlug(product), this.selectedHandoffType))
      .pipe(finalize(() => (this.settingProduct = false)));
  }

  private named(item: OrderItem): OrderItem {
    return { ...item, guestName: this.isGroupOrder ? this.userName : null };
  }

  private whileLoading(addition: Observable<unknown>): Observable<unknown> {
    return addition.pipe(finalize(() => (this.productLoading = '')));
  }

  private tell(failure: unknown): void {
    this.toast.danger(this.errors.productError(failure as Failure));
  }

  private follow<T>(pick: (state: StoreModel) => T, use: (value: NonNullable<T>) => void): void {
    this.store
      .select(pick)
      .pipe(takeUntilDestroyed())
      .subscribe((value) => value && use(value));
  }
}

function categoryOf({ categories }: Menu, productID: string): Category | undefined {
  return categories.find(({ products }) => products.some((product) => product.productID === productID));
}
