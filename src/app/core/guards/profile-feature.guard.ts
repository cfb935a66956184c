/*
 * Finds the vendor field that an address depends on, waits for the vendor setup, and opens the
 * page unless that field is 'none'.
 */
import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { VendorSetup } from '@app/records/cms/vendor-setup';
import { AppStore } from '@app/actions/app-store';
import { map } from 'rxjs';

/**
 * A key must equal the whole requested address. An address without an entry reads
 * setup[undefined], which isn't 'none', so its page opens.
 */
const neededProvider: Record<string, keyof VendorSetup> = {
  [pageSlug('rewards')]: 'loyalty_provider',
  [pageSlug('activity')]: 'loyalty_provider',
  [pageSlug('savedCards')]: 'order_history_provider',
  [pageSlug('previousOrders')]: 'order_history_provider',
  '/profile/saved-vehicles': 'curbside_vehicle_provider',
};

/** Closes the parts of the profile that none of the brand's vendors supports. */
export const ProfileFeatureGuard: CanActivateFn = (_route, { url }) => {
  const navigation = inject(NavigationService);
  return inject(AppStore)
    .whenSet(({ app }) => app.vendorSetup)
    .pipe(
      map(
        (setup) =>
          setup[neededProvider[url]] !== 'none' ||
          navigation.refuse(() => navigation.navigateToProfilePage()),
      ),
    );
};
