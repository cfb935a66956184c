import { Injectable, inject } from '@angular/core';
import { LocationService } from '@app/core/providers/location.service';
import { isGone } from '@app/core/texts/vendor-failure';
import { HandoffType, isSent } from '@app/integrations/records/handoff-type';
import { Order } from '@app/integrations/records/order';
import { OrderProvider } from '@app/integrations/records/providers/order-provider';
import { User } from '@app/integrations/records/user';
import { AppStore } from '@app/store/catalogue/app-store';
import { SetMenu } from '@app/store/catalogue/menu.actions';
import { OrderContext } from '@app/store/catalogue/order-state.model';
import { CreateNewOrder, SetCanSupportMultipleRewards } from '@app/store/catalogue/order.actions';
import { UpdateAppliedRewards } from '@app/store/catalogue/user.actions';
import { failAfter } from '@app/store/fail-after';
import { EMPTY, Observable, catchError, map, of, switchMap, tap } from 'rxjs';
import { CurrentBasket, Visit, locationNumber } from './current-basket';
import { GroupPoll } from './group-poll';

/** Finds the basket of an earlier visit, and starts new ones. */
@Injectable({ providedIn: 'root' })
export class BasketStart {
  private readonly store = inject(AppStore);
  private readonly basket = inject(CurrentBasket);
  private readonly locationService = inject(LocationService);
  private readonly groupPoll = inject(GroupPoll);

  restore(ctx: OrderContext, userID: string | null): Observable<unknown> {
    return this.basket.forUser(({ vendor, user }) => {
      const name = nameInGroup(user);
      return vendor.getCurrentOrder(userID).pipe(
        catchError((failure) => {
          if (!isGone(failure)) throw failure;
          // An old tab remembers a basket that the vendor has forgotten.
          return vendor.clearOrder().pipe(map(() => null));
        }),
        switchMap((basket) => {
          if (basket) return this.goOnWith(ctx, vendor, basket, name);
          ctx.patchState({ order: null, groupOrder: null });
          return EMPTY;
        }),
      );
    });
  }

  /** The location is named by id or slug. */
  setOrCreate(ctx: OrderContext, location: string, handoffType: HandoffType): Observable<unknown> {
    return this.basket.forUser((visit) =>
      visit.vendor.getCurrentOrder(visit.user.userID).pipe(
        switchMap((basket) =>
          basket
            ? this.move(visit, basket, location, handoffType)
            : this.basket.begin(ctx, visit.vendor, this.startAt(visit, location)),
        ),
        tap((basket) => this.basket.takeUp(ctx, basket)),
      ),
    );
  }

  create(ctx: OrderContext, action: CreateNewOrder): Observable<unknown> {
    const { locationID, handoffType, address, tableNumber } = action;
    return this.basket.forUser((visit) => {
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

  private move(visit: Visit, basket: Order, location: string, handoffType: HandoffType): Observable<Order> {
    const { vendor, user } = visit;
    const { locationID, slugURL } = basket.location;
    const isThere = location === locationID || location === slugURL;
    if (isThere && basket.handoffType === handoffType) return of(basket);

    const retyped = this.basket.ascertain(
      { ...visit, basket },
      vendor.setHandoffType(basket.orderID, user.userID, handoffType),
    );
    if (isThere) return retyped;
    return retyped.pipe(
      switchMap((moving) =>
        vendor
          .transferBasket(moving.orderID, location)
          .pipe(
            catchError(() =>
              failAfter(this.basket.restoreHandoff(visit, moving, basket), new Error('Error')),
            ),
          ),
      ),
    );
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
