/*
 * Lists the home page, some fixed pages and the pages that brands write themselves. The router
 * tries the routes from top to bottom, so their order carries meaning: the conditional home pages
 * come before the ordinary one, and fixed paths before the one with a parameter.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { AuthGuard } from '@app/core/guards/auth.guard';
import { CustomPageGuard } from '@app/core/guards/custom-page.guard';
import { HomePageGuard } from '@app/core/guards/home-page.guard';
import { shownIn } from '@app/core/guards/shown-in.guard';
import { isAtTable } from '@app/core/mode/at-table';
import { ModeService } from '@app/core/mode/mode.service';
import { MainPageComponent } from '@app/pages/home/main-page.component';
import { CustomPageComponent } from './custom-page.component';

export default [
  {
    path: '',
    canMatch: [isAtTable],
    canActivate: [HomePageGuard],
    // The condition is a canMatch, since a refusal there lets the router try the next route with
    // the same empty path. A refusal by canActivate would end the navigation instead.
    loadComponent: () =>
      import('@app/pages/home/tableside-main.component').then((file) => file.TablesideMainComponent),
  },
  {
    path: '',
    canMatch: [() => inject(ModeService).mode === 'kiosk'],
    canActivate: [HomePageGuard],
    loadComponent: () =>
      import('@app/pages/home/kiosk-main.component').then((file) => file.KioskMainComponent),
  },
  { path: '', canActivate: [HomePageGuard], component: MainPageComponent },
  {
    path: 'contact-form',
    canActivate: [shownIn('mobile', 'desktop')],
    loadComponent: () =>
      import('@app/pages/contact/contact-form.component').then((file) => file.ContactFormComponent),
  },
  {
    path: 'static-menu',
    canActivate: [shownIn('mobile', 'desktop', 'tableside')],
    loadComponent: () =>
      import('@app/pages/static-menu/static-menu.component').then((file) => file.StaticMenuComponent),
  },
  {
    path: 'more',
    canActivate: [shownIn('mobile', 'desktop', 'tableside')],
    // Has to stay above ':custom', which matches any single segment and would take "more" for the
    // slug of a brand's page.
    loadComponent: () => import('@app/pages/more/more.component').then((file) => file.MoreComponent),
  },
  {
    path: ':custom',
    canActivate: [CustomPageGuard, AuthGuard],
    // Asked last, since the other guards lead elsewhere: to the page for unknown addresses, or to the sign-in.
    children: [{ path: '', canActivate: [shownIn('mobile', 'desktop')], component: CustomPageComponent }],
  },
  { path: '**', redirectTo: '/404' },
] satisfies Routes;
