import { Routes } from '@angular/router';
import { PlaceholderPageComponent } from '@app/core/ui/placeholder-page.component';

export default [
  { path: '', component: PlaceholderPageComponent, data: { title: 'Gift Cards' } },
  { path: 'check-balance', component: PlaceholderPageComponent, data: { title: 'Check Your Balance' } },
] satisfies Routes;
