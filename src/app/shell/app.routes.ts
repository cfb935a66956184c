/*
 * Maps addresses to the areas of the app, whose code is mostly loaded on demand. The router takes
 * the first route that matches, so the one with the empty path has to stay last: it would match
 * every address. Guards then decide whether the area opens. `admin` and `sitemap.xml` have an
 * empty `children` list, which makes them valid routes without a page.
 */
import { Routes } from '@angular/router';
import { AuthGuard } from '@app/core/guards/auth.guard';
import { BrowserWrapperGuard } from '@app/core/guards/browser-wrapper.guard';
import { ForceLoginGuard } from '@app/core/guards/force-login.guard';
import { IncompleteProfileGuard } from '@app/core/guards/incomplete-profile.guard';
import { NonTablesideGuard } from '@app/core/guards/non-tableside.guard';
import { ProfileFeatureGuard } from '@app/core/guards/profile-feature.guard';
import { ProviderGuard } from '@app/core/guards/provider.guard';
import { SitemapGuard } from '@app/core/guards/sitemap.guard';
import { TablesideGuard } from '@app/core/guards/tableside.guard';
import { WelcomeGuard } from '@app/core/guards/welcome.guard';
import { LostPageComponent } from './lost-page.component';

/**
 * The first part of the address chooses the area. Any other address is looked up among the brand's own pages.
 */
export const routes: Routes = [
  {
    path: 'locations',
    canActivate: [ProviderGuard, ForceLoginGuard, NonTablesideGuard, BrowserWrapperGuard],
    // Nothing picks a name from the import, so the routes file has to export its routes as the
    // default. If several guards refuse, the one listed first decides where the guest goes.
    loadChildren: () => import('@app/pages/locations/locations.routes'),
  },
  {
    path: 'menu',
    canActivate: [
      ProviderGuard,
      ForceLoginGuard,
      TablesideGuard,
      BrowserWrapperGuard,
      IncompleteProfileGuard,
    ],
    loadChildren: () => import('@app/pages/menu/menu.routes'),
  },
  {
    path: 'browser-wrapper',
    // The component is a named export, so `then` has to pick it out.
    loadComponent: () =>
      import('@app/pages/browser-wrapper/olo-serve-wrapper.component').then(
        (file) => file.OloServeWrapperComponent,
      ),
  },
  {
    path: 'cart/:orderID',
    canActivate: [ProviderGuard],
    // The route needs both parts. A bare `/cart` doesn't match and falls through to the last
    // route.
    loadChildren: () => import('@app/pages/cart/cart.routes'),
  },
  {
    path: 'group-order',
    canActivate: [ProviderGuard],
    loadChildren: () => import('@app/pages/group-order/group-order.routes'),
  },
  {
    path: 'checkout',
    canActivate: [ProviderGuard, IncompleteProfileGuard],
    loadChildren: () => import('@app/pages/checkout/checkout.routes'),
  },
  {
    path: 'user',
    canActivate: [ProviderGuard],
    loadChildren: () => import('@app/pages/account/user.routes'),
  },
  {
    path: 'profile',
    canActivate: [ProviderGuard, AuthGuard, IncompleteProfileGuard],
    canActivateChild: [ProfileFeatureGuard],
    // `ProfileFeatureGuard` is asked again when the guest moves from one profile page to another,
    // whereas the guards in `canActivate` are asked on entering the area.
    loadChildren: () => import('@app/pages/account/profile.routes'),
  },
  {
    path: 'incomplete-profile',
    loadComponent: () =>
      import('@app/pages/account/profile/incomplete-account-gate.component').then(
        (file) => file.IncompleteAccountGateComponent,
      ),
  },
  {
    path: 'rewards',
    canActivate: [ProviderGuard, AuthGuard],
    // Also when the open page starts anew, since the member has left.
    runGuardsAndResolvers: 'always',
    loadChildren: () => import('@app/pages/loyalty/rewards.routes'),
  },
  {
    path: 'welcome',
    canActivate: [WelcomeGuard, NonTablesideGuard],
    loadChildren: () => import('@app/pages/welcome/welcome.routes'),
  },
  {
    path: '404',
    // Has its own route before the empty path, or "404" would be looked up among the brand's
    // pages.
    loadComponent: () =>
      import('@app/pages/missing-page/missing-page.component').then((file) => file.MissingPageComponent),
  },
  { path: 'not-loaded', component: LostPageComponent },
  { path: 'admin', children: [] },
  { path: 'gift-cards', loadChildren: () => import('@app/pages/gift-cards/gift-cards.routes') },
  { path: 'sitemap.xml', canActivate: [SitemapGuard], children: [] },
  { path: '', loadChildren: () => import('@app/pages/brochure/brochure.routes') },
];
