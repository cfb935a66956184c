/*
 * Lists the pages under the path of the restaurants. The router takes the first match, so '**' has
 * to stay last.
 */
import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, Routes } from '@angular/router';
import { shownIn } from '@app/core/guards/shown-in.guard';
import { LocationResolver } from './location.resolver';
import { DeliveryInfoGuard, LocationsDeliveryGuard } from './locations-delivery.guard';
import { LocationsComponent } from './locations.component';

const pages: Routes = [
  { path: '', component: LocationsComponent, canActivate: [LocationsDeliveryGuard] },
  {
    path: 'order-info/:handoffType',
    canActivate: [DeliveryInfoGuard],
    loadComponent: () => import('./order-info/order-info.component').then((file) => file.OrderInfoComponent),
  },
  {
    path: ':id',
    loadComponent: () =>
      import('./location-details/location-details.component').then((file) => file.LocationDetailsComponent),
    resolve: {
      // The details only open once this has an answer. The id may be a slug such as riverside or a
      // number such as 101.
      location: ({ params }: ActivatedRouteSnapshot) => inject(LocationResolver).resolve(params['id']),
    },
  },
  { path: '**', redirectTo: '/404' },
];

/**
 * The parent has an empty path and exists for its guard, which thereby covers all the pages.
 */
export default [{ path: '', canActivate: [shownIn('mobile', 'desktop')], children: pages }] satisfies Routes;
