import { Routes } from '@angular/router';
import { PlaceholderPageComponent } from '@app/core/ui/placeholder-page.component';
import { ReferAFriendComponent } from './referrals/refer-a-friend.component';
import { ReferralHistoryComponent } from './referrals/referral-history.component';

export default [
  { path: '', pathMatch: 'full', redirectTo: '/profile' },
  { path: 'balance-reload', component: PlaceholderPageComponent, data: { title: 'Reload Your Balance' } },
  { path: 'refer-a-friend', component: ReferAFriendComponent },
  { path: 'referral-history', component: ReferralHistoryComponent },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
