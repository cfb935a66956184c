import { Injectable, inject } from '@angular/core';
import { isUnanswered } from '@app/core/texts/vendor-failure';
import { DeliveryAddress } from '@app/integrations/records/delivery-address';
import { HandoffType } from '@app/integrations/records/handoff-type';
import { Order } from '@app/integrations/records/order';
import { Observable, catchError, map } from 'rxjs';
import { failAfter } from '@app/store/fail-after';
import { BasketClosed, MoveRefused } from './basket-errors';
import { BasketChanges } from './basket-changes';
import { Visit } from './open-order';

/** Takes the basket to another restaurant or address. */
@Injectable({ providedIn: 'root' })
export class BasketMove {
  private readonly changes = inject(BasketChanges);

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

  /** Gives the basket the handoff that it had before; a delivery gets it with its address. */
  restoreHandoff(visit: Visit, basket: Order, { deliveryAddress, handoffType }: Order): Observable<Order> {
    return deliveryAddress
      ? this.sendAddress(visit, basket, deliveryAddress, handoffType)
      : this.changes.ascertain(
          { ...visit, basket },
          visit.vendor.setHandoffType(basket.orderID, visit.user.userID, handoffType),
        );
  }

  /** Moves the basket to another restaurant. When that fails, it gets back the handoff that it had `before`. */
  transfer(visit: Visit, basket: Order, location: string, before: Order): Observable<Order> {
    return this.changes
      .ascertain({ ...visit, basket }, visit.vendor.transferBasket(basket.orderID, location))
      .pipe(
        catchError((failure) => {
          if (failure instanceof BasketClosed) throw failure;
          const error = isUnanswered(failure)
            ? new Error('Error', { cause: failure })
            : new MoveRefused(failure);
          return failAfter(this.restoreHandoff(visit, basket, before), error);
        }),
      );
  }
}
