import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { MobileService } from '@app/core/mode/mobile.service';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { ToastService } from '@app/core/messages/toast.service';
import { Product } from '@app/records/product';
import { Reward } from '@app/records/reward';
import { AppStore } from '@app/actions/app-store';

/** Opens the product that a chosen reward is for. */
@Injectable({ providedIn: 'root' })
export class StagedReward {
  private readonly store = inject(AppStore);
  private readonly mode = inject(ModeService);
  private readonly mobile = inject(MobileService);
  private readonly router = inject(Router);
  private readonly navigation = inject(NavigationService);
  private readonly toast = inject(ToastService);

  checkMenuForRewardItemAndRouteIfFoundAndNotInOrder(reward: Reward): void {
    const { menu } = this.store.snapshot.menu;
    const { order } = this.store.snapshot.order;
    if (this.mode.mode === 'tableside' || !order || !menu) return;

    const isForReward = rewardedBy(reward);
    const category = menu.categories.find(({ products }) => products.some(isForReward));
    const { locationID } = order.location;
    if (category) {
      const { name, productID } = category.products.find(isForReward)!;
      if (order.items.some((item) => item.productID === productID)) return;
      this.toast.info(`To use your reward, please add ${name} to your order.`);
      this.navigation.navigateToMenuPage(locationID, category.categoryID, productID);
    } else if (!this.router.url.includes('checkout')) {
      if (this.mobile.isMobile && this.mode.mode !== 'kiosk')
        this.navigation.navigateToCartPage(order.orderID);
      else this.navigation.navigateToMenuPage(locationID);
    }
  }
}

function rewardedBy({ applicableGlobalIDs, applicablePOSIDs }: Reward) {
  return ({ globalID, loyaltyPOSIDs }: Product): boolean =>
    (!!globalID && !!applicableGlobalIDs?.includes(globalID)) ||
    !!loyaltyPOSIDs?.some((id) => applicablePOSIDs?.includes(id));
}
