import { Routes } from '@angular/router';
import { PlaceholderPageComponent } from '@app/core/ui/placeholder-page.component';
import { CartGuard } from '@app/pages/cart/cart.guard';

export default [
  {
    path: 'details',
    canActivate: [CartGuard],
    component: PlaceholderPageComponent,
    data: { title: 'Checkout' },
  },
  { path: 'upsells', loadChildren: () => import('@app/pages/menu/upsell/upsell.routes') },
  {
    path: 'confirmation',
    loadChildren: () => import('@app/pages/confirmation/confirmation.routes'),
  },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
