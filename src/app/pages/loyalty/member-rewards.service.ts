import { Injectable, computed, inject, signal } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { tryRestoreBasket } from '@app/core/navigation/restore-basket';
import { AppStore } from '@app/actions/app-store';
import {
  SetLoyaltyActivity,
  SetOffers,
  SetPurchaseableRewards,
  SetRewards,
  SetRewardsBalances,
} from '@app/actions/user.actions';
import { firstValueFrom } from 'rxjs';

/** Loads the member's rewards: those for the basket's restaurant, or without a basket for the brand's common menu. */
@Injectable({ providedIn: 'root' })
export class MemberRewards {
  private readonly store = inject(AppStore);
  private readonly directus = inject(DirectusService);

  private readonly held = this.store.selectSignal(({ user }) => user.rewards);
  private readonly isUnreadable = signal(false);
  readonly isLoading = signal(false);
  /** There is nothing to show, since it couldn't be read. */
  readonly hasFailed = computed(() => this.isUnreadable() && !this.held());

  readonly load = async (): Promise<void> => {
    this.isLoading.set(true);
    try {
      const basket = this.store.snapshot.order.order ?? (await tryRestoreBasket(this.store));
      const locationID = basket?.location.locationID ?? (await this.findCommonMenu());
      const { user } = this.store.snapshot.user;
      if (user) {
        // Some vendors list the same rewards there.
        this.store.tryRun(new SetOffers(user.userID));
        // Some vendors list the rewards without knowing the restaurant.
        await this.store.run(new SetRewards(user.userID, locationID ?? ''));
      }
      this.isUnreadable.set(false);
    } catch {
      this.isUnreadable.set(true);
    }
    this.isLoading.set(false);
  };

  /** Also reads the points, what they can buy, and the activity, for which nobody has to wait. */
  readonly loadWithPoints = async (): Promise<void> => {
    const { user } = this.store.snapshot.user;
    this.store.tryRun(new SetLoyaltyActivity());
    await Promise.all([
      this.store.tryRun(new SetPurchaseableRewards()),
      user && this.store.tryRun(new SetRewardsBalances(user.userID)),
      this.load(),
    ]);
  };

  private async findCommonMenu(): Promise<string | undefined> {
    const locations = await firstValueFrom(this.directus.getLocations());
    const common = locations.find(({ is_static_menu }) => is_static_menu);
    return (common ?? locations.find(({ is_hidden, menu_id }) => !is_hidden && menu_id))?.menu_id;
  }
}
