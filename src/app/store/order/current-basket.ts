import { Injectable, inject } from '@angular/core';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { SentryService } from '@app/core/analytics/sentry.service';
import { retryWithDelay } from '@app/core/network/retry-with-delay';
import { MenuProviderService } from '@app/core/providers/menu-provider.service';
import { OrderService } from '@app/core/providers/order.service';
import { isGone, mayBeGone } from '@app/core/messages/vendor-failure';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { Product } from '@app/records/product';
import { ProviderError } from '@app/records/provider-error';
import { OrderProvider } from '@app/records/providers/order-provider';
import { isRefused } from '@app/records/refusal';
import { AppStore } from '@app/actions/app-store';
import { OrderContext } from '@app/actions/order-state.model';
import { CurrentMember } from '@app/store/user/current-member';
import { Observable, catchError, map, of, switchMap, takeUntil, throwError } from 'rxjs';
import { BasketQueue } from './basket-queue';
import { OpenOrder, Visit } from './open-order';

/** Gives the handlers the vendor and the basket, and puts the vendor's answers into the slice. */
@Injectable({ providedIn: 'root' })
export class CurrentBasket {
  private readonly store = inject(AppStore);
  private readonly member = inject(CurrentMember);
  private readonly orderService = inject(OrderService);
  private readonly menuProvider = inject(MenuProviderService);
  private readonly queue = inject(BasketQueue);
  private readonly analytics = inject(AnalyticsService);
  private readonly monitoring = inject(SentryService);

  /** Asks the ordering vendor. If the member signs out meanwhile, the answer is dropped. */
  ask<T>(request: (vendor: OrderProvider) => Observable<T>): Observable<T> {
    return this.orderService.ask(request).pipe(takeUntil(this.member.left$));
  }

  /** Waits until it is known who the guest is. */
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

  /** Runs the steps in the action's turn, also without a basket. */
  inTurn<T>(action: object, steps: (visit: Visit) => Observable<T>): Observable<T> {
    return this.forUser(() => this.queue.join(action, this.forUser(steps)));
  }

  /**
   * The same for steps that change or pay a basket, which other tabs of the browser can have, too. Changes that
   * need a basket go through `BasketChanges`.
   */
  inTurnOfAllTabs<T>(action: object, steps: (visit: Visit) => Observable<T>): Observable<T> {
    return this.forUser(() => this.queue.joinWithOtherTabs(action, this.forUser(steps)));
  }

  /** For actions that a change dispatches and waits for. */
  dispatch(action: object) {
    return this.queue.dispatch(action);
  }

  /**
   * Answers null if there is no basket, or if the vendor has forgotten it, as happens in an old tab. A basket is
   * also given up if the vendor no longer has its restaurant. If neither is certain, the answer is undefined, and
   * the basket stays remembered until a new one has begun.
   */
  find(vendor: OrderProvider, userID: string | null): Observable<Order | null | undefined> {
    return vendor.getCurrentOrder(userID).pipe(
      untilClear(),
      catchError((failure) => {
        if (isGone(failure) || isRefused(failure.cause, 'unknown-restaurant')) {
          return vendor.clearOrder().pipe(map(() => null));
        }
        return mayBeGone(failure) ? of(undefined) : throwError(() => failure);
      }),
    );
  }

  /** Puts a basket that was started, found or moved into the slice. */
  takeUp(ctx: OrderContext, basket: Order): void {
    this.analytics.analyticsOnOrderCreation(basket);
    this.monitoring.setBasketID(basket.orderID);
    ctx.patchState({ order: basket });
  }

  /** Reads a product with all its options, as the basket's restaurant sells it. */
  getProduct({ location, handoffType }: Order, product: ProductPlace): Observable<Product> {
    const { menuID, categoryID, productID } = product;
    return this.menuProvider.ask((vendor) =>
      vendor.getProduct(location.locationID, handoffType, menuID, categoryID, productID),
    );
  }
}

/** The platform may have lost the vendor only for a moment, so an unclear refusal is soon asked about again. */
export function untilClear<T>() {
  return retryWithDelay<T>(1000, 2, (failure) => isGone(failure) || !mayBeGone(failure));
}

type ProductPlace = Pick<OrderItem, 'menuID' | 'categoryID' | 'productID'>;

/** For handlers that can't run without a basket. */
export function basketOf(ctx: OrderContext): Order {
  return existing(ctx.getState().order);
}

export function existing(basket: Order | null): Order {
  if (!basket) throw new ProviderError('We could not open your order. Please start a new one.');
  return basket;
}

/** Group orders name the restaurant by its number. */
export function locationNumber({ location }: Order): number {
  return parseInt(location.locationID, 10);
}
