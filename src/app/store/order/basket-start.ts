import { Injectable, inject } from '@angular/core';
import { ToastService } from '@app/core/messages/toast.service';
import { LocationService } from '@app/core/providers/location.service';
import { OrderHistoryService } from '@app/core/providers/order-history.service';
import { remembered } from '@app/core/storage/remembered';
import { DeliveryAddress } from '@app/records/delivery-address';
import { HandoffType, isSent } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { OrderContext } from '@app/actions/order-state.model';
import { CreateNewOrder, EditOrder, ReorderPastOrder, SetOrCreateOrder } from '@app/actions/order.actions';
import { failAfter } from '@app/store/fail-after';
import { EMPTY, Observable, catchError, map, of, switchMap, tap } from 'rxjs';
import { BasketExpired, MoveRefused } from './basket-errors';
import { BasketMove } from './basket-move';
import { BasketChanges } from './basket-changes';
import { BasketRestore } from './basket-restore';
import { CurrentBasket, existing } from './current-basket';
import { FormerGroup } from './former-group';
import { MemberSession } from './member-session';
import { nameInGroup } from './name-in-group';
import { offeredHandoff } from './offered-handoff';
import { Visit } from './open-order';
import { PastProducts } from './past-products';

/** Starts baskets, and moves an existing one to the restaurant that the guest chose. */
@Injectable({ providedIn: 'root' })
export class BasketStart {
  private readonly basket = inject(CurrentBasket);
  private readonly changes = inject(BasketChanges);
  private readonly session = inject(MemberSession);
  private readonly lastVisit = inject(BasketRestore);
  private readonly locationService = inject(LocationService);
  private readonly orderHistoryService = inject(OrderHistoryService);
  private readonly moves = inject(BasketMove);
  private readonly formerGroup = inject(FormerGroup);
  private readonly pastProducts = inject(PastProducts);
  private readonly toast = inject(ToastService);

  /** `locationID` is the restaurant's id or its slug. */
  setOrCreate(ctx: OrderContext, action: SetOrCreateOrder): Observable<unknown> {
    const isFirst = !ctx.getState().order;
    // Before there is a basket, only eating there is a choice that counts.
    const wanted = action.handoffType === HandoffType.dineIn ? HandoffType.dineIn : HandoffType.pickup;
    return this.basket.inTurnOfAllTabs(action, (visit) =>
      this.findLatest(ctx, visit, isFirst).pipe(
        switchMap((basket) =>
          basket
            ? this.moves.move({ ...visit, basket }, action.locationID, action.handoffType).pipe(
                catchError((failure) => {
                  // If there is something in the basket, only the guest may decide to give it up.
                  const isFree = failure instanceof MoveRefused && !basket.items.length;
                  if (!isFree && !(failure instanceof BasketExpired)) throw failure;
                  return this.startAt(ctx, visit, action.locationID, action.handoffType);
                }),
                tap(({ handoffType }) => {
                  const isAsked = isSent(basket.handoffType) && isSent(action.handoffType);
                  if (isAsked && !isSent(handoffType)) this.toast.info('Delivery not available');
                }),
              )
            : this.startAt(ctx, visit, action.locationID, wanted),
        ),
        tap((basket) => this.basket.takeUp(ctx, basket)),
      ),
    );
  }

  create(ctx: OrderContext, action: CreateNewOrder): Observable<unknown> {
    const { locationID, handoffType, address, tableNumber, isForGroup } = action;
    return this.basket.inTurn(action, (visit) => {
      const { vendor, user } = visit;
      const start = vendor.startOrder(user.userID, locationID, handoffType, tableNumber, address);
      const complete = (basket: Order) => this.complete(visit, basket, handoffType, address);
      return this.begin(ctx, visit, this.session.keepForStart(visit, start), complete, isForGroup).pipe(
        tap((basket) => this.basket.takeUp(ctx, basket)),
      );
    });
  }

  /** Products that the vendor no longer sells are left out. */
  reorder(ctx: OrderContext, action: ReorderPastOrder): Observable<unknown> {
    const { orderReference, orderID, location, handoffType } = action.order;
    return this.basket.inTurn(action, (visit) => {
      const { vendor, user } = visit;
      const reorder = this.orderHistoryService.ask((history) =>
        history.key === vendor.key
          ? this.begin(
              ctx,
              visit,
              history.reorderFromHistory(user.userID, orderReference ?? null, orderID, true),
            )
          : this.startAt(ctx, visit, location.locationID, handoffType, (basket) =>
              this.pastProducts.addTo({ ...visit, basket }, action.order),
            ),
      );
      return this.session.keepFor(reorder).pipe(tap((order) => ctx.patchState({ order })));
    });
  }

  /** Opens a placed order as a basket again. */
  edit(ctx: OrderContext, action: EditOrder): Observable<unknown> {
    return this.basket.inTurn(action, (visit) =>
      this.begin(ctx, visit, visit.vendor.editOrder(action.order.orderID)).pipe(
        tap((order) => ctx.patchState({ order })),
      ),
    );
  }

  /**
   * If a basket was started while this waited for its turn, it needn't be read again. One that can't be read is changed
   * all the same, which tells whether it is lost.
   */
  private findLatest(ctx: OrderContext, visit: Visit, isFirst: boolean): Observable<Order | null> {
    const { vendor, user } = visit;
    const { order } = ctx.getState();
    if (isFirst && order && !this.changes.isOutcomeUnknown) return of(order);
    return this.basket.find(vendor, user.userID).pipe(
      switchMap((basket) => {
        if (!basket || order) return of(basket === undefined ? order : basket);
        const shown$ = this.lastVisit.goOnWith(ctx, { ...visit, basket });
        return shown$.pipe(map(() => ctx.getState().order));
      }),
    );
  }

  private startAt(
    ctx: OrderContext,
    visit: Visit,
    location: string,
    wanted = HandoffType.pickup,
    fill: (basket: Order) => Observable<Order> = of,
  ): Observable<Order> {
    const { vendor, user } = visit;
    const tableNumber = remembered.tableNumber.get() || '0';
    return this.locationService.findOffer(location).pipe(
      switchMap((restaurant) => {
        // There is no address yet.
        const handoffType = offeredHandoff(isSent(wanted) ? HandoffType.pickup : wanted, restaurant);
        const start = vendor.startOrder(user.userID, location, handoffType, tableNumber);
        return this.begin(ctx, visit, this.session.keepForStart(visit, start), (basket) =>
          this.complete(visit, basket, handoffType).pipe(switchMap((completed) => fill(completed))),
        );
      }),
    );
  }

  /**
   * Starts a new basket, which doesn't belong to the group order of the last one. If it can't be completed, it
   * is given up, and the guest keeps the old one.
   */
  private begin(
    ctx: OrderContext,
    { vendor, user }: Visit,
    start: Observable<Order | null>,
    complete: (basket: Order) => Observable<Order> = of,
    isForGroup = false,
  ): Observable<Order> {
    const { order: old, groupOrder } = ctx.getState();
    const name = nameInGroup(user);
    const giveUp = (failure: unknown) => {
      const former$ = old
        ? vendor.returnToOrder?.(old.orderID, groupOrder?.groupOrderID)
        : vendor.clearOrder();
      // The group may have been read in the meantime, when the vendor no longer knew it.
      return failAfter((former$ ?? EMPTY).pipe(tap(() => ctx.patchState({ groupOrder }))), failure);
    };
    return start.pipe(
      map(existing),
      switchMap((basket) =>
        vendor.clearGroupOrder().pipe(
          switchMap(() => complete(basket)),
          catchError(giveUp),
        ),
      ),
      tap(() => {
        ctx.patchState({ groupOrder: null });
        remembered.joinedAs.clear();
        // If the group can't start, the guest returns to the former one.
        if (!isForGroup) this.formerGroup.removeOwnPart(vendor, groupOrder, name);
      }),
    );
  }

  /** Some vendors start every basket as a pickup and without an address. */
  private complete(
    visit: Visit,
    basket: Order,
    handoffType: HandoffType,
    address?: DeliveryAddress,
  ): Observable<Order> {
    const open = { ...visit, basket };
    if (!isSent(handoffType)) return this.moves.retype(open, handoffType);
    const isAddressMissing = address && !basket.deliveryAddress;
    return isAddressMissing ? this.moves.sendAddress(open, address, handoffType) : of(basket);
  }
}
