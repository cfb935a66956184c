import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { VendorSetup } from '@app/integrations/records/cms/vendor-setup';
import { AppStore } from '@app/store/catalogue/app-store';
import { map } from 'rxjs';
import { refuse } from './refuse';

/** The pages that nothing stands behind when a brand has switched one of these domains off. */
const neededProviders: Record<string, (keyof VendorSetup)[]> = {
  '/menu': ['order_provider', 'menu_provider'],
  '/cart': ['order_provider'],
  '/checkout/details': ['order_provider'],
  '/confirmation': ['order_provider'],
  '/locations': ['location_provider'],
};

/** Opens nothing before the vendor setup is there, and leads home from pages that the brand has switched off. */
export const ProviderGuard: CanActivateFn = (_route, { url }) => {
  const navigation = inject(NavigationService);
  return inject(AppStore)
    .whenSet(({ app }) => app.vendorSetup)
    .pipe(
      map((setup) => {
        const isSwitchedOff = neededProviders[url]?.some((domain) => setup[domain] === 'none');
        return !isSwitchedOff || refuse(navigation.navigateToHomePage());
      }),
    );
};
