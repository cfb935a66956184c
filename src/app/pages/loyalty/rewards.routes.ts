import { Routes } from '@angular/router';
import { GiftCardOrderState } from '@app/store/gift-card-order/gift-card-order.state';
import { provideStates } from '@ngxs/store';
import { BalanceReloadComponent } from './balance-reload/balance-reload.component';
import { ReferAFriendComponent } from './referrals/refer-a-friend.component';
import { ReferralHistoryComponent } from './referrals/referral-history.component';

export default [
  { path: '', pathMatch: 'full', redirectTo: '/profile' },
  {
    path: 'balance-reload',
    providers: [provideStates([GiftCardOrderState])],
    component: BalanceReloadComponent,
  },
  { path: 'refer-a-friend', component: ReferAFriendComponent },
  { path: 'referral-history', component: ReferralHistoryComponent },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
