import { Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { SentryService } from '@app/core/analytics/sentry.service';
import { ModeService } from '@app/core/mode/mode.service';
import { MetaService } from '@app/core/navigation/meta.service';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { remembered } from '@app/core/storage/remembered';
import { Order } from '@app/integrations/records/order';
import { User } from '@app/integrations/records/user';
import { SetRouteBack } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { SetPurchaseableRewards, SetRewardsBalances } from '@app/actions/user.actions';
import { MemberRewards } from '@app/pages/loyalty/member-rewards.service';
import { combineLatest, filter } from 'rxjs';

/** A view of the member's profile. It loads the member's balances, rewards and orders when it opens. */
@Directive()
export abstract class ProfileBaseComponent {
  protected readonly store = inject(AppStore);
  protected readonly mode = inject(ModeService);

  protected readonly user = this.store.selectSignal(({ user }) => user.user);

  constructor() {
    const meta = inject(MetaService);
    const rewards = inject(MemberRewards);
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
      .subscribe(([, order]) => {
        this.leadBack(order);
        rewards.load();
      });
  }

  /** Members come here from their basket. At a table they go back to its menu. */
  private leadBack(order: Order | null): void {
    const isTable = this.mode.mode === 'tableside';
    if (!order && !isTable) return;
    const isTableGuest = isTable && !!remembered.tableGuest.get();
    const menu = order && isTableGuest ? pageSlug('menu', order.location.locationID) : '/';
    this.store.dispatch(new SetRouteBack(menu));
  }
}
