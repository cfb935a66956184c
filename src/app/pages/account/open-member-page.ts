import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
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
  const page = inject(PageService);
  page.initialization(heading, '');
  page.describe(title, { isHidden: true });

  const member$ = store
    .select(({ user }) => user.user)
    .pipe(filter((user): user is User => !!user && !user.isGuest));
  member$.pipe(takeUntilDestroyed()).subscribe(({ userID }) => {
    store.tryRun(new SetRewardsBalances(userID));
    store.tryRun(new SetPurchaseableRewards());
  });
  return member$;
}
