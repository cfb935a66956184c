import { Routes } from '@angular/router';
import { PlaceholderPageComponent } from '@app/core/ui/placeholder-page.component';

export default [
  { path: '', pathMatch: 'full', redirectTo: '/profile' },
  { path: 'balance-reload', component: PlaceholderPageComponent, data: { title: 'Reload Your Balance' } },
  { path: 'refer-a-friend', component: PlaceholderPageComponent, data: { title: 'Refer a Friend' } },
  { path: 'referral-history', component: PlaceholderPageComponent, data: { title: 'Referral History' } },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
