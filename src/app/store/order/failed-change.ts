import { Injectable, inject } from '@angular/core';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { findOut } from '@app/core/network/find-out';
import { Failure, isGone, isUnanswered } from '@app/core/messages/vendor-failure';
import { Order } from '@app/integrations/records/order';
import { ProviderError } from '@app/integrations/records/provider-error';
import { AppStore } from '@app/actions/app-store';
import { ClearOrder, SetPreviousOrder } from '@app/actions/order.actions';
import { Observable, catchError, defer, forkJoin, map, of, switchMap, tap } from 'rxjs';
import { BasketClosed } from './basket-errors';
import { CurrentBasket } from './current-basket';
import { nameInGroup } from './name-in-group';
import { OpenOrder } from './open-order';
import { runningPayment } from './running-payment';
import { isSameWish } from './same-content';

/** Finds out what became of a change of the basket that failed. */
@Injectable({ providedIn: 'root' })
export class FailedChange {
  private readonly store = inject(AppStore);
  private readonly basket = inject(CurrentBasket);
  private readonly navigation = inject(NavigationService);

  /** Answers the basket when the change is made after all. */
  settle(open: OpenOrder, failure: Failure): Observable<Order> {
    return isUnanswered(failure) ? this.lookFor(open, failure) : this.explain(open, failure);
  }

  /** Whether the basket shows more than the guest had asked for before. */
  isMade(before: Order, now: Order): boolean {
    const { order, user } = this.store.snapshot;
    return !isSameWish(before, now, order.groupOrder && nameInGroup(user.user));
  }

  /** Leads the guest from a basket that turns out to be placed to its order. Fails when it isn't placed. */
  showPlaced(basketID: string): Observable<unknown> {
    return this.basket.dispatch(new SetPreviousOrder(basketID)).pipe(
      switchMap(() => this.basket.dispatch(new ClearOrder())),
      tap(({ order }) => {
        runningPayment.end();
        this.navigation.navigateToConfirmationPage(order.previousOrder!.orderID);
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
   * Vendors word it differently when a basket is no basket any more, so it has to be looked up. That of a group is left
   * to the group, and a sentence of our own explains itself.
   */
  private explain({ vendor, user, basket }: OpenOrder, refusal: Failure): Observable<never> {
    if (this.store.snapshot.order.groupOrder || refusal instanceof ProviderError) throw refusal;
    return forkJoin({
      isPlaced: this.showPlaced(basket.orderID).pipe(
        map(() => true),
        catchError((failure) => {
          // Nobody may call an order expired that could be placed.
          if (isUnanswered(failure)) throw refusal;
          return of(false);
        }),
      ),
      isLost: defer(() => vendor.getCurrentOrder(user.userID)).pipe(
        map((current) => !current),
        catchError((failure) => of(isGone(failure))),
      ),
    }).pipe(
      switchMap(({ isPlaced, isLost }) => {
        if (isPlaced) throw new BasketClosed('Your order has already been placed.');
        if (!isLost) throw refusal;
        return this.basket.dispatch(new ClearOrder());
      }),
      map(() => {
        throw new BasketClosed('Your order has expired. Please start a new one.');
      }),
    );
  }
}
