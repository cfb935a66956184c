import { Routes } from '@angular/router';
import { PlaceholderPageComponent } from '@app/core/ui/placeholder-page.component';

export default [
  { path: 'create-account', component: PlaceholderPageComponent, data: { title: 'Join Now' } },
  { path: 'login', component: PlaceholderPageComponent, data: { title: 'Sign In' } },
  { path: 'forgot-password', component: PlaceholderPageComponent, data: { title: 'Forgot Password' } },
  { path: 'reset-password', component: PlaceholderPageComponent, data: { title: 'Reset Password' } },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
