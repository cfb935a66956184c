import { Injectable, inject } from '@angular/core';
import { isUnanswered } from '@app/core/texts/vendor-failure';
import { HandoffType } from '@app/integrations/records/handoff-type';
import { Order } from '@app/integrations/records/order';
import { OrderContext } from '@app/store/catalogue/order-state.model';
import { CreateNewOrder, StartOrderForDelivery } from '@app/store/catalogue/order.actions';
import { failAfter } from '@app/store/fail-after';
import { Observable, catchError, switchMap, tap } from 'rxjs';
import { BasketClosed, MoveRefused } from './basket-errors';
import { CurrentBasket } from './current-basket';
import { OpenOrder } from './open-order';

/** Moves the basket to a restaurant that delivers to the guest. */
@Injectable({ providedIn: 'root' })
export class OrderDelivery {
  private readonly basket = inject(CurrentBasket);

  start(ctx: OrderContext, action: StartOrderForDelivery): Observable<unknown> {
    const { locationID, handoffType, address } = action;
    return this.basket.changeInSteps(ctx, action, (open) => {
      const deliverFrom = (place: Order) =>
        this.basket
          .sendAddress(open, place, address, handoffType)
          .pipe(tap((addressed) => this.basket.takeUp(ctx, addressed)));

      if (open.basket.location.locationID === locationID) return deliverFrom(open.basket);
      return this.transfer(open, locationID).pipe(
        switchMap((moved) =>
          deliverFrom(moved).pipe(catchError((error) => failAfter(this.moveBack(ctx, open, moved), error))),
        ),
        catchError((failure) => {
          // What is in the basket is the guest's to give up.
          if (!(failure instanceof MoveRefused) || open.basket.items.length) throw failure;
          return this.basket.dispatch(new CreateNewOrder(locationID, handoffType, address));
        }),
      );
    });
  }

  private transfer(open: OpenOrder, locationID: string): Observable<Order> {
    const { vendor, user, basket } = open;
    // Not every restaurant delivers, and the address comes only after the move.
    const handoffType = basket.location.supportsPickup ? HandoffType.pickup : HandoffType.curbside;
    return this.basket.ascertain(open, vendor.setHandoffType(basket.orderID, user.userID, handoffType)).pipe(
      catchError((failure) => {
        throw isUnanswered(failure) || failure instanceof BasketClosed ? failure : new MoveRefused(failure);
      }),
      switchMap((moving) => this.basket.transfer(open, moving, locationID, basket)),
    );
  }

  private moveBack(ctx: OrderContext, open: OpenOrder, moved: Order): Observable<unknown> {
    const { vendor, user, basket } = open;
    const transfer = vendor.transferBasket(basket.orderID, basket.location.locationID);
    return this.basket.ascertain({ ...open, basket: moved }, transfer).pipe(
      switchMap((returned) => this.basket.restoreHandoff(open, returned, basket)),
      tap((returned) => this.basket.takeUp(ctx, returned)),
      catchError(() => this.basket.refresh(ctx, vendor, user.userID)),
    );
  }
}
