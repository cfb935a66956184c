import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { MobileService } from '@app/core/mode/mobile.service';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { ToastService } from '@app/core/messages/toast.service';
import { dishesFor } from '@app/core/utility/rewards';
import { isFriend } from '@app/records/group-order';
import { Order } from '@app/records/order';
import { Product } from '@app/records/product';
import { Reward } from '@app/records/reward';
import { AppStore } from '@app/actions/app-store';
import { RedeemReward, StageReward } from '@app/actions/order.actions';
import { EMPTY, Observable } from 'rxjs';
import { linesOf } from './former-group';
import { nameInGroup } from './name-in-group';

/** Opens the product that a chosen reward is for. */
@Injectable({ providedIn: 'root' })
export class StagedReward {
  private readonly store = inject(AppStore);
  private readonly mode = inject(ModeService);
  private readonly mobile = inject(MobileService);
  private readonly router = inject(Router);
  private readonly navigation = inject(NavigationService);
  private readonly toast = inject(ToastService);

  checkMenuForRewardItemAndRouteIfFoundAndNotInOrder(reward: Reward): Observable<unknown> {
    const { menu } = this.store.snapshot.menu;
    const { order, groupOrder } = this.store.snapshot.order;
    if (!order || !menu) return EMPTY;

    const isJoined = isFriend(groupOrder);
    const items = isJoined ? linesOf(order, nameInGroup(this.store.snapshot.user.user)) : order.items;
    const rewarded = dishesFor(reward, menu);
    // The basket can already name the ids of a menu that is published anew.
    if (rewarded.some((product) => items.some(({ name }) => name === product.name))) {
      // Friends don't come to the checkout, which applies a reward for what is in the basket already.
      return isJoined ? this.store.dispatch([new RedeemReward(reward), new StageReward(null)]) : EMPTY;
    }
    const available = rewarded.find(({ currentlyAvailable }) => currentlyAvailable);
    if (this.mode.mode !== 'tableside') this.leadOn(order, available);
    return EMPTY;
  }

  /** To the product, or to the cart if this restaurant has none for the reward now. */
  private leadOn({ orderID, location: { locationID } }: Order, product?: Product): void {
    if (product) {
      this.toast.info(`To use your reward, please add ${product.name} to your order.`);
      this.navigation.navigateToMenuPage(locationID, product.categoryID, product.productID);
    } else if (!this.router.url.startsWith(pageSlug('checkout'))) {
      const hasCartPage = this.mobile.isMobile && this.mode.mode !== 'kiosk';
      if (hasCartPage) this.navigation.navigateToCartPage(orderID);
      else this.navigation.navigateToMenuPage(locationID);
    }
  }
}
