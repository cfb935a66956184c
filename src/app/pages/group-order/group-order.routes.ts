import { Routes } from '@angular/router';
import { PlaceholderPageComponent } from '@app/core/ui/placeholder-page.component';

export default [
  { path: 'start', component: PlaceholderPageComponent, data: { title: 'Start a Group Order' } },
  { path: 'details', component: PlaceholderPageComponent, data: { title: 'Group Order' } },
  { path: 'update/:id', component: PlaceholderPageComponent, data: { title: 'Group Order' } },
  { path: 'join/:id', component: PlaceholderPageComponent, data: { title: 'Join a Group Order' } },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
