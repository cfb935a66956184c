/*
 * Maps the addresses of the account to their pages. Three of them share one component, and only
 * two of those are kept for guests.
 */
import { Routes } from '@angular/router';
import { GuestOnlyGuard } from '@app/core/guards/guest-only.guard';
import { shownIn } from '@app/core/guards/shown-in.guard';
import { ResetPasswordComponent } from './entry/reset-password.component';
import { StartOrderComponent } from './entry/start-order.component';

/**
 * The wildcard has to stay last, since the router takes the first route that matches.
 */
export default [
  { path: 'create-account', component: StartOrderComponent, canActivate: [GuestOnlyGuard] },
  { path: 'login', component: StartOrderComponent, canActivate: [GuestOnlyGuard] },
  { path: 'forgot-password', component: StartOrderComponent },
  {
    path: 'reset-password',
    canActivate: [shownIn('mobile', 'desktop')],
    component: ResetPasswordComponent,
  },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
