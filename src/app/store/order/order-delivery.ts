import { Injectable, inject } from '@angular/core';
import { isUnanswered } from '@app/core/texts/vendor-failure';
import { HandoffType } from '@app/integrations/records/handoff-type';
import { Order } from '@app/integrations/records/order';
import { AppStore } from '@app/store/catalogue/app-store';
import { OrderContext } from '@app/store/catalogue/order-state.model';
import { CreateNewOrder, StartOrderForDelivery } from '@app/store/catalogue/order.actions';
import { failAfter } from '@app/store/fail-after';
import { Observable, catchError, of, switchMap, tap } from 'rxjs';
import { CurrentBasket, OpenOrder } from './current-basket';

/** Moves the basket to a restaurant that delivers to the guest. */
@Injectable({ providedIn: 'root' })
export class OrderDelivery {
  private readonly store = inject(AppStore);
  private readonly basket = inject(CurrentBasket);

  start(ctx: OrderContext, action: StartOrderForDelivery): Observable<unknown> {
    const { locationID, handoffType, address } = action;
    return this.basket.forBasket((open) => {
      const { basket } = open;
      const deliverFrom = (place: Order) =>
        this.basket
          .sendAddress(open, place, address, handoffType)
          .pipe(tap((addressed) => this.basket.takeUp(ctx, addressed)));

      if (basket.location.locationID === locationID) return deliverFrom(basket);
      return this.transfer(ctx, open, locationID).pipe(
        switchMap((moved) =>
          moved
            ? deliverFrom(moved).pipe(catchError((error) => failAfter(this.moveBack(ctx, open), error)))
            : this.store.dispatch(new CreateNewOrder(locationID, handoffType, address)),
        ),
      );
    });
  }

  /** Null when the basket can't go there. */
  private transfer(ctx: OrderContext, open: OpenOrder, locationID: string): Observable<Order | null> {
    const { vendor, user, basket } = open;
    // Not every restaurant delivers, and the address comes only after the move.
    const handoffType = basket.location.supportsPickup ? HandoffType.pickup : HandoffType.curbside;
    return vendor.setHandoffType(basket.orderID, user.userID, handoffType).pipe(
      switchMap(({ orderID }) => vendor.transferBasket(orderID, locationID)),
      catchError((error) => {
        if (isUnanswered(error)) return failAfter(this.moveBack(ctx, open), error);
        console.warn(error);
        return of(null);
      }),
    );
  }

  private moveBack(ctx: OrderContext, open: OpenOrder): Observable<unknown> {
    const { vendor, basket } = open;
    return vendor.transferBasket(basket.orderID, basket.location.locationID).pipe(
      switchMap((returned) => this.basket.restoreHandoff(open, returned, basket)),
      tap((returned) => this.basket.takeUp(ctx, returned)),
    );
  }
}
