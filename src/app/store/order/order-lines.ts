import { Injectable, inject } from '@angular/core';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { OneSignalService } from '@app/core/platform/onesignal.service';
import { checkForDuplicateProduct } from '@app/core/utility/order-item';
import { Order } from '@app/integrations/records/order';
import { OrderItem } from '@app/integrations/records/order-item';
import { AppStore } from '@app/store/catalogue/app-store';
import { OrderContext } from '@app/store/catalogue/order-state.model';
import {
  RedeemReward,
  SetCanSupportMultipleRewards,
  StageReward,
  UpdateOrderItem,
} from '@app/store/catalogue/order.actions';
import { UpdateAppliedRewards } from '@app/store/catalogue/user.actions';
import { Observable, switchMap, tap } from 'rxjs';
import { CurrentBasket, OpenOrder } from './current-basket';

/** Puts products into the basket and takes them out. */
@Injectable({ providedIn: 'root' })
export class OrderLines {
  private readonly store = inject(AppStore);
  private readonly basket = inject(CurrentBasket);
  private readonly analytics = inject(AnalyticsService);
  private readonly push = inject(OneSignalService);

  add(ctx: OrderContext, item: OrderItem): Observable<unknown> {
    return this.basket.forBasket((open) =>
      this.basket.getProduct(open.basket, item).pipe(
        switchMap((product) => {
          const twin = checkForDuplicateProduct(open.basket, item, product);
          if (!twin) return this.addLine(ctx, item, open);
          this.analytics.analyticsOnAddToCart(item, locationOf(ctx));
          return this.store.dispatch(new UpdateOrderItem(twin, twin.quantity + item.quantity));
        }),
      ),
    );
  }

  remove(ctx: OrderContext, item: OrderItem): Observable<unknown> {
    return this.basket.change(ctx, ({ vendor, user, basket }) =>
      vendor.removeFromOrder(item, basket.orderID, user.userID).pipe(
        tap((changed) => {
          if (!changed) return;
          this.describeBasket(changed, item);
          this.analytics.analyticsOnRemoveFromCart(item, locationOf(ctx));
          this.store.dispatch(new UpdateAppliedRewards(null));
        }),
      ),
    );
  }

  private addLine(ctx: OrderContext, item: OrderItem, open: OpenOrder) {
    const { vendor, user, basket } = open;
    return this.basket.ascertain(open, vendor.addToOrder(item, basket.orderID, user.userID)).pipe(
      tap((changed) => {
        this.analytics.analyticsOnAddToCart(item, locationOf(ctx));
        if (!changed) return;
        this.describeBasket(changed, item);
        this.checkIfItemIsRewardItemAndApplyRewardIfFound(ctx, item);
        this.store.dispatch(new SetCanSupportMultipleRewards());
        ctx.patchState({ order: changed });
      }),
    );
  }

  /** With these the brand reminds guests of what they left in the basket. */
  private describeBasket({ items }: Order, { name, standardImageURL }: OrderItem): void {
    this.push.sendTags(
      items.length
        ? { cart_update: Math.floor(Date.now() / 1000), product_name: name, product_image: standardImageURL }
        : { cart_update: '', product_name: '', product_image: '' },
    );
  }

  private checkIfItemIsRewardItemAndApplyRewardIfFound(ctx: OrderContext, { productID }: OrderItem): void {
    const { stagedReward } = ctx.getState();
    const { menu } = this.store.snapshot.menu;
    const product = menu?.categories
      .flatMap(({ products }) => products)
      .find((product) => product.productID === productID);
    if (product?.globalID && stagedReward?.applicableGlobalIDs?.includes(product.globalID)) {
      this.store.dispatch([new RedeemReward(stagedReward), new StageReward(null)]);
    }
  }
}

function locationOf(ctx: OrderContext) {
  return ctx.getState().order?.location ?? null;
}
