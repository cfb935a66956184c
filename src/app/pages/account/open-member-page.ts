import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { SentryService } from '@app/core/analytics/sentry.service';
import { MetaService } from '@app/core/navigation/meta.service';
import { PageService } from '@app/core/navigation/page.service';
import { User } from '@app/records/user';
import { AppStore } from '@app/actions/app-store';
import { SetPurchaseableRewards, SetRewardsBalances } from '@app/actions/user.actions';
import { Observable, filter } from 'rxjs';

/**
 * Names a page that shows a member's points, hides it from search engines, and reads the points whenever the
 * member changes. Answers the member.
 */
export function openMemberPage(title: string, heading: string): Observable<User> {
  const store = inject(AppStore);
  const meta = inject(MetaService);
  inject(PageService).initialization(heading, '');
  inject(SentryService).setTransactionName(title);
  meta.manualUpdate({ title, description: null, keywords: null });
  meta.blockCrawling();

  const member$ = store
    .select(({ user }) => user.user)
    .pipe(filter((user): user is User => !!user && !user.isGuest));
  member$.pipe(takeUntilDestroyed()).subscribe(({ userID }) => {
    store.tryRun(new SetRewardsBalances(userID));
    store.tryRun(new SetPurchaseableRewards());
  });
  return member$;
}
