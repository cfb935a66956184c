import { Routes } from '@angular/router';
import { PlaceholderPageComponent } from '@app/core/ui/placeholder-page.component';
import { LocationsComponent } from './locations.component';

export default [
  { path: '', component: LocationsComponent },
  { path: 'order-info/:handoffType', component: PlaceholderPageComponent, data: { title: 'Your Order' } },
  { path: ':id', component: PlaceholderPageComponent, data: { title: 'Restaurant' } },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
