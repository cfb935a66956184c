import { Location as AddressBar } from '@angular/common';
import { Injectable, inject } from '@angular/core';
import { SetLoading, SetRouteBack } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { SetCategory, SetMenu } from '@app/actions/menu.actions';
import { SetOrCreateOrder, UpdateToMostCurrentBasket } from '@app/actions/order.actions';
import { DirectusService } from '@app/core/cms/directus.service';
import { ErrorService } from '@app/core/messages/error.service';
import { ToastService } from '@app/core/messages/toast.service';
import { Failure } from '@app/core/messages/vendor-failure';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { HandoffType } from '@app/integrations/records/handoff-type';
import { slugOf } from '@app/integrations/records/location';
import { Category, categorySlug } from '@app/integrations/records/menu';
import { Order } from '@app/integrations/records/order';
import { OrderTypeService } from '@app/pages/order-start/order-type.service';
import { OrderPlaceService } from '../order-place.service';
import { findRestaurant } from './listed-restaurant';

/** The restaurant, category and product that an address under `/menu` names, each by its slug or id. */
export interface MenuParameters {
  id?: string;
  category?: string;
  product?: string;
}

/** Takes up the addresses under `/menu`, and leads from one to another. */
@Injectable()
export class MenuAddressService {
  private readonly store = inject(AppStore);
  private readonly addressBar = inject(AddressBar);
  private readonly directus = inject(DirectusService);
  private readonly orderTypes = inject(OrderTypeService);
  private readonly navigation = inject(NavigationService);
  private readonly mode = inject(ModeService);
  private readonly errors = inject(ErrorService);
  private readonly toast = inject(ToastService);
  private readonly place = inject(OrderPlaceService);

  /** Shows what the address names, and brings the basket there. */
  async checkMenuParameters({ id, category, product }: MenuParameters): Promise<void> {
    this.place.change({ hasStartFailed: false });
    const { page } = this.place;
    // Without an answer, the basket that the store knows counts.
    await this.store.tryRun(new UpdateToMostCurrentBasket(null));
    // If the guest has gone on meanwhile, this address doesn't matter any more.
    if (this.place.page !== page) return;
    const { order } = this.store.snapshot.order;
    this.place.change({ selectedHandoffType: order?.handoffType ?? HandoffType.pickup });
    if (id) this.goToRestaurant(id, order, category, product);
    else if (order) this.stayAtRestaurant(order);
    else this.navigation.navigateToLocationsPage();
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

  private goToRestaurant(id: string, order: Order | null, category?: string, product?: string): void {
    this.place.change({ restaurantID: id });
    // At a kiosk or a table it is settled where the guest eats.
    const isSettled = this.mode.mode === 'kiosk' || this.mode.mode === 'tableside';
    if (!order && !isSettled) this.orderTypes.setNewOrderType(true, id);
    if (category && !product) this.store.dispatch(new SetRouteBack(`/menu/${id}`));
    if (category) this.place.change({ categoryNameSlug: category });

    findRestaurant(this.directus, id).subscribe(({ isListed, content }) => {
      if (!isListed) this.navigation.navigateTo404Page();
      else if (category) {
        this.setMenuAndCategory(id, this.place.selectedHandoffType(), category, content?.menu_id);
      }
    });
    const isThere = !!order && [order.location.locationID, order.location.slugURL].includes(id);
    if (!isThere) {
      this.store.dispatch(new SetOrCreateOrder(id, this.place.selectedHandoffType())).subscribe({
        error: (failure: Failure) => {
          this.place.change({ hasStartFailed: true });
          this.toast.danger(this.errors.productError(failure));
        },
      });
    }
  }

  /** The bare address of the menu gets the restaurant of the order. */
  private stayAtRestaurant({ location }: Order): void {
    this.place.change({ restaurantID: location.locationID });
    this.addressBar.replaceState(`menu/${slugOf(location)}`);
  }
}
