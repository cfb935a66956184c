/*
 * Loads the member's referrals as soon as the page is created and offers the user state to the
 * template. The list itself isn't returned by the load but arrives through the store, while two
 * signals tell whether a load is running and whether the last one failed.
 */
import { Component, inject, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { CapitalizePipe } from '@app/core/pipes/text.pipes';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { LoadFailureComponent } from '@app/core/ui/load-failure.component';
import { SkeletonCardComponent } from '@app/core/ui/skeleton-card.component';
import { AppStore } from '@app/actions/app-store';
import { SetReferrals } from '@app/actions/user.actions';

/** The friends whom the member has invited, and what came of it. */
@Component({
  selector: 'app-referral-history',
  imports: [EmptyStateComponent, LoadFailureComponent, RouterLink, SkeletonCardComponent, CapitalizePipe],
  templateUrl: './referral-history.component.html',
  styleUrl: './referrals.scss',
})
export class ReferralHistoryComponent {
  private readonly store = inject(AppStore);

  protected readonly user = this.store.selectSignal(({ user }) => user);
  protected readonly isLoading = signal(false);
  protected readonly hasFailed = signal(false);

  protected readonly invitation = pageSlug('referAFriend');

  constructor() {
    inject(PageService).initialization('Referral History', '');
    this.load();
  }

  /**
   * Needs no `catch` for a failed action, as `tryRun` answers with a boolean. During another
   * attempt, `hasFailed` keeps its old value until the answer is there, so both signals can be
   * true at once.
   */
  protected async load(): Promise<void> {
    this.isLoading.set(true);
    this.hasFailed.set(!(await this.store.tryRun(new SetReferrals())));
    this.isLoading.set(false);
  }
}
