import { Injectable, computed, inject, signal } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { AppStore } from '@app/actions/app-store';
import {
  SetPurchaseableRewards,
  SetRewards,
  SetRewardsBalances,
  UpdateAppliedRewards,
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
      const { user, order } = this.store.snapshot;
      const locationID = order.order?.location.locationID ?? (await this.findCommonMenu());
      if (user.user) {
        // Some vendors list the rewards without knowing the restaurant.
        await this.store.run(new SetRewards(user.user.userID, locationID ?? ''));
        await this.store.run(new UpdateAppliedRewards(null));
      }
      this.isUnreadable.set(false);
    } catch {
      this.isUnreadable.set(true);
    }
    this.isLoading.set(false);
  };

  /** Also reads the points, and what they can buy. */
  readonly loadWithPoints = async (): Promise<void> => {
    const { user } = this.store.snapshot.user;
    await Promise.all([
      this.store.tryRun(new SetPurchaseableRewards()),
      user && this.store.tryRun(new SetRewardsBalances(user.userID)),
      this.load(),
    ]);
  };

  private async findCommonMenu(): Promise<string | undefined> {
    const locations = await firstValueFrom(this.directus.getLocations());
    return locations.find(({ is_static_menu }) => is_static_menu)?.menu_id;
  }
}
