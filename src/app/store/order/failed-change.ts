import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { findOutIfUnanswered } from '@app/core/network/find-out';
import { Failure, isGone, isUnanswered, mayBeGone, vendorMessage } from '@app/core/messages/vendor-failure';
import { ConfirmationLost } from '@app/records/confirmation-lost';
import { isFriend } from '@app/records/group-order';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { AppStore } from '@app/actions/app-store';
import { ClearOrder, GetCurrentGroupOrder, SetPreviousOrder } from '@app/actions/order.actions';
import { Observable, catchError, defer, forkJoin, map, of, switchMap, tap } from 'rxjs';
import { BasketClosed, BasketExpired } from './basket-errors';
import { CurrentBasket, untilClear } from './current-basket';
import { MemberSession } from './member-session';
import { nameInGroup } from './name-in-group';
import { OpenOrder } from './open-order';
import { runningPayment } from './running-payment';
import { isSameWish } from './same-content';

const alreadyPlaced = 'Your order has already been placed.';

/** What the vendor says about a basket. */
type Reading = 'there' | 'gone' | 'unclear';

/** Finds out what became of a change of the basket that failed. */
@Injectable({ providedIn: 'root' })
export class FailedChange {
  private readonly store = inject(AppStore);
  private readonly basket = inject(CurrentBasket);
  private readonly session = inject(MemberSession);
  private readonly navigation = inject(NavigationService);
  private readonly router = inject(Router);
  private readonly analytics = inject(AnalyticsService);

  /** Answers the basket if the change was made after all. */
  settle(open: OpenOrder, failure: Failure): Observable<Order> {
    const mustExplain = !isUnanswered(failure) || (isUnclear(failure) && this.isOwn(open.basket));
    return mustExplain ? this.explain(open, failure) : this.lookFor(open, failure);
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
        this.openReceipt(placed);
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

  /**
   * Pages that wait for the basket lead elsewhere once it is gone, and the guest may press a link while the receipt
   * loads. Without a word of the order they would pay again.
   */
  private async openReceipt({ orderID }: Order): Promise<void> {
    const isOpen = () => this.router.url === this.navigation.getConfirmationPageSlug(orderID);
    const hasLeft = () => !this.store.snapshot.order.previousOrder;
    for (let attempt = 0; attempt < 5; attempt++) {
      if ((await this.navigation.navigateToConfirmationPage(orderID)) || isOpen() || hasLeft()) return;
    }
  }

  private lookFor({ vendor, user, basket }: OpenOrder, failure: Failure): Observable<Order> {
    return findOutIfUnanswered(
      failure,
      () => vendor.getCurrentOrder(user.userID).pipe(map((current) => current ?? basket)),
      (current) => this.isMade(basket, current),
    );
  }

  /**
   * Vendors use different words for a basket that is closed, so its order is looked up. The friends in a group
   * hear of it from the group order, and an error with a sentence of ours needs no explanation.
   */
  private explain(open: OpenOrder, failure: Failure): Observable<Order> {
    const { user, basket } = open;
    if (failure instanceof ProviderError) throw failure;
    if (isFriend(this.store.snapshot.order.groupOrder)) {
      this.store.dispatch(new GetCurrentGroupOrder(nameInGroup(user)));
      throw failure;
    }
    const reading$ = this.read(open, failure);
    return reading$.pipe(
      switchMap((reading) =>
        reading === 'unclear' ? this.reach(open, failure).pipe(switchMap(() => reading$)) : of(reading),
      ),
      switchMap((reading) => {
        if (reading === 'there') return this.lookFor(open, failure);
        return this.basket.dispatch(new ClearOrder()).pipe(
          map(() => {
            throw new BasketExpired(basket.items.length > 0);
          }),
        );
      }),
    );
  }

  /** Fails if the basket turns out to be placed. */
  private read({ vendor, user, basket }: OpenOrder, failure: Failure): Observable<Reading> {
    const reading$ = defer(() => vendor.getCurrentOrder(user.userID)).pipe(
      untilClear(),
      map((current): Reading => (current ? 'there' : 'gone')),
      catchError((unread) => of<Reading>(isGone(unread) ? 'gone' : isUnclear(unread) ? 'unclear' : 'there')),
    );
    return forkJoin([this.isPlaced(basket, failure), reading$]).pipe(
      map(([isPlaced, reading]) => {
        if (isPlaced) throw new BasketClosed(alreadyPlaced);
        return reading;
      }),
    );
  }

  /**
   * Asks for another basket, as any answer of the vendor's shows that it can be reached. Then returns to this one, since
   * some vendors take every order but the current one for placed.
   */
  private reach({ vendor, user, basket }: OpenOrder, failure: Failure): Observable<unknown> {
    const { returnToOrder } = vendor;
    if (!returnToOrder || !this.isOwn(basket)) throw failure;
    const start$ = vendor.startOrder(user.userID, basket.location.locationID, basket.handoffType);
    return this.session.keepForStart({ vendor, user }, start$).pipe(
      catchError((refusal) => {
        if (!vendorMessage(refusal)) throw failure;
        return of(null);
      }),
      switchMap(() => returnToOrder(basket.orderID)),
    );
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

  private isOwn({ orderID }: Order): boolean {
    const { order, groupOrder } = this.store.snapshot.order;
    return order?.orderID === orderID && !isFriend(groupOrder);
  }
}

/**
 * The vendor has forgotten the basket without a word, or can't be reached. What is read beside the basket, such as its
 * restaurant, doesn't count.
 */
function isUnclear(failure: Failure): boolean {
  return mayBeGone(failure) && !isGone(failure) && !failure.cause;
}
