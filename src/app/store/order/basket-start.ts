import { Injectable, inject } from '@angular/core';
import { findOut } from '@app/core/network/find-out';
import { LocationService } from '@app/core/providers/location.service';
import { isGone } from '@app/core/texts/vendor-failure';
import { HandoffType, isSent } from '@app/integrations/records/handoff-type';
import { Order } from '@app/integrations/records/order';
import { OrderProvider } from '@app/integrations/records/providers/order-provider';
import { User } from '@app/integrations/records/user';
import { AppStore } from '@app/store/catalogue/app-store';
import { SetMenu } from '@app/store/catalogue/menu.actions';
import { OrderContext } from '@app/store/catalogue/order-state.model';
import {
  CreateNewOrder,
  InitializeOrder,
  SetCanSupportMultipleRewards,
  SetOrCreateOrder,
} from '@app/store/catalogue/order.actions';
import { UpdateAppliedRewards } from '@app/store/catalogue/user.actions';
import { EMPTY, Observable, catchError, map, of, switchMap, tap } from 'rxjs';
import { CurrentBasket, locationNumber } from './current-basket';
import { FailedChange } from './failed-change';
import { GroupPoll } from './group-poll';
import { Visit } from './open-order';
import { runningPayment } from './running-payment';

/** Finds the basket of an earlier visit, and starts new ones. */
@Injectable({ providedIn: 'root' })
export class BasketStart {
  private readonly store = inject(AppStore);
  private readonly basket = inject(CurrentBasket);
  private readonly failedChange = inject(FailedChange);
  private readonly locationService = inject(LocationService);
  private readonly groupPoll = inject(GroupPoll);

  restore(ctx: OrderContext, action: InitializeOrder): Observable<unknown> {
    return this.basket.inTurn(action, ({ vendor, user }) => {
      const name = nameInGroup(user);
      return this.find(vendor, action.userID).pipe(
        switchMap((basket) => {
          if (!basket) {
            ctx.patchState({ order: null, groupOrder: null });
            return EMPTY;
          }
          const goOn$ = this.goOnWith(ctx, vendor, basket, name);
          return runningPayment.isFor(basket) ? this.followPayment(basket, goOn$) : goOn$;
        }),
      );
    });
  }

  /** The location is named by id or slug. */
  setOrCreate(ctx: OrderContext, action: SetOrCreateOrder): Observable<unknown> {
    return this.basket.inTurn(action, (visit) =>
      this.find(visit.vendor, visit.user.userID).pipe(
        switchMap((basket) =>
          basket
            ? this.move(visit, basket, action)
            : this.basket.begin(ctx, visit.vendor, this.startAt(visit, action.locationID)),
        ),
        tap((basket) => this.basket.takeUp(ctx, basket)),
      ),
    );
  }

  create(ctx: OrderContext, action: CreateNewOrder): Observable<unknown> {
    const { locationID, handoffType, address, tableNumber } = action;
    return this.basket.inTurn(action, (visit) => {
      const { vendor, user } = visit;
      const start = vendor.startOrder(user.userID, locationID, handoffType, tableNumber, address);
      return this.basket.begin(ctx, vendor, start).pipe(
        switchMap((basket) =>
          // Some vendors take the address with the start.
          address && isSent(handoffType) && !basket.deliveryAddress
            ? this.basket.sendAddress(visit, basket, address, handoffType)
            : of(basket),
        ),
        tap((basket) => this.basket.takeUp(ctx, basket)),
      );
    });
  }

  private find(vendor: OrderProvider, userID: string | null): Observable<Order | null> {
    return vendor.getCurrentOrder(userID).pipe(
      catchError((failure) => {
        if (!isGone(failure)) throw failure;
        // An old tab remembers a basket that the vendor has forgotten.
        return vendor.clearOrder().pipe(map(() => null));
      }),
    );
  }

  /** The page was reloaded while the order was being paid. */
  private followPayment(basket: Order, goOn$: Observable<unknown>): Observable<unknown> {
    runningPayment.end();
    const unanswered = new Error('The payment got no answer.');
    return findOut(unanswered, () => this.failedChange.showPlaced(basket)).pipe(catchError(() => goOn$));
  }

  private goOnWith(
    ctx: OrderContext,
    vendor: OrderProvider,
    basket: Order,
    name: string | null,
  ): Observable<unknown> {
    const { location, handoffType, appliedRewards } = basket;
    return vendor.getCurrentGroupOrder(locationNumber(basket), basket.orderID, name).pipe(
      tap((groupOrder) => {
        this.groupPoll.start(name);
        this.store.dispatch(new SetMenu(location.locationID, handoffType));
        if (appliedRewards.length) this.store.dispatch(new UpdateAppliedRewards(appliedRewards[0]));
        this.store.dispatch(new SetCanSupportMultipleRewards());
        this.basket.takeUp(ctx, basket);
        ctx.patchState({ groupOrder });
      }),
    );
  }

  private move(
    visit: Visit,
    basket: Order,
    { locationID, handoffType }: SetOrCreateOrder,
  ): Observable<Order> {
    const { vendor, user } = visit;
    const isThere = [basket.location.locationID, basket.location.slugURL].includes(locationID);
    if (isThere && basket.handoffType === handoffType) return of(basket);

    const retyped = this.basket.ascertain(
      { ...visit, basket },
      vendor.setHandoffType(basket.orderID, user.userID, handoffType),
    );
    if (isThere) return retyped;
    return retyped.pipe(switchMap((moving) => this.basket.transfer(visit, moving, locationID, basket)));
  }

  /** The restaurant decides on the handoff. */
  private startAt({ vendor, user }: Visit, location: string): Observable<Order | null> {
    const tableNumber = sessionStorage.getItem('tablenumber') || '0';
    const getLocation = this.locationService.ask((provider) =>
      isNaN(Number(location)) ? provider.getLocationBySlug(location) : provider.getLocation(location),
    );
    return getLocation.pipe(
      switchMap(({ supportsPickup }) => {
        const handoffType = supportsPickup ? HandoffType.pickup : HandoffType.curbside;
        return vendor.startOrder(user.userID, location, handoffType, tableNumber);
      }),
    );
  }
}

/** Members go by their own name in group orders; guests give one when they join. */
function nameInGroup({ isGuest, firstName, lastName }: User): string | null {
  if (!isGuest) sessionStorage.setItem('guestName', [firstName, lastName].filter(Boolean).join(' '));
  return sessionStorage.getItem('guestName');
}
