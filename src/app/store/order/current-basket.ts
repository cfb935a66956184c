import { Injectable, inject } from '@angular/core';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { SentryService } from '@app/core/analytics/sentry.service';
import { MenuProviderService } from '@app/core/providers/menu-provider.service';
import { OrderService } from '@app/core/providers/order.service';
import { isGone, isUnanswered } from '@app/core/texts/vendor-failure';
import { DeliveryAddress } from '@app/integrations/records/delivery-address';
import { HandoffType } from '@app/integrations/records/handoff-type';
import { Order } from '@app/integrations/records/order';
import { OrderItem } from '@app/integrations/records/order-item';
import { Product } from '@app/integrations/records/product';
import { ProviderError } from '@app/integrations/records/provider-error';
import { OrderProvider } from '@app/integrations/records/providers/order-provider';
import { AppStore } from '@app/store/catalogue/app-store';
import { OrderContext } from '@app/store/catalogue/order-state.model';
import { SetCurrencyCode } from '@app/store/catalogue/order.actions';
import { CurrentMember } from '@app/store/user/current-member';
import { Observable, catchError, map, of, switchMap, takeUntil, tap, throwError } from 'rxjs';
import { failAfter } from '../fail-after';
import { BasketClosed, MoveRefused } from './basket-errors';
import { BasketQueue } from './basket-queue';
import { FailedChange } from './failed-change';
import { OpenOrder, Visit } from './open-order';

/** The way from the handlers to the basket at the vendor, and from there back into the slice. */
@Injectable({ providedIn: 'root' })
export class CurrentBasket {
  private readonly store = inject(AppStore);
  private readonly member = inject(CurrentMember);
  private readonly orderService = inject(OrderService);
  private readonly menuService = inject(MenuProviderService);
  private readonly queue = inject(BasketQueue);
  private readonly failedChange = inject(FailedChange);
  private readonly analytics = inject(AnalyticsService);
  private readonly monitoring = inject(SentryService);

  /** The last change whose outcome nobody could find out, with the basket before it. */
  private unknown: { action: object; before: Order } | null = null;

  /** Nothing that is asked for a member arrives after the sign-out. */
  ask<T>(request: (vendor: OrderProvider) => Observable<T>): Observable<T> {
    return this.orderService.ask(request).pipe(takeUntil(this.member.left$));
  }

  /** Waits until the visit has begun. */
  forUser<T>(request: (visit: Visit) => Observable<T>): Observable<T> {
    return this.ask((vendor) =>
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

  /** Has the vendor change the basket when it is the action's turn. One that answers nothing has left it as it was. */
  change(
    ctx: OrderContext,
    action: object,
    request: (open: OpenOrder) => Observable<Order | null>,
  ): Observable<unknown> {
    return this.changeInSteps(ctx, action, (open) =>
      this.ascertain(open, request(open)).pipe(tap((basket) => basket && ctx.patchState({ order: basket }))),
    );
  }

  /** For changes of several requests. Each is ascertained, and the steps patch the slice themselves. */
  changeInSteps(
    ctx: OrderContext,
    action: object,
    steps: (open: OpenOrder) => Observable<unknown>,
  ): Observable<unknown> {
    const begin = (visit: Visit, basket: Order) =>
      steps({ ...visit, basket }).pipe(
        tap({ error: (failure) => isUnanswered(failure) && (this.unknown = { action, before: basket }) }),
      );
    return this.forBasket(() =>
      this.inTurn(action, (visit) => {
        const { unknown } = this;
        const shown = existing(ctx.getState().order);
        if (!unknown) return begin(visit, shown);
        return this.refresh(ctx, visit.vendor, visit.user.userID).pipe(
          // Then the change itself finds out what became of the basket.
          catchError((failure) => (isGone(failure) ? of(null) : throwError(() => failure))),
          switchMap((basket) => {
            this.unknown = null;
            const isMade = basket && isRepeat(action, unknown.action) && this.isMade(unknown.before, basket);
            return isMade ? of(basket) : begin(visit, basket ?? shown);
          }),
        );
      }),
    );
  }

  /** For changes that can begin without a basket. */
  inTurn<T>(action: object, steps: (visit: Visit) => Observable<T>): Observable<T> {
    return this.forUser(() => this.queue.join(action, this.forUser(steps)));
  }

  /** For what a change dispatches and waits for. */
  dispatch(action: object) {
    return this.queue.dispatch(action);
  }

  /** When a request fails, the basket tells what became of it before anybody repeats it. */
  ascertain<T extends Order | null>(open: OpenOrder, request: Observable<T>): Observable<T | Order> {
    return request.pipe(catchError((failure) => this.failedChange.settle(open, request, failure)));
  }

  /** Shows what the vendor holds. */
  refresh(ctx: OrderContext, vendor: OrderProvider, userID: string | null): Observable<Order | null> {
    return vendor.getCurrentOrder(userID).pipe(
      tap((order) => {
        if (order && this.unknown && this.isMade(this.unknown.before, order)) this.unknown = null;
        ctx.patchState({ order });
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
      : this.ascertain(
          { ...visit, basket },
          visit.vendor.setHandoffType(basket.orderID, visit.user.userID, handoffType),
        );
  }

  /** Moves the basket to another restaurant. When that fails, it gets back the handoff that it had `before`. */
  transfer(visit: Visit, basket: Order, location: string, before: Order): Observable<Order> {
    return this.ascertain({ ...visit, basket }, visit.vendor.transferBasket(basket.orderID, location)).pipe(
      catchError((failure) => {
        if (failure instanceof BasketClosed) throw failure;
        const error = isUnanswered(failure)
          ? new Error('Error', { cause: failure })
          : new MoveRefused(failure);
        return failAfter(this.restoreHandoff(visit, basket, before), error);
      }),
    );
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

  private isMade(before: Order, now: Order): boolean {
    return before.orderID === now.orderID && this.failedChange.isMade(before, now);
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

function isRepeat(action: object, earlier: object): boolean {
  return action.constructor === earlier.constructor && JSON.stringify(action) === JSON.stringify(earlier);
}
