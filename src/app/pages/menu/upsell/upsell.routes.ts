/*
 * Serves one page with and without an id. The guard has to pass before the resolver runs, since
 * the resolver takes the order's ID for granted.
 */
import { Route, Routes } from '@angular/router';
import { CartGuard } from '@app/pages/cart/cart.guard';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { UpsellPageComponent } from './upsell-page.component';
import { UpsellsResolver } from './upsells.resolver';

const upsellPage: Route = {
  component: UpsellPageComponent,
  canActivate: [CartGuard],
  resolve: { upsells: UpsellsResolver },
  providers: menuPageProviders,
};

export default [
  { path: '', ...upsellPage },
  { path: ':id', ...upsellPage },
] satisfies Routes;
