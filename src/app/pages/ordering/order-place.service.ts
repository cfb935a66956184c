import { Location as AddressBar } from '@angular/common';
import { Injectable, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { SetMenu } from '@app/actions/menu.actions';
import { signalFields } from '@app/core/utility/signal-fields';
import { HandoffType } from '@app/records/handoff-type';
import { slugOf } from '@app/records/location';
import { Menu } from '@app/records/menu';
import { nameInGroup } from '@app/store/order/name-in-group';
import { Observable, defer, finalize } from 'rxjs';
import { ClosedGroupOrderService } from './basket/closed-group-order.service';

const start = {
  /** The id or slug of the restaurant whose menu is open. */
  restaurantID: '',
  /** The name of the order's restaurant in the addresses of pages. */
  restaurantSlug: '',
  selectedHandoffType: HandoffType.pickup,
  /** The slug or id of the category whose page is open. */
  categoryNameSlug: '',
  /** The last menu that was loaded. */
  menu: null as Menu | null,
  /** The guest has no basket at the restaurant of the address, since starting one failed. */
  hasStartFailed: false,
  /** The restaurant of the address takes no orders. */
  takesNoOrders: false,
  /** The id of the product that is being added with one tap; "" if there is none. */
  productLoading: '',
  /** A product is being loaded for its page or dialog. */
  settingProduct: true,
};

type OrderPlace = typeof start;

/**
 * The restaurant and category of a page, and its running requests. Each route has its own instance, so
 * `/menu/old-market` gets that of `/menu/riverside`.
 */
@Injectable()
export class OrderPlaceService {
  private readonly store = inject(AppStore);
  private readonly addressBar = inject(AddressBar);
  private readonly place = signalFields(start);

  readonly restaurantID = this.place.pick('restaurantID');
  readonly restaurantSlug = this.place.pick('restaurantSlug');
  readonly selectedHandoffType = this.place.pick('selectedHandoffType');
  readonly categoryNameSlug = this.place.pick('categoryNameSlug');
  readonly menu = this.place.pick('menu');
  readonly hasStartFailed = this.place.pick('hasStartFailed');
  readonly takesNoOrders = this.place.pick('takesNoOrders');
  readonly productLoading = this.place.pick('productLoading');
  readonly settingProduct = this.place.pick('settingProduct');
  readonly isGroupOrder = this.store.selectSignal(({ order }) => !!order.groupOrder);

  readonly change = this.place.change;

  constructor() {
    inject(ClosedGroupOrderService);
    let handoffType: HandoffType | null = null;
    this.store.follow(
      ({ order }) => order.order,
      (order) => {
        if (order.handoffType !== handoffType) {
          this.store.dispatch(new SetMenu(order.location.locationID, order.handoffType));
        }
        handoffType = order.handoffType;
        this.change({
          restaurantID: order.location.locationID,
          restaurantSlug: slugOf(order.location),
          selectedHandoffType: handoffType,
          productLoading: '',
          hasStartFailed: false,
        });
      },
    );
    this.store.follow(
      ({ menu }) => menu.menu,
      (menu) => this.change({ menu }),
    );
  }

  /** The path of the open page. */
  get page(): string {
    return this.addressBar.path().split('?')[0];
  }

  /** The guest's name in the group order; null if there is no group order or no name. */
  get userName(): string | null {
    const { order, user } = this.store.snapshot;
    return order.groupOrder && nameInGroup(user.user);
  }

  /** Marks the product as being added until the addition ends. */
  whileAdding<T>(productID: string, addition: Observable<T>): Observable<T> {
    return this.during({ productLoading: productID }, { productLoading: '' }, addition);
  }

  /** Marks a product as loading until it has been read. */
  whileSetting<T>(reading: Observable<T>): Observable<T> {
    return this.during({ settingProduct: true }, { settingProduct: false }, reading);
  }

  private during<T>(
    begin: Partial<OrderPlace>,
    end: Partial<OrderPlace>,
    work: Observable<T>,
  ): Observable<T> {
    return defer(() => {
      this.change(begin);
      return work.pipe(finalize(() => this.change(end)));
    });
  }
}
