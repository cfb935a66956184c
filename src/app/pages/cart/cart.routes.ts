/*
 * Opens the basket page only when BasketGuard finds or restores a basket, and sends deeper paths
 * that match nothing to /404.
 */
import { Routes } from '@angular/router';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { CartContainerComponent } from './cart-container.component';
import { BasketGuard } from './cart.guard';

export default [
  {
    path: '',
    component: CartContainerComponent,
    canActivate: [BasketGuard],
    providers: menuPageProviders,
    data: { title: 'Your Cart' },
  },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
