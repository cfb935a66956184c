import { Routes } from '@angular/router';
import { GroupOrderDetailsComponent } from './group-order-details.component';
import { GroupOrderGuard } from './group-order.guard';
import { JoinGroupOrderComponent } from './join-group-order.component';
import { StartGroupOrderComponent } from './start-group-order.component';
import { UpdateGroupOrderComponent } from './update-group-order.component';

export default [
  { path: 'start', component: StartGroupOrderComponent, canActivate: [GroupOrderGuard] },
  { path: 'details', component: GroupOrderDetailsComponent, canActivate: [GroupOrderGuard] },
  { path: 'update/:id', component: UpdateGroupOrderComponent, canActivate: [GroupOrderGuard] },
  { path: 'join/:id', component: JoinGroupOrderComponent },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
