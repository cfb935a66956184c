import { Injectable, inject } from '@angular/core';
import { isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { remembered } from '@app/core/storage/remembered';
import { DeliveryAddress } from '@app/records/delivery-address';
import { GroupOrder, isFriend } from '@app/records/group-order';
import { HandoffType, isSent } from '@app/records/handoff-type';
import { isNamed } from '@app/records/location';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { AppStore } from '@app/actions/app-store';
import { EMPTY, Observable, catchError, map, of, switchMap, tap } from 'rxjs';
import { failAfter } from '@app/store/fail-after';
import { BasketClosed, MoveRefused } from './basket-errors';
import { BasketChanges } from './basket-changes';
import { handoffToAskFor, offeredHandoff } from './offered-handoff';
import { OpenOrder } from './open-order';

/** Moves the basket to another restaurant, address or handoff. */
@Injectable({ providedIn: 'root' })
export class BasketMove {
  private readonly store = inject(AppStore);
  private readonly changes = inject(BasketChanges);

  /**
   * Gives the basket the chosen restaurant, named by its id or slug, and the chosen handoff. After a move it
   * may become another one that the new restaurant offers.
   */
  move(open: OpenOrder, location: string, chosen: HandoffType): Observable<Order> {
    const { basket } = open;
    if (isNamed(basket.location, location)) {
      // Only the host decides how the group gets its order.
      return isFriend(this.groupOf(basket)) ? of(basket) : this.retype(open, chosen);
    }
    return this.transfer(open, location, chosen).pipe(
      switchMap((moved) => this.settle({ ...open, basket: moved }, chosen, basket.deliveryAddress)),
    );
  }

  /** Moves the guest's own basket to another restaurant. If that fails, it stays as it was. */
  transfer(open: OpenOrder, location: string, handoffType: HandoffType): Observable<Order> {
    this.expectMovable(open);
    return this.retype(open, handoffType).pipe(
      switchMap((basket) => {
        const moving = { ...open, basket };
        return this.send(moving, location).pipe(
          catchError((failure) => {
            if (failure instanceof BasketClosed) throw failure;
            return failAfter(this.restoreHandoff(moving, open.basket), failure);
          }),
        );
      }),
      catchError((failure) => {
        if (failure instanceof BasketClosed) throw failure;
        throw isVendorsRefusal(failure) ? new MoveRefused(failure) : new Error('Error', { cause: failure });
      }),
    );
  }

  /** Some vendors give a moved basket another id. What the guest has entered at the checkout goes along with it. */
  send(open: OpenOrder, location: string): Observable<Order> {
    const { orderID } = open.basket;
    return this.changes.ascertain(open, open.vendor.transferBasket(orderID, location)).pipe(
      tap((moved) => {
        const basketID = moved.orderID;
        const typed = remembered.checkoutAnswers.get();
        if (typed?.basketID === orderID) remembered.checkoutAnswers.set({ ...typed, basketID });
        const giftCards = remembered.giftCards.get();
        if (giftCards?.some((card) => card.basketID === orderID)) {
          remembered.giftCards.set(giftCards.map((card) => ({ ...card, basketID })));
        }
      }),
    );
  }

  retype(open: OpenOrder, chosen: HandoffType): Observable<Order> {
    const { vendor, user, basket } = open;
    const handoffType = handoffToAskFor(chosen, basket.location);
    if (basket.handoffType === handoffType || handoffType === HandoffType.loading) return of(basket);
    return this.changes.ascertain(open, vendor.setHandoffType(basket.orderID, user.userID, handoffType));
  }

  /**
   * Some vendors take a courier's address, but leave the handoff as it was. If that can't be changed, a former
   * delivery goes where it went before.
   */
  sendAddress(open: OpenOrder, address: DeliveryAddress, handoffType: HandoffType): Observable<Order> {
    const { deliveryAddress: former, handoffType: formerHandoff } = open.basket;
    return this.address(open, address, handoffType).pipe(
      switchMap((basket) => {
        const addressed = { ...open, basket };
        return this.retype(addressed, handoffType).pipe(
          catchError((failure) => {
            const isElsewhere = former && isSent(formerHandoff);
            return failAfter(isElsewhere ? this.address(addressed, former, formerHandoff) : EMPTY, failure);
          }),
        );
      }),
    );
  }

  private address(open: OpenOrder, address: DeliveryAddress, handoffType: HandoffType): Observable<Order> {
    const { vendor, user, basket } = open;
    return this.changes
      .ascertain(open, vendor.setDispatchOrDeliveryAddress(basket.orderID, user.userID, address, handoffType))
      .pipe(map((addressed) => addressed ?? basket));
  }

  /** Gives the basket its former handoff back. A delivery is restored by sending its address. */
  restoreHandoff(open: OpenOrder, { deliveryAddress, handoffType }: FormerHandoff): Observable<Order> {
    return deliveryAddress && isSent(handoffType)
      ? this.sendAddress(open, deliveryAddress, handoffType)
      : this.retype(open, handoffType);
  }

  /**
   * A group order must stay where the others fill it. If the vendor would empty the basket, only the guest may
   * decide to give up what is in it.
   */
  private expectMovable({ vendor, basket }: OpenOrder): void {
    const { location, items } = basket;
    if (this.groupOf(basket)) {
      throw new ProviderError(
        `Your group order is for ${location.name}. To order elsewhere, please leave it first.`,
      );
    }
    if (vendor.emptiesMovedBaskets && items.length) {
      throw new MoveRefused('The vendor would empty the basket.');
    }
  }

  private groupOf({ orderID }: Order): GroupOrder | null {
    const { groupOrder } = this.store.snapshot.order;
    return groupOrder?.order.orderID === orderID ? groupOrder : null;
  }

  /** Gives a moved basket a handoff that is there. If this fails, the basket has moved all the same. */
  private settle(
    open: OpenOrder,
    chosen: HandoffType,
    deliveryAddress: Order['deliveryAddress'],
  ): Observable<Order> {
    const { basket } = open;
    const handoffType = offeredHandoff(chosen, basket.location);
    if (basket.handoffType === handoffType) return of(basket);
    if (!isSent(handoffType)) return this.retype(open, handoffType).pipe(catchError(() => of(basket)));
    return this.restoreHandoff(open, { deliveryAddress, handoffType }).pipe(
      catchError(() => this.settle(open, HandoffType.pickup, null)),
    );
  }
}

type FormerHandoff = Pick<Order, 'deliveryAddress' | 'handoffType'>;
