/*
 * Leads the addresses of the checkout to its page, the upsells and the confirmation, each loaded
 * when it is first visited.
 */
import { Routes } from '@angular/router';
import { CartGuard } from '@app/pages/cart/cart.guard';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { CheckoutState } from '@app/store/checkout/checkout.state';
import { provideStates } from '@ngxs/store';

/**
 * Shared by both child routes of details.
 */
const checkoutPage = () => import('./checkout-page.component').then((file) => file.CheckoutPageComponent);

/**
 * The router takes the first route that matches, so '**' has to stay last.
 */
export default [
  {
    path: 'details',
    canActivate: [CartGuard],
    providers: [menuPageProviders, provideStates([CheckoutState])],
    // Any further part of the address is ignored.
    children: ['', '**'].map((path) => ({ path, loadComponent: checkoutPage })),
  },
  { path: 'upsells', loadChildren: () => import('@app/pages/menu/upsell/upsell.routes') },
  {
    path: 'confirmation',
    loadChildren: () => import('@app/pages/confirmation/confirmation.routes'),
  },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
