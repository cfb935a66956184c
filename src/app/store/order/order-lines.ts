/*
 * Turns the actions for order lines into vendor requests and puts the answered basket into the
 * state. Additions run through putInOpenBasket, which starts a new basket and tries once more if
 * the vendor has closed the old one. Removals go to BasketChanges directly. A request can also end
 * without a basket, and then the state stays as it is. Rewards are dealt with after the state
 * holds the new basket.
 */
import { Injectable, inject } from '@angular/core';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { ErrorService } from '@app/core/messages/error.service';
import { ToastService } from '@app/core/messages/toast.service';
import { OneSignalService } from '@app/core/platform/onesignal.service';
import { remembered } from '@app/core/storage/remembered';
import { checkForDuplicateProduct } from '@app/core/utility/order-item';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { AppStore } from '@app/actions/app-store';
import { OrderContext } from '@app/actions/order-state.model';
import {
  AddSingleUseItemToOrder,
  AddToOrder,
  CreateNewOrder,
  RedeemReward,
  RemoveFromOrder,
  SetCanSupportMultipleRewards,
  StageReward,
  UpdateOrderItem,
} from '@app/actions/order.actions';
import { UpdateAppliedRewards } from '@app/actions/user.actions';
import { EMPTY, Observable, catchError, of, switchMap, tap } from 'rxjs';
import { BasketClosed, BasketExpired } from './basket-errors';
import { BasketChanges } from './basket-changes';
import { CurrentBasket, basketOf } from './current-basket';
import { MenuAdditions } from './menu-additions';
import { OpenOrder } from './open-order';

/** Adds products to the basket, changes and removes them. */
@Injectable({ providedIn: 'root' })
export class OrderLines {
  private readonly store = inject(AppStore);
  private readonly basket = inject(CurrentBasket);
  private readonly changes = inject(BasketChanges);
  private readonly additions = inject(MenuAdditions);
  private readonly analytics = inject(AnalyticsService);
  private readonly oneSignal = inject(OneSignalService);
  private readonly errors = inject(ErrorService);
  private readonly toast = inject(ToastService);

  /**
   * The vendor's product is needed to tell whether the basket has the same line already. The
   * callback can run a second time with a new basket, so it must read open.basket afresh; a twin
   * from the closed basket would be of no use there.
   */
  add(ctx: OrderContext, action: AddToOrder): Observable<unknown> {
    const { item } = action;
    return this.putInOpenBasket(ctx, action, (open) =>
      this.basket.getProduct(open.basket, item).pipe(
        switchMap((product) => {
          const twin = checkForDuplicateProduct(open.basket, item, product);
          if (!twin) return this.addLine(ctx, item, open);
          this.analytics.analyticsOnAddToCart(item, locationOf(ctx));
          // The action takes the new total, the note only what was added: with 2 in the basket and
          // 1 more, the line is set to 3 and 1 is noted. An update that fails isn't noted.
          return this.basket
            .dispatch(new UpdateOrderItem(twin, twin.quantity + item.quantity))
            .pipe(tap(() => this.additions.note(twin, item.quantity)));
        }),
      ),
    );
  }

  /**
   * Always adds a line of its own: there is no search for a twin, and no staged reward is
   * redeemed.
   */
  addSingleUse(ctx: OrderContext, action: AddSingleUseItemToOrder): Observable<unknown> {
    return this.putInOpenBasket(ctx, action, (open) =>
      this.send(action.item, open).pipe(tap((order) => order && ctx.patchState({ order }))),
    );
  }

  remove(ctx: OrderContext, action: RemoveFromOrder): Observable<unknown> {
    const { item } = action;
    return this.changes.makeInSteps(ctx, action, (open) => {
      const { vendor, user, basket } = open;
      return this.changes.ascertain(open, vendor.removeFromOrder(item, basket.orderID, user.userID)).pipe(
        tap((changed) => {
          // Without a changed basket, the tags, the analytics and the applied rewards must stay
          // untouched too.
          if (!changed) return;
          this.describeBasket(changed, item);
          this.analytics.analyticsOnRemoveFromCart(item, locationOf(ctx));
          ctx.patchState({ order: changed });
          // The product's reward may have been removed with it.
          this.store.dispatch(new UpdateAppliedRewards(null));
        }),
      );
    });
  }

  /** If the vendor has closed the basket, the product goes into a new one at the same restaurant. */
  private putInOpenBasket(
    ctx: OrderContext,
    action: object,
    put: (open: OpenOrder) => Observable<unknown>,
  ): Observable<unknown> {
    // The catchError sits inside the step, so the new basket and the second attempt belong to the
    // same change. It catches only the first attempt; if the second one fails as well, that
    // failure goes to the caller and no further basket is started.
    return this.changes.makeInSteps(ctx, action, (open) =>
      put(open).pipe(
        catchError((failure) => {
          if (!(failure instanceof BasketClosed)) throw failure;
          // Read from the closed basket, which open still holds, so that the new order keeps the
          // restaurant, handoff and address.
          const { location, handoffType, deliveryAddress } = open.basket;
          const table = remembered.tableNumber.get() ?? undefined;
          const address = deliveryAddress ?? undefined;
          // The second attempt must wait for this dispatch, because basketOf reads the new basket
          // from the state. The guest is told about it only after the product's addition has
          // completed.
          return this.basket
            .dispatch(new CreateNewOrder(location.locationID, handoffType, address, table))
            .pipe(
              switchMap(() => put({ ...open, basket: basketOf(ctx) })),
              tap({ complete: () => this.explain(failure) }),
            );
        }),
      ),
    );
  }

  /**
   * Silent unless an expired basket had something in it, since otherwise the guest has lost
   * nothing.
   */
  private explain(closed: BasketClosed): void {
    if (!(closed instanceof BasketExpired) || !closed.wasFilled) return;
    this.toast.info('Your earlier order has expired, so this is a new one.');
  }

  private addLine(ctx: OrderContext, item: OrderItem, open: OpenOrder): Observable<unknown> {
    return this.send(item, open).pipe(
      switchMap((changed) => {
        this.analytics.analyticsOnAddToCart(item, locationOf(ctx));
        // EMPTY completes without a value, so the caller sees neither a failure nor a new basket.
        if (!changed) return EMPTY;
        this.describeBasket(changed, item);
        // Has to precede the reward steps, so that they run when the state already holds the
        // product.
        ctx.patchState({ order: changed });
        this.store.dispatch(new SetCanSupportMultipleRewards());
        return this.checkIfItemIsRewardItemAndApplyRewardIfFound(ctx, item);
      }),
    );
  }

  /**
   * Leaves the state alone. Null means that there is no new basket to show, and both callers check
   * for it.
   */
  private send(item: OrderItem, open: OpenOrder): Observable<Order | null> {
    const { vendor, user, basket } = open;
    return this.changes.ascertain(open, vendor.addToOrder(item, basket.orderID, user.userID));
  }

  /** Sends the messaging service what the brand needs to remind guests of a full basket. */
  private describeBasket({ items }: Order, { name, standardImageURL }: OrderItem): void {
    // The time is in whole seconds: 1700000000999 milliseconds become 1700000000.
    this.oneSignal.sendTags(
      items.length
        ? { cart_update: Math.floor(Date.now() / 1000), product_name: name, product_image: standardImageURL }
        : { cart_update: '', product_name: '', product_image: '' },
    );
  }

  /**
   * Rewards list global IDs, while the line has only its productID, so the loaded menu translates
   * one into the other. With no menu, no match or no staged reward, it completes without doing
   * anything.
   */
  private checkIfItemIsRewardItemAndApplyRewardIfFound(
    ctx: OrderContext,
    { productID }: OrderItem,
  ): Observable<unknown> {
    const { stagedReward } = ctx.getState();
    const { menu } = this.store.snapshot.menu;
    const product = menu?.categories
      .flatMap(({ products }) => products)
      .find((product) => product.productID === productID);
    if (!product?.globalID || !stagedReward?.applicableGlobalIDs?.includes(product.globalID)) return EMPTY;

    const redemption$ = this.basket.dispatch(new RedeemReward(stagedReward));
    // Cleared without waiting for the result, so a redemption that fails isn't tried again with
    // the next product. The action above already has its own reference to the reward.
    this.store.dispatch(new StageReward(null));
    // The product is in the basket even if its reward couldn't be applied.
    return redemption$.pipe(
      catchError((failure) => of(this.toast.danger(this.errors.rewardApplyError(failure)))),
    );
  }
}

/**
 * Null as long as the state has no order.
 */
function locationOf(ctx: OrderContext) {
  return ctx.getState().order?.location ?? null;
}
