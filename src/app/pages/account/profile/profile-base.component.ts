import { Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ModeService } from '@app/core/mode/mode.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { remembered } from '@app/core/storage/remembered';
import { Order } from '@app/records/order';
import { SetRouteBack } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { MemberRewards } from '@app/pages/loyalty/member-rewards.service';
import { combineLatest, take } from 'rxjs';
import { openMemberPage } from '../open-member-page';

/** A view of the member's profile. It loads the member's balances, rewards and orders when it opens. */
@Directive()
export abstract class ProfileBaseComponent {
  protected readonly store = inject(AppStore);
  protected readonly mode = inject(ModeService);

  protected readonly user = this.store.selectSignal(({ user }) => user.user);

  constructor() {
    const member$ = openMemberPage('Profile', 'profile');
    const rewards = inject(MemberRewards);
    combineLatest([member$, this.store.select(({ order }) => order.order)])
      .pipe(takeUntilDestroyed())
      .subscribe(([, order]) => this.leadBack(order));
    member$.pipe(take(1), takeUntilDestroyed()).subscribe(() => rewards.load());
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
