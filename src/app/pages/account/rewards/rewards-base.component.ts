/*
 * Opens the member page for rewards and starts two subscriptions in the constructor. The first
 * waits for one value from `openMemberPage` and then loads the member's rewards. The second opens
 * the earn view when the route's fragment is `earn`.
 */
import { Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { AppStore } from '@app/actions/app-store';
import { LoyaltyPageService } from '@app/pages/loyalty/loyalty-page.service';
import { MemberRewards } from '@app/pages/loyalty/member-rewards.service';
import { filter, take } from 'rxjs';
import { openMemberPage } from '../open-member-page';

/** A view of the rewards page. It loads what the member has when it opens. */
@Directive()
export abstract class RewardsBaseComponent {
  protected readonly store = inject(AppStore);

  /**
   * `inject` and `takeUntilDestroyed` without an argument need an injection context, so this setup
   * has to run synchronously in the constructor.
   */
  constructor() {
    const member$ = openMemberPage('Rewards', 'Rewards & Offers');
    const rewards = inject(MemberRewards);
    // With `take(1)`, later values from `member$` don't load the rewards again.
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
