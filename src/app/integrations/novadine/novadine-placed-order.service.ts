/*
 * Reads orders back after payment and manages the saved cards. For the order still remembered as
 * the open basket, the status lookup also settles the payment: it answers only if the order counts
 * as paid or confirmed, and then passes it through the payment service's finish. The history joins
 * past orders with the list of stores. The default card is a choice kept in the app's storage,
 * with no request to the vendor.
 */
import { Injectable, inject } from '@angular/core';
import { remembered } from '@app/core/storage/remembered';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { SavedCard } from '@app/records/saved-card';
import { Observable, defer, forkJoin, map, of, switchMap } from 'rxjs';
import { NovadineAPIService } from './novadine-api.service';
import { NovadineBasketService } from './novadine-basket.service';
import { NovadineMappingService } from './novadine-mapping.service';
import { isPaid } from './novadine-order-mapping';
import { NovadinePaymentService } from './novadine-payment.service';
import { NovadineSessionService } from './novadine-session.service';

/** Placed orders, and the cards that paid for them. */
@Injectable({ providedIn: 'root' })
export class NovadinePlacedOrderService {
  private readonly api = inject(NovadineAPIService);
  private readonly mapping = inject(NovadineMappingService);
  private readonly baskets = inject(NovadineBasketService);
  private readonly payments = inject(NovadinePaymentService);
  private readonly session = inject(NovadineSessionService);

  /** Fails for the open basket, unless it was paid without the confirmation arriving. */
  readonly getOrderStatus = (orderID: string): Observable<Order> =>
    this.api.getOrderDetails(orderID).pipe(
      switchMap((reply) => {
        const order$ = this.baskets.toPlacedOrder(reply);
        // An order other than the open basket is answered without a look at its payment.
        if (orderID !== remembered.novadineOrderID.get()) return order$;
        // The payment service is asked only if the order's own record doesn't show it as paid.
        return (isPaid(reply.order) ? of(true) : this.payments.isConfirmed(orderID)).pipe(
          switchMap((isPlaced) => {
            // Thrown inside switchMap, this becomes an error of the observable, so finish doesn't
            // run for a basket that was not placed.
            if (!isPlaced) throw new ProviderError('This order has not been placed yet.');
            return order$;
          }),
          switchMap((order) => this.payments.finish(order)),
        );
      }),
    );

  /** The last five orders. */
  readonly getOrderHistory = (userID: string | null): Observable<Order[]> =>
    this.session.getUserID().pipe(
      map((kept) => kept || userID),
      switchMap((customerID) =>
        customerID ? forkJoin([this.api.getAllStores(), this.readHistory(customerID)]) : of([[], []]),
      ),
      map(([stores, orders]) =>
        orders
          .flatMap((order) => {
            // An order whose store is not in the list is dropped before the cut to five, so of
            // eight orders with two unknown stores, five of the other six remain.
            const store = stores.find(({ restaurant_id }) => restaurant_id === order.restid);
            return store ? this.mapping.orderInfoToOrder(order, store) : [];
          })
          .slice(0, 5),
      ),
    );

  readonly getSavedCards = (userID: string | null): Observable<SavedCard[]> =>
    (userID ? this.api.getSavedCards(userID) : of([])).pipe(
      map((cards) => {
        // Both ids are compared as text. With no default remembered, no card is marked.
        const defaultID = remembered.novadineDefaultCard.get();
        return cards
          .map(this.mapping.toSavedCard)
          .map((card) => ({ ...card, isDefault: String(card.savedCardID) === defaultID }));
      }),
    );

  readonly saveCardAsDefault = ({ savedCardID }: SavedCard): Observable<null> =>
    defer(() => {
      remembered.novadineDefaultCard.set(String(savedCardID));
      return of(null);
    });

  /**
   * Once the request has succeeded, this answers a copy of the given card with isRemovable off,
   * not the vendor's reply.
   */
  readonly removeCard = (card: SavedCard): Observable<SavedCard> =>
    this.session.getUserID().pipe(
      switchMap((customerID) => this.api.removeFromSavedCards(String(customerID), card.savedCardID)),
      map(() => ({ ...card, isRemovable: false })),
    );

  private readHistory(customerID: string) {
    return this.api.getPastOrders(customerID, { includeItemDetails: true, onlySavedOrders: true });
  }
}
