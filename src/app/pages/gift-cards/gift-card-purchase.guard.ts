/*
 * Decides from the brand's settings whether the purchase page opens; one enabled kind of sale is
 * enough. Otherwise, or without settings, the guest is led to the home page.
 */
import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { DirectusService } from '@app/core/cms/directus.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { map } from 'rxjs';

/** Opens the page only if the brand sells or reloads gift cards. */
export const GiftCardPurchaseGuard: CanActivateFn = () => {
  // Injected here because the callback of map runs later, outside the injection context.
  const navigation = inject(NavigationService);
  return inject(DirectusService)
    .getPaytronixSettings()
    .pipe(
      map(
        (settings) =>
          !!(
            settings?.purchase_gift_cards ||
            settings?.purchase_egift_cards ||
            settings?.reload_gift_cards
          ) || navigation.refuse(() => navigation.navigateToHomePage()),
      ),
    );
};
