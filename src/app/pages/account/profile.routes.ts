/*
 * Builds the routes of the member's area, all inside the dashboard component. The outer guard
 * admits three modes, and a stricter one on some children narrows that to two.
 */
import { Routes } from '@angular/router';
import { DashboardGuard } from '@app/core/guards/dashboard.guard';
import { shownIn } from '@app/core/guards/shown-in.guard';
import { OrdersComponent } from './past-orders/orders.component';
import { MobileEditPageComponent } from './profile/mobile-edit-page.component';
import { ProfileDashboardComponent } from './profile/profile-dashboard.component';
import { ProfileComponent } from './profile/profile.component';
import { RewardsPageComponent } from './rewards/rewards.component';
import { SavedCardsComponent } from './saved-cards/saved-cards.component';
import { ActivityPageComponent } from './sections/activity-page.component';
import { InboxPageComponent } from './sections/inbox-page.component';

/**
 * The map() gives each of these pages the same guard. It leaves out 'tableside', which the parent
 * route admits, so the restriction has to stand here.
 */
const missingAtTables = [
  { path: 'rewards', component: RewardsPageComponent },
  { path: 'orders', component: OrdersComponent },
  { path: 'activity', component: ActivityPageComponent },
  { path: 'saved-cards', component: SavedCardsComponent },
  { path: 'inbox', component: InboxPageComponent },
].map((page) => ({ ...page, canActivate: [shownIn('mobile', 'desktop')] }));

/**
 * The router takes the first match, so '**' must stay last or it would swallow the pages after it.
 * The empty child path needs pathMatch 'full', since as a prefix it would match every address.
 */
export default [
  {
    path: '',
    canActivate: [shownIn('mobile', 'desktop', 'tableside')],
    component: ProfileDashboardComponent,
    children: [
      { path: '', pathMatch: 'full', canActivate: [DashboardGuard], component: ProfileComponent },
      { path: 'edit', component: MobileEditPageComponent },
      ...missingAtTables,
      { path: '**', redirectTo: '/404' },
    ],
  },
] satisfies Routes;
