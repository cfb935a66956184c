import { Injectable, inject } from '@angular/core';
import { isUnanswered } from '@app/core/messages/vendor-failure';
import { remembered } from '@app/core/storage/remembered';
import { DeliveryAddress } from '@app/records/delivery-address';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { OrderProvider } from '@app/records/providers/order-provider';
import { AppStore } from '@app/actions/app-store';
import { Observable, catchError, map, tap } from 'rxjs';
import { failAfter } from '@app/store/fail-after';
import { BasketClosed, MoveRefused } from './basket-errors';
import { BasketChanges } from './basket-changes';
import { Visit } from './open-order';

/** Moves the basket to another restaurant or address. */
@Injectable({ providedIn: 'root' })
export class BasketMove {
  private readonly store = inject(AppStore);
  private readonly changes = inject(BasketChanges);

  /**
   * Fails for a group order, which must stay where the others fill it. Only the guest's own basket can move.
   */
  expectOwn({ orderID, location }: Order): void {
    if (this.store.snapshot.order.groupOrder?.order.orderID !== orderID) return;
    throw new ProviderError(
      `Your group order is for ${location.name}. To order elsewhere, please leave it first.`,
    );
  }

  /** Fails if the vendor would empty the basket. Only the guest may decide to give up what is in it. */
  expectKept({ emptiesMovedBaskets }: OrderProvider, { items }: Order): void {
    if (emptiesMovedBaskets && items.length) throw new MoveRefused('The vendor would empty the basket.');
  }

  sendAddress(
    visit: Visit,
    basket: Order,
    address: DeliveryAddress,
    handoffType: HandoffType,
  ): Observable<Order> {
    const { vendor, user } = visit;
    return this.changes
      .ascertain(
        { ...visit, basket },
        vendor.setDispatchOrDeliveryAddress(basket.orderID, user.userID, address, handoffType),
      )
      .pipe(map((addressed) => addressed ?? basket));
  }

  /** Gives the basket its former handoff back. A delivery is restored by sending its address. */
  restoreHandoff(visit: Visit, basket: Order, { deliveryAddress, handoffType }: Order): Observable<Order> {
    return deliveryAddress
      ? this.sendAddress(visit, basket, deliveryAddress, handoffType)
      : this.changes.ascertain(
          { ...visit, basket },
          visit.vendor.setHandoffType(basket.orderID, visit.user.userID, handoffType),
        );
  }

  /**
   * Moves the basket to another restaurant. If that fails, the basket gets back the handoff that it had
   * `before`.
   */
  transfer(visit: Visit, basket: Order, location: string, before: Order): Observable<Order> {
    return this.send(visit, basket, location).pipe(
      catchError((failure) => {
        if (failure instanceof BasketClosed) throw failure;
        const error = isUnanswered(failure)
          ? new Error('Error', { cause: failure })
          : new MoveRefused(failure);
        return failAfter(this.restoreHandoff(visit, basket, before), error);
      }),
    );
  }

  /** Some vendors give a moved basket another id. What the guest has typed at the checkout goes along with it. */
  send(visit: Visit, basket: Order, location: string): Observable<Order> {
    const { orderID } = basket;
    return this.changes.ascertain({ ...visit, basket }, visit.vendor.transferBasket(orderID, location)).pipe(
      tap((moved) => {
        const typed = remembered.checkoutAnswers.get();
        if (typed?.basketID === orderID) {
          remembered.checkoutAnswers.set({ ...typed, basketID: moved.orderID });
        }
      }),
    );
  }
}
