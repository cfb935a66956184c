import { Injectable, inject } from '@angular/core';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { findOut } from '@app/core/network/find-out';
import { Failure, isGone, isUnanswered, mayBeGone, vendorMessage } from '@app/core/messages/vendor-failure';
import { ConfirmationLost } from '@app/records/confirmation-lost';
import { isFriend } from '@app/records/group-order';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { AppStore } from '@app/actions/app-store';
import { ClearOrder, GetCurrentGroupOrder, SetPreviousOrder } from '@app/actions/order.actions';
import { Observable, catchError, defer, forkJoin, map, of, switchMap, tap } from 'rxjs';
import { BasketClosed, BasketExpired, BasketFound } from './basket-errors';
import { CurrentBasket, untilClear } from './current-basket';
import { nameInGroup } from './name-in-group';
import { OpenOrder } from './open-order';
import { runningPayment } from './running-payment';
import { isSameWish } from './same-content';
import { successorOf } from './successor-of';

const alreadyPlaced = 'Your order has already been placed.';

/** What the vendor says about a basket. */
type Reading = 'there' | 'gone' | 'unclear';

/** Finds out what became of a change of the basket that failed. */
@Injectable({ providedIn: 'root' })
export class FailedChange {
  private readonly store = inject(AppStore);
  private readonly basket = inject(CurrentBasket);
  private readonly navigation = inject(NavigationService);
  private readonly analytics = inject(AnalyticsService);

  /** Answers the basket if the change was made after all. */
  settle(open: OpenOrder, failure: Failure): Observable<Order> {
    if (!isUnanswered(failure)) return this.explain(open, failure);
    const found$ = this.lookFor(open, failure);
    // Some vendors answer in the same way if they have forgotten the basket.
    return mayBeGone(failure) ? found$.pipe(catchError(() => this.explain(open, failure))) : found$;
  }

  /** Tells whether the guest's own choices in the basket have changed. */
  isMade(before: Order, now: Order): boolean {
    const { order, user } = this.store.snapshot;
    return !isSameWish(before, now, order.groupOrder && nameInGroup(user.user));
  }

  /** If the basket turns out to be placed, shows the guest its order. Fails if it isn't placed. */
  showPlaced(basketID: string): Observable<unknown> {
    return this.basket.dispatch(new SetPreviousOrder(basketID)).pipe(
      switchMap(() => this.basket.dispatch(new ClearOrder())),
      tap(({ order: { previousOrder } }) => {
        const placed = previousOrder!;
        // This tab has paid for it, and the answer was lost.
        if (runningPayment.basketID() === basketID) {
          this.analytics.analyticsOnSubmit(placed, placed, placed.location);
        }
        runningPayment.end();
        this.navigation.navigateToConfirmationPage(placed.orderID);
      }),
    );
  }

  /** For a basket that turned out to be gone when it was read. Fails with the reason. */
  explainLoss(basket: Order): Observable<never> {
    return this.isPlaced(basket, new ConfirmationLost()).pipe(
      map((isPlaced) => {
        throw isPlaced ? new BasketClosed(alreadyPlaced) : new BasketExpired(basket.items.length > 0);
      }),
    );
  }

  private lookFor({ vendor, user, basket }: OpenOrder, failure: Failure): Observable<Order> {
    return findOut(
      failure,
      () => vendor.getCurrentOrder(user.userID).pipe(map((current) => current ?? basket)),
      (current) => this.isMade(basket, current),
    );
  }

  /**
   * Vendors use different words for a basket that is closed, so its order is looked up. The friends in a group
   * hear of it from the group order, and an error with a sentence of ours needs no explanation.
   */
  private explain(open: OpenOrder, refusal: Failure): Observable<never> {
    const { user, basket } = open;
    if (refusal instanceof ProviderError) throw refusal;
    if (isFriend(this.store.snapshot.order.groupOrder)) {
      this.store.dispatch(new GetCurrentGroupOrder(nameInGroup(user)));
      throw refusal;
    }
    return forkJoin({
      isPlaced: this.isPlaced(basket, refusal),
      reading: this.read(open),
    }).pipe(
      switchMap(({ isPlaced, reading }) => {
        if (isPlaced) throw new BasketClosed(alreadyPlaced);
        if (reading === 'gone') return this.basket.dispatch(new ClearOrder());
        if (reading === 'there' || !this.isCurrent(basket)) throw refusal;
        return this.replace(open, refusal);
      }),
      map(() => {
        throw new BasketExpired(basket.items.length > 0);
      }),
    );
  }

  /**
   * Begins a new basket. A vendor that can't be reached doesn't, and then the old one stays. If it has come back just
   * now, it may know that one, or its order, after all.
   */
  private replace(open: OpenOrder, refusal: Failure): Observable<unknown> {
    const { basket } = open;
    return this.basket.dispatch(successorOf(basket, true)).pipe(
      catchError((failure) => {
        if (failure instanceof BasketFound) return of(null);
        if (!vendorMessage(failure)) throw refusal;
        // The restaurant takes no such order now, but its "no" shows that the vendor can be reached.
        return this.read(open).pipe(
          switchMap((reading) => (reading === 'there' ? of(null) : this.basket.dispatch(new ClearOrder()))),
        );
      }),
      // Some vendors take every order but the current one for placed.
      switchMap(() => (this.isCurrent(basket) ? this.isPlaced(basket, refusal) : of(false))),
      tap((isPlaced) => {
        if (isPlaced) throw new BasketClosed(alreadyPlaced);
        if (this.isCurrent(basket)) throw refusal;
      }),
    );
  }

  private read({ vendor, user }: OpenOrder): Observable<Reading> {
    return defer(() => vendor.getCurrentOrder(user.userID)).pipe(
      untilClear(),
      map((current): Reading => (current ? 'there' : 'gone')),
      catchError((failure) =>
        of<Reading>(isGone(failure) ? 'gone' : mayBeGone(failure) ? 'unclear' : 'there'),
      ),
    );
  }

  private isCurrent({ orderID }: Order): boolean {
    return this.store.snapshot.order.order?.orderID === orderID;
  }

  private isPlaced({ orderID }: Order, refusal: Failure): Observable<boolean> {
    return defer(() => this.showPlaced(orderID)).pipe(
      untilClear(),
      map(() => true),
      catchError((failure) => {
        // Without an answer the order may still have been placed, so it must not be called expired.
        if (!mayBeGone(failure)) throw refusal;
        return of(false);
      }),
    );
  }
}
