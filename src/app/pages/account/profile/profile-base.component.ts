import { Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { SentryService } from '@app/core/analytics/sentry.service';
import { DirectusService } from '@app/core/cms/directus.service';
import { ModeService } from '@app/core/mode/mode.service';
import { MetaService } from '@app/core/navigation/meta.service';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { remembered } from '@app/core/storage/remembered';
import { Order } from '@app/integrations/records/order';
import { User } from '@app/integrations/records/user';
import { SetRouteBack } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import {
  SetPurchaseableRewards,
  SetRewards,
  SetRewardsBalances,
  UpdateAppliedRewards,
} from '@app/actions/user.actions';
import { combineLatest, filter, firstValueFrom } from 'rxjs';

/** A view of the member's profile. It loads the member's balances, rewards and orders when it opens. */
@Directive()
export abstract class ProfileBaseComponent {
  protected readonly store = inject(AppStore);
  protected readonly mode = inject(ModeService);
  private readonly directus = inject(DirectusService);

  protected readonly user = this.store.selectSignal(({ user }) => user.user);

  constructor() {
    const meta = inject(MetaService);
    inject(PageService).initialization('profile', '');
    inject(SentryService).setTransactionName('Profile');
    meta.manualUpdate({ title: 'Profile', description: null, keywords: null });
    meta.blockCrawling();

    const member$ = this.store
      .select(({ user }) => user.user)
      .pipe(filter((user): user is User => !!user && !user.isGuest));
    member$.pipe(takeUntilDestroyed()).subscribe(({ userID }) => {
      this.store.tryRun(new SetRewardsBalances(userID));
      this.store.tryRun(new SetPurchaseableRewards());
    });
    combineLatest([member$, this.store.select(({ order }) => order.order)])
      .pipe(takeUntilDestroyed())
      .subscribe(([member, order]) => this.loadRewards(member, order));
  }

  /** Loads the rewards for the basket's restaurant, or for the brand's common menu if there is no basket. */
  private async loadRewards({ userID }: User, order: Order | null): Promise<void> {
    const isTable = this.mode.mode === 'tableside';
    if (order || isTable) {
      const isTableGuest = isTable && !!remembered.tableGuest.get();
      const menu = order && isTableGuest ? pageSlug('menu', order.location.locationID) : '/';
      this.store.dispatch(new SetRouteBack(menu));
    }
    const locationID = order?.location.locationID ?? (await this.findCommonMenu());
    if (!locationID) return;
    if (await this.store.tryRun(new SetRewards(userID, locationID))) {
      this.store.tryRun(new UpdateAppliedRewards(null));
    }
  }

  private async findCommonMenu(): Promise<string | undefined> {
    const locations = await firstValueFrom(this.directus.getLocations()).catch(() => []);
    return locations.find(({ is_static_menu }) => is_static_menu)?.menu_id;
  }
}
