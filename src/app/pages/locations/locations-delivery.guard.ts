import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { isSent } from '@app/records/handoff-type';
import { slugOf } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';
import { map } from 'rxjs';

/** Guests with a delivery don't need to choose a restaurant, unless they want to switch to pickup. */
export const LocationsDeliveryGuard: CanActivateFn = ({ queryParams }) => {
  const navigation = inject(NavigationService);
  const { order } = inject(AppStore).snapshot.order;
  if (!order || !isSent(order.handoffType) || queryParams['switchTo']) return true;
  return navigation.refuse(() => navigation.navigateToMenuPage(slugOf(order.location)));
};

/** Where the brand has no deliveries, nobody is asked for an address. */
export const DeliveryInfoGuard: CanActivateFn = ({ params }) => {
  const navigation = inject(NavigationService);
  return inject(AppStore)
    .whenSet(({ app }) => app.vendorSetup)
    .pipe(
      map(
        (brand) =>
          params['handoffType'] !== 'delivery' ||
          brand.delivery_provider !== 'none' ||
          navigation.refuse(() => navigation.navigateToLocationsPage()),
      ),
    );
};
