/*
 * Gives the basket a delivery address, after moving it to another restaurant if it isn't there
 * yet. The move comes first, then the address, and only the addressed basket is taken up here. If
 * the address fails after a move, moveBack returns the basket to its old restaurant and handoff.
 * If the move is refused and the basket was empty, a new order takes its place.
 */
import { Injectable, inject } from '@angular/core';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { OrderContext } from '@app/actions/order-state.model';
import { CreateNewOrder, StartOrderForDelivery, UpdateToMostCurrentBasket } from '@app/actions/order.actions';
import { failAfter } from '@app/store/fail-after';
import { Observable, catchError, switchMap, tap } from 'rxjs';
import { MoveRefused } from './basket-errors';
import { BasketMove } from './basket-move';
import { BasketChanges } from './basket-changes';
import { CurrentBasket } from './current-basket';
import { OpenOrder } from './open-order';

/** Moves the basket to a restaurant that delivers to the guest. */
@Injectable({ providedIn: 'root' })
export class OrderDelivery {
  private readonly basket = inject(CurrentBasket);
  private readonly changes = inject(BasketChanges);
  private readonly moves = inject(BasketMove);

  start(ctx: OrderContext, action: StartOrderForDelivery): Observable<unknown> {
    const { locationID, handoffType, address } = action;
    return this.changes.makeInSteps(ctx, action, (open) => {
      const deliverFrom = (basket: Order) =>
        this.moves
          .sendAddress({ ...open, basket }, address, handoffType)
          .pipe(tap((addressed) => this.basket.takeUp(ctx, addressed)));

      // No move means no way back to prepare: a failure here leaves through makeInSteps, without
      // moveBack and without a new order.
      if (open.basket.location.locationID === locationID) return deliverFrom(open.basket);
      // The restaurant may not deliver, and the address is only sent after the move.
      return this.moves.transfer(open, locationID, HandoffType.pickup).pipe(
        switchMap((moved) =>
          deliverFrom(moved).pipe(catchError((error) => failAfter(this.moveBack(ctx, open, moved), error))),
        ),
        catchError((failure) => {
          // If there is something in the basket, only the guest may decide to give it up.
          if (!(failure instanceof MoveRefused) || open.basket.items.length) throw failure;
          return this.basket.dispatch(new CreateNewOrder(locationID, handoffType, address));
        }),
      );
    });
  }

  /**
   * Here open.basket is still the basket from before the move. It names the restaurant to return
   * to and the handoff to restore, while moved is the one that gets sent. If either step fails,
   * it's unclear where the basket stands, so UpdateToMostCurrentBasket is dispatched instead of
   * taking up a guess.
   */
  private moveBack(ctx: OrderContext, open: OpenOrder, moved: Order): Observable<unknown> {
    const { user, basket } = open;
    return this.moves.send({ ...open, basket: moved }, basket.location.locationID).pipe(
      switchMap((returned) => this.moves.restoreHandoff({ ...open, basket: returned }, basket)),
      tap((returned) => this.basket.takeUp(ctx, returned)),
      catchError(() => this.basket.dispatch(new UpdateToMostCurrentBasket(user.userID))),
    );
  }
}
