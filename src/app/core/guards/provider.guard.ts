import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { VendorSetup } from '@app/records/cms/vendor-setup';
import { AppStore } from '@app/actions/app-store';
import { map } from 'rxjs';

/**
 * The vendors that an address needs. If the brand has switched one of them off, exactly this address is
 * closed.
 */
const neededProviders: Record<string, (keyof VendorSetup)[]> = {
  [pageSlug('menu')]: ['order_provider', 'menu_provider'],
  [pageSlug('cart')]: ['order_provider'],
  [pageSlug('checkout')]: ['order_provider'],
  '/confirmation': ['order_provider'],
  [pageSlug('locations')]: ['location_provider'],
};

/** Waits for the vendor setup, and leads home from pages that need a missing vendor. */
export const ProviderGuard: CanActivateFn = (_route, { url }) => {
  const navigation = inject(NavigationService);
  return inject(AppStore)
    .whenSet(({ app }) => app.vendorSetup)
    .pipe(
      map((setup) => {
        const isSwitchedOff = neededProviders[url]?.some((domain) => setup[domain] === 'none');
        return !isSwitchedOff || navigation.refuse(() => navigation.navigateToHomePage());
      }),
    );
};
