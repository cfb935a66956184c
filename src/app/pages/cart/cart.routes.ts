import { Routes } from '@angular/router';
import { PlaceholderPageComponent } from '@app/core/ui/placeholder-page.component';

export default [
  { path: '', component: PlaceholderPageComponent, data: { title: 'Your Cart' } },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
