/*
 * Maps the group order addresses to their pages, with a check of the mode around all of them and a
 * membership guard on the host's pages.
 */
import { Routes } from '@angular/router';
import { shownIn } from '@app/core/guards/shown-in.guard';
import { GroupOrderDetailsComponent } from './group-order-details.component';
import { GroupOrderGuard } from './group-order.guard';
import { JoinGroupOrderComponent } from './join-group-order.component';
import { StartGroupOrderComponent } from './start-group-order.component';
import { UpdateGroupOrderComponent } from './update-group-order.component';

/**
 * Joining has no guard, as guests may follow an invitation. The wildcard has to stay last, because
 * the first matching route wins.
 */
const pages: Routes = [
  { path: 'start', component: StartGroupOrderComponent, canActivate: [GroupOrderGuard] },
  { path: 'details', component: GroupOrderDetailsComponent, canActivate: [GroupOrderGuard] },
  { path: 'update/:id', component: UpdateGroupOrderComponent, canActivate: [GroupOrderGuard] },
  { path: 'join/:id', component: JoinGroupOrderComponent },
  { path: '**', redirectTo: '/404' },
];

export default [
  { path: '', canActivate: [shownIn('mobile', 'desktop', 'tableside')], children: pages },
] satisfies Routes;
