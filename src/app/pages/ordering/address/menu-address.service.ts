import { Location as AddressBar } from '@angular/common';
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { SetLoading, SetRouteBack } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { SetCategory, SetMenu } from '@app/actions/menu.actions';
import { SetOrCreateOrder, UpdateToMostCurrentBasket } from '@app/actions/order.actions';
import { DirectusService } from '@app/core/cms/directus.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { Failure, isGone, isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { isAtRestaurant } from '@app/core/mode/at-restaurant';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { LocationService } from '@app/core/providers/location.service';
import { MenuProviderService } from '@app/core/providers/menu-provider.service';
import { hasBasket } from '@app/core/storage/order-texts';
import { remembered } from '@app/core/storage/remembered';
import { HandoffType } from '@app/records/handoff-type';
import { Location, isNamed, slugOf } from '@app/records/location';
import { Category, Menu, categorySlug } from '@app/records/menu';
import { Order } from '@app/records/order';
import { Product } from '@app/records/product';
import { HandoffTypeService } from '@app/pages/order-start/handoff-type.service';
import { OrderTypeService } from '@app/pages/order-start/order-type.service';
import { settleHandoff } from '@app/pages/order-start/settle-handoff';
import { StartRulesService } from '@app/pages/order-start/start-rules.service';
import { MoveRefused } from '@app/store/order/basket-errors';
import { arranged, find } from '@app/store/menu/menus';
import { offeredHandoff } from '@app/store/order/offered-handoff';
import { CurrentMember } from '@app/store/user/current-member';
import { EMPTY, catchError, firstValueFrom, merge, switchMap } from 'rxjs';
import { OrderPlaceService } from '../order-place.service';
import { listedCategories, listedProducts } from '../products/listed-categories';
import { ListedRestaurant, findRestaurant } from './listed-restaurant';

/** The restaurant, category and product that an address under `/menu` names, each by its slug or id. */
export interface MenuParameters {
  id?: string;
  category?: string;
  product?: string;
}

/** Opens the addresses under `/menu`, and leads from one to another. */
@Injectable()
export class MenuAddressService {
  private readonly store = inject(AppStore);
  private readonly addressBar = inject(AddressBar);
  private readonly directus = inject(DirectusService);
  private readonly locations = inject(LocationService);
  private readonly menus = inject(MenuProviderService);
  private readonly member = inject(CurrentMember);
  private readonly orderTypes = inject(OrderTypeService);
  private readonly handoffs = inject(HandoffTypeService);
  private readonly startRules = inject(StartRulesService);
  private readonly navigation = inject(NavigationService);
  private readonly router = inject(Router);
  private readonly mode = inject(ModeService);
  private readonly toast = inject(ToastService);
  private readonly place = inject(OrderPlaceService);

  /** Shows the menu that the address names, and moves the basket to its restaurant. */
  async checkMenuParameters({ id, category, product }: MenuParameters): Promise<void> {
    this.place.change({ hasStartFailed: false, takesNoOrders: false });
    const { page } = this.place;
    const reading = id ? firstValueFrom(findRestaurant(this.directus, id)) : null;
    if (id && reading) this.readAhead(id, reading, category, product);
    let hasStartedOver = false;
    const leaving = this.member.left$.subscribe(() => (hasStartedOver = this.mode.mode === 'kiosk'));
    // If the vendor doesn't answer, the store's basket is used.
    await this.store.tryRun(new UpdateToMostCurrentBasket(null));
    leaving.unsubscribe();
    const own = id && (await this.addressOfOwn(id));
    // If the guest has gone on meanwhile, this address doesn't matter any more. A kiosk that starts over still shows it.
    if (hasStartedOver || this.place.page !== page) return;
    if (own) {
      this.leadOn(own);
      return;
    }
    const { order } = this.store.snapshot.order;
    this.place.change({ selectedHandoffType: order?.handoffType ?? HandoffType.pickup });
    if (id && reading) await this.goToRestaurant(id, reading, order, category, product);
    else if (order) this.stayAtRestaurant(order);
    else this.leadOn(pageSlug('locations'));
  }

  /**
   * The basket's answer needs its restaurant, and the page the menu and its dishes. Providers remember what they have
   * read, so nobody has to wait for any of it once the basket is there.
   */
  private async readAhead(
    id: string,
    reading: Promise<ListedRestaurant>,
    category?: string,
    product?: string,
  ): Promise<void> {
    const isBasketThere = () => !!this.store.snapshot.order.order;
    const { isListed, content } = await reading;
    if (!isListed || isBasketThere()) return;
    const restaurantID = content?.menu_id ?? id;
    // A new basket begins as a pickup. At a table or kiosk it doesn't matter either how the last order was fetched.
    const wanted =
      hasBasket() && !isAtRestaurant(this.mode.mode)
        ? this.handoffs.setHandoffAndGetOrder()
        : HandoffType.pickup;
    this.locations.find(restaurantID).subscribe({ error: () => {} });
    // Most often the restaurant offers this, so the menu needn't wait for it either.
    this.menus
      .ask((vendor) => vendor.getMenuByHandoffType(restaurantID, wanted))
      .subscribe({ error: () => {} });
    const restaurant = await this.locations.tryFindOffer(restaurantID);
    // The basket waits for the sign-in, which many dishes could hold up.
    await firstValueFrom(this.store.whenSet(({ user }) => user.user));
    if (!restaurant?.isLive || isBasketThere()) return;
    const handoffType = offeredHandoff(wanted, restaurant);
    this.menus
      .ask((vendor) =>
        vendor.getMenuByHandoffType(restaurantID, handoffType).pipe(
          switchMap((menu) => {
            const read = ({ categoryID, productID }: Product) =>
              vendor.getProduct(restaurantID, handoffType, menu.menuID, categoryID, productID);
            const awaited = this.awaitedProducts(menu, category, product);
            return merge(...awaited.map((each) => read(each).pipe(catchError(() => EMPTY))));
          }),
        ),
      )
      .subscribe({ error: () => {} });
  }

  /** The products that the guest sees first, whose options decide which buttons they have. */
  private awaitedProducts(menu: Menu, category?: string, product?: string): Product[] {
    if (category) {
      const { products } = find(menu.categories, category);
      return product ? [find(products, product)] : products;
    }
    const { app, menu: shown, user } = this.store.snapshot;
    // Other layouts list only the categories, as tables do. Kiosks begin their basket before the menu opens.
    if (app.mainSettings?.menu_layout !== 'improved' || isAtRestaurant(this.mode.mode)) return [];
    return listedCategories(arranged(menu).categories, user.user, shown.showFullMenu)
      .flatMap((each) => listedProducts(each, user.user, shown.showFullMenu) ?? [])
      .slice(0, 3);
  }

  /** A table or kiosk belongs to one restaurant. Answers the menu of that one if `id` names another. */
  private async addressOfOwn(id: string): Promise<string | null> {
    const { mode } = this.mode;
    const kept = mode === 'kiosk' ? remembered.kioskLocation : remembered.tableLocation;
    const own = isAtRestaurant(mode) ? kept.get() : null;
    if (!own || own === id) return null;
    const restaurant = await this.locations.tryFindOffer(own);
    if (!restaurant) return pageSlug('menu', own);
    return isNamed(restaurant, id) ? null : pageSlug('menu', slugOf(restaurant));
  }

  /**
   * Shows a category of the menu with its products. If the address has a slug, `menuID` names the restaurant. The page
   * of a `product` isn't covered meanwhile, since it needn't wait for the others.
   */
  setMenuAndCategory(
    locationID: string,
    handoffType: HandoffType,
    categoryNameSlug: string,
    menuID?: string | null,
    product?: string,
  ): void {
    this.store.dispatch(new SetLoading(!product));
    const end = () => this.store.dispatch(new SetLoading(false));
    this.store.dispatch(new SetMenu(locationID, handoffType)).subscribe({
      error: (failure) => {
        end();
        if (isVendorsRefusal(failure)) this.leadOn(pageSlug('error'));
      },
    });
    this.store.dispatch(new SetCategory(menuID || locationID, handoffType, categoryNameSlug)).subscribe({
      next: end,
      error: () => {
        end();
        this.leadOn(pageSlug('menu', locationID));
      },
    });
  }

  /** Opens a category's page while its products load. */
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

  private async goToRestaurant(
    id: string,
    reading: Promise<ListedRestaurant>,
    order: Order | null,
    category?: string,
    product?: string,
  ): Promise<void> {
    const { page } = this.place;
    this.place.change({ restaurantID: id });
    if (category && !product) this.store.dispatch(new SetRouteBack(`/menu/${id}`));
    if (category) this.place.change({ categoryNameSlug: category });

    const { isListed, content } = await reading;
    if (this.place.page !== page) return;
    if (!isListed) {
      this.leadOn(pageSlug('error'));
      return;
    }
    const showCategory = () =>
      category &&
      this.setMenuAndCategory(id, this.place.selectedHandoffType(), category, content?.menu_id, product);
    const isBasketMissing = !order && this.menus.facts().pricesForBasket;
    if (!isBasketMissing) showCategory();
    const isThere = !!order && isNamed(order.location, id);
    if (!isThere && !(await this.beginAt(id, page, !!order?.items.length))) return;
    if (this.place.page !== page) return;
    if (isBasketMissing) showCategory();
    const { location } = this.store.snapshot.order.order ?? {};
    if (location && isNamed(location, id)) this.askWhatIsMissing(id, location);
  }

  /** Brings the basket to the restaurant. Answers false if that has to wait for the guest, or isn't possible. */
  private async beginAt(id: string, page: string, isFilled: boolean): Promise<boolean> {
    const restaurant = await this.locations.tryFindOffer(id);
    if (this.place.page !== page) return false;
    if (restaurant && this.startRules.isSwitchedOff(restaurant)) {
      this.showClosed(id);
      return false;
    }
    if (restaurant && this.startRules.isOnlyServed(restaurant)) {
      // There is nothing to choose.
      this.place.change({ selectedHandoffType: HandoffType.dineIn });
    } else {
      const lacksAddress = this.askWhatIsMissing(id, restaurant);
      // A filled basket only moves to a restaurant that can take it.
      if (lacksAddress && isFilled) return false;
    }
    await this.bringBasket(id, page);
    return true;
  }

  /**
   * Asks how the guest gets the order, or where it goes, if that isn't known. Answers whether it lacks the
   * address.
   */
  private askWhatIsMissing(id: string, restaurant: Location | null): boolean {
    const lacksAddress = !!restaurant?.isLive && this.startRules.lacksAddress(restaurant);
    const isUnknown = !this.orderTypes.displayOrder || this.orderTypes.isAnswerMissing;
    if (lacksAddress || (isUnknown && !this.startRules.isSettled)) this.orderTypes.setNewOrderType(true, id);
    return lacksAddress;
  }

  /** Moves the guest's basket to the restaurant, or starts one there. */
  private async bringBasket(id: string, page: string): Promise<void> {
    try {
      await this.store.run(new SetOrCreateOrder(id, this.place.selectedHandoffType()));
    } catch (failure) {
      const reading = firstValueFrom(this.locations.find(id), { defaultValue: null });
      const restaurant = await reading.catch((missing: Failure) => (isGone(missing) ? undefined : null));
      if (this.place.page !== page) return;
      const isInGroup = !!this.store.snapshot.order.groupOrder && isVendorsRefusal(failure as Failure);
      if (restaurant === undefined) {
        this.leadOn(pageSlug('error'));
      } else if (restaurant && !restaurant.isLive) {
        this.showClosed(id);
      } else if (restaurant && (failure instanceof MoveRefused || isInGroup)) {
        await this.startOver(restaurant, page);
      } else {
        this.place.change({ hasStartFailed: true });
        // A restaurant that only delivers may refuse to begin without the address, for which the guest is being asked.
        if (!restaurant || !this.startRules.lacksAddress(restaurant)) this.toast.danger(failureText(failure));
      }
    }
  }

  /** The restaurant takes no orders. Only the menu's own page says so. */
  private showClosed(id: string): void {
    this.place.change({ takesNoOrders: true });
    if (this.place.categoryNameSlug()) this.leadOn(pageSlug('menu', id));
  }

  /**
   * The basket can't move to this restaurant. If the guest wants to keep it, the menu of its own restaurant
   * opens.
   */
  private async startOver(restaurant: Location, page: string): Promise<void> {
    const handoffType = settleHandoff(restaurant, true, HandoffType.loading);
    try {
      await this.orderTypes.startOver(restaurant, handoffType, true);
    } catch {
      this.place.change({ hasStartFailed: true });
      return;
    }
    const { order } = this.store.snapshot.order;
    const isKept = !!order && order.location.locationID !== restaurant.locationID;
    if (isKept && this.place.page === page) this.leadOn(pageSlug('menu', slugOf(order.location)));
  }

  /** The address can't be shown, so Back mustn't lead to it again. */
  private leadOn(address: string): void {
    this.router.navigateByUrl(address, { replaceUrl: true });
  }

  /** Adds the order's restaurant to an address that names none. */
  private stayAtRestaurant({ location }: Order): void {
    this.place.change({ restaurantID: location.locationID });
    this.addressBar.replaceState(`menu/${slugOf(location)}`);
    this.askWhatIsMissing(location.locationID, location);
  }
}
