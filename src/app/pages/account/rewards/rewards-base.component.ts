import { Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { SentryService } from '@app/core/analytics/sentry.service';
import { MetaService } from '@app/core/navigation/meta.service';
import { PageService } from '@app/core/navigation/page.service';
import { User } from '@app/integrations/records/user';
import { AppStore } from '@app/actions/app-store';
import { SetPurchaseableRewards, SetRewardsBalances } from '@app/actions/user.actions';
import { LoyaltyPageService } from '@app/pages/loyalty/loyalty-page.service';
import { MemberRewards } from '@app/pages/loyalty/member-rewards.service';
import { filter, take } from 'rxjs';

/** A view of the rewards page. It loads what the member has when it opens. */
@Directive()
export abstract class RewardsBaseComponent {
  protected readonly store = inject(AppStore);

  constructor() {
    const meta = inject(MetaService);
    const rewards = inject(MemberRewards);
    inject(PageService).initialization('Rewards & Offers', '');
    inject(SentryService).setTransactionName('Rewards');
    meta.manualUpdate({ title: 'Rewards', description: null, keywords: null });
    meta.blockCrawling();

    const member$ = this.store
      .select(({ user }) => user.user)
      .pipe(filter((user): user is User => !!user && !user.isGuest));
    member$.pipe(takeUntilDestroyed()).subscribe(({ userID }) => {
      this.store.tryRun(new SetRewardsBalances(userID));
      this.store.tryRun(new SetPurchaseableRewards());
    });
    member$.pipe(take(1), takeUntilDestroyed()).subscribe(() => rewards.load());

    const loyaltyPage = inject(LoyaltyPageService);
    inject(ActivatedRoute)
      .fragment.pipe(
        filter((fragment) => fragment === 'earn'),
        takeUntilDestroyed(),
      )
      .subscribe(() => loyaltyPage.openEarn());
  }
}
