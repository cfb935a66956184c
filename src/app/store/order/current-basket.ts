import { Injectable, inject } from '@angular/core';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { SentryService } from '@app/core/analytics/sentry.service';
import { MenuProviderService } from '@app/core/providers/menu-provider.service';
import { OrderService } from '@app/core/providers/order.service';
import { isUnanswered } from '@app/core/texts/vendor-failure';
import { DeliveryAddress } from '@app/integrations/records/delivery-address';
import { HandoffType } from '@app/integrations/records/handoff-type';
import { Order } from '@app/integrations/records/order';
import { OrderItem } from '@app/integrations/records/order-item';
import { Product } from '@app/integrations/records/product';
import { ProviderError } from '@app/integrations/records/provider-error';
import { OrderProvider } from '@app/integrations/records/providers/order-provider';
import { User } from '@app/integrations/records/user';
import { AppStore } from '@app/store/catalogue/app-store';
import { OrderContext } from '@app/store/catalogue/order-state.model';
import { SetCurrencyCode } from '@app/store/catalogue/order.actions';
import { Observable, catchError, map, of, switchMap, tap } from 'rxjs';
import { isSameContent } from './same-content';

export interface Visit {
  /** The brand's ordering vendor. */
  vendor: OrderProvider;
  user: User;
}

export interface OpenOrder extends Visit {
  basket: Order;
}

/** The way from the handlers to the basket at the vendor, and from there back into the slice. */
@Injectable({ providedIn: 'root' })
export class CurrentBasket {
  private readonly store = inject(AppStore);
  private readonly orderService = inject(OrderService);
  private readonly menuService = inject(MenuProviderService);
  private readonly analytics = inject(AnalyticsService);
  private readonly monitoring = inject(SentryService);

  /** Waits until the visit has begun. */
  forUser<T>(request: (visit: Visit) => Observable<T>): Observable<T> {
    return this.orderService.ask((vendor) =>
      this.store.whenSet(({ user }) => user.user).pipe(switchMap((user) => request({ vendor, user }))),
    );
  }

  /** Waits until there is a basket. */
  forBasket<T>(request: (open: OpenOrder) => Observable<T>): Observable<T> {
    return this.forUser((visit) =>
      this.store
        .whenSet(({ order }) => order.order)
        .pipe(switchMap((basket) => request({ ...visit, basket }))),
    );
  }

  /** Has the vendor change the basket. A vendor that answers nothing has left it as it was. */
  change(
    ctx: OrderContext,
    request: (open: OpenOrder) => Observable<Order | null>,
  ): Observable<Order | null> {
    return this.forBasket((open) => this.ascertain(open, request(open))).pipe(
      tap((basket) => basket && ctx.patchState({ order: basket })),
    );
  }

  /** When the answer to a change gets lost, the basket tells whether it was made: trying again would repeat it. */
  ascertain<T extends Order | null>(
    { vendor, user, basket }: OpenOrder,
    change: Observable<T>,
  ): Observable<T | Order> {
    return change.pipe(
      catchError((failure) => {
        if (!isUnanswered(failure)) throw failure;
        return vendor.getCurrentOrder(user.userID).pipe(
          catchError(() => of(null)),
          map((current) => {
            if (!current || isSameContent(current, basket)) throw failure;
            return current;
          }),
        );
      }),
    );
  }

  sendAddress(
    visit: Visit,
    basket: Order,
    address: DeliveryAddress,
    handoffType: HandoffType,
  ): Observable<Order> {
    const { vendor, user } = visit;
    return this.ascertain(
      { ...visit, basket },
      vendor.setDispatchOrDeliveryAddress(basket.orderID, user.userID, address, handoffType),
    ).pipe(map((addressed) => addressed ?? basket));
  }

  /** Gives the basket the handoff that it had before; a delivery gets it with its address. */
  restoreHandoff(visit: Visit, basket: Order, { deliveryAddress, handoffType }: Order): Observable<Order> {
    return deliveryAddress
      ? this.sendAddress(visit, basket, deliveryAddress, handoffType)
      : visit.vendor.setHandoffType(basket.orderID, visit.user.userID, handoffType);
  }

  /** A new basket stands outside the group order that the last one belonged to. */
  begin(ctx: OrderContext, vendor: OrderProvider, start: Observable<Order | null>): Observable<Order> {
    return start.pipe(
      map(existing),
      switchMap((basket) => vendor.clearGroupOrder().pipe(map(() => basket))),
      tap(() => ctx.patchState({ groupOrder: null })),
    );
  }

  /** Goes on with a basket that was started, found or moved. */
  takeUp(ctx: OrderContext, basket: Order): void {
    this.analytics.analyticsOnOrderCreation(basket);
    this.monitoring.setBasketID(basket.orderID);
    this.store.dispatch(new SetCurrencyCode(basket));
    ctx.patchState({ order: basket });
  }

  /** A product with all its options, as the basket's restaurant sells it. */
  getProduct({ location, handoffType }: Order, product: ProductPlace): Observable<Product> {
    const { menuID, categoryID, productID } = product;
    return this.menuService.ask((vendor) =>
      vendor.getProduct(location.locationID, handoffType, menuID, categoryID, productID),
    );
  }
}

type ProductPlace = Pick<OrderItem, 'menuID' | 'categoryID' | 'productID'>;

/** For handlers that make no sense before there is a basket. */
export function basketOf(ctx: OrderContext): Order {
  return existing(ctx.getState().order);
}

export function existing(basket: Order | null): Order {
  if (!basket) throw new ProviderError('We could not open your order. Please start a new one.');
  return basket;
}

/** Group orders know the restaurant by its number. */
export function locationNumber({ location }: Order): number {
  return parseInt(location.locationID, 10);
}
