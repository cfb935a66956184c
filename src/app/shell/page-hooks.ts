/*
 * Turns two DOM events on the root element into navigation. A `brochureLink` carries an address,
 * which goes to the in-app browser, to the restored basket or straight to the router. A
 * `dynamicMenuLink` carries none and starts an order. Both subscriptions end with the injection
 * context in which the function was called.
 */
import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { RestoredBasketService } from '@app/core/navigation/restored-basket.service';
import { InAppBrowserService } from '@app/core/platform/in-app-browser.service';
import { outsideAddress, parseOutQueryParamsFromInternalLink } from '@app/core/utility/internal-link';
import { ChromeService } from '@app/chrome/chrome.service';
import { fromEvent } from 'rxjs';

/** Handles the links in the brand's own HTML. Functions of the index page turn them into these events. */
export function followPageHooks(): void {
  // All services are fetched here because the callbacks below run later, outside the injection
  // context.
  const router = inject(Router);
  const inAppBrowser = inject(InAppBrowserService);
  const basket = inject(RestoredBasketService);
  const chrome = inject(ChromeService);
  const page = document.documentElement;

  fromEvent<CustomEvent<string | null>>(page, 'brochureLink')
    .pipe(takeUntilDestroyed())
    .subscribe(({ detail }) => {
      const link = detail ?? '';
      // Decided before product and category, so an outside link that has such a parameter still
      // opens outside.
      const address = outsideAddress(link);
      const { product, category } = parseOutQueryParamsFromInternalLink(link).queryParams;
      // By default the router ignores a link to the address it is already at. With 'reload',
      // pressing the same link again has an effect.
      const open = () => router.navigateByUrl(link, { onSameUrlNavigation: 'reload' });
      if (address) inAppBrowser.open(address);
      // These open on the menu that the guest orders from.
      else if (product || category) basket.goOnWith(open);
      else open();
    });
  fromEvent(page, 'dynamicMenuLink')
    .pipe(takeUntilDestroyed())
    .subscribe(() => chrome.leadIntoOrder((orderTypes) => orderTypes.orderNow()));
}
