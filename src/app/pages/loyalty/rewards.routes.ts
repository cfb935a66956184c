/*
 * Maps the loyalty addresses to their pages, under one guarded parent without a component of its
 * own.
 */
import { Routes } from '@angular/router';
import { shownIn } from '@app/core/guards/shown-in.guard';
import { GiftCardOrderState } from '@app/store/gift-card-order/gift-card-order.state';
import { provideStates } from '@ngxs/store';
import { BalanceReloadComponent } from './balance-reload/balance-reload.component';
import { ReferAFriendComponent } from './referrals/refer-a-friend.component';
import { ReferralHistoryComponent } from './referrals/referral-history.component';

/**
 * The first match wins, so the wildcard has to stay last. `GiftCardOrderState` is provided on the
 * one route that asks for it.
 */
const pages: Routes = [
  { path: '', pathMatch: 'full', redirectTo: '/profile' },
  {
    path: 'balance-reload',
    providers: [provideStates([GiftCardOrderState])],
    component: BalanceReloadComponent,
  },
  { path: 'refer-a-friend', component: ReferAFriendComponent },
  { path: 'referral-history', component: ReferralHistoryComponent },
  { path: '**', redirectTo: '/404' },
];

/**
 * The guard sits on the parent, so a page added to `pages` is covered without naming it again.
 */
export default [
  { path: '', canActivate: [shownIn('mobile', 'desktop', 'tableside')], children: pages },
] satisfies Routes;
