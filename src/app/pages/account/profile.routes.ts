import { Routes } from '@angular/router';
import { PlaceholderPageComponent } from '@app/core/ui/placeholder-page.component';

export default [
  { path: '', component: PlaceholderPageComponent, data: { title: 'Profile' } },
  { path: 'edit', component: PlaceholderPageComponent, data: { title: 'Edit Profile' } },
  { path: 'rewards', component: PlaceholderPageComponent, data: { title: 'Rewards & Offers' } },
  { path: 'orders', component: PlaceholderPageComponent, data: { title: 'Past Orders' } },
  { path: 'activity', component: PlaceholderPageComponent, data: { title: 'Activity' } },
  { path: 'saved-cards', component: PlaceholderPageComponent, data: { title: 'Saved Cards' } },
  { path: 'inbox', component: PlaceholderPageComponent, data: { title: 'Inbox' } },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
