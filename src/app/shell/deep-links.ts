import { Injector, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { GuardsCheckEnd, NavigationEnd, Router } from '@angular/router';
import { opensAccount } from '@app/core/analytics/without-tokens';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { AppLinkService } from '@app/core/platform/app-link.service';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { hasPlugin } from '@app/core/platform/has-plugin';
import { InAppBrowserService } from '@app/core/platform/in-app-browser.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { remembered } from '@app/core/storage/remembered';
import { parseOutQueryParamsFromInternalLink } from '@app/core/utility/internal-link';
import { LinkOffers, keepOffers } from '@app/core/utility/link-offers';
import { AppStore } from '@app/actions/app-store';
import { of } from 'rxjs';

/**
 * What pages need of a link: the basket of a group order, the code for a new password, the answer of a vendor's
 * sign-in page.
 */
const neededByPages = /^(basket|resetcode|t|code|state|jwt|oauth|oauth_vendor)=./;

/**
 * Opens the page that a link into the app names, and keeps the coupons and rewards in the link for the pages
 * that use them.
 */
export function followDeepLinks(): void {
  const router = inject(Router);
  const store = inject(AppStore);
  const app = inject(AppRestartService);
  const injector = inject(Injector);
  const { isNative } = inject(PlatformService);

  /** The table's link that the phone's browser got last. */
  let passedOn = { link: '', time: 0 };

  // On the web the router opens the page by itself, since the page's own address is the link.
  const links$ = isNative ? inject(AppLinkService).opened$ : of(location.href);
  links$.pipe(takeUntilDestroyed()).subscribe((link) => {
    // The query is cut off first, because its values can hold slashes.
    const { url, queryParams } = parseOutQueryParamsFromInternalLink(link);
    // The app has no tables, but the web site has. Android may hand the link back to the app at once.
    const isReturned = passedOn.link === link && Date.now() - passedOn.time < 5000;
    if (queryParams['mode'] === 'tableside' && hasPlugin('Browser') && !isReturned) {
      passedOn = { link, time: Date.now() };
      injector.get(InAppBrowserService).open(link);
      return;
    }
    const segments = url
      .replace(/^https?:\/\/[^/]+/, '')
      .split('/')
      .filter(Boolean);
    const isPage = router.config.some(({ path }) => !!segments[0] && path?.split('/')[0] === segments[0]);
    const path = isPage ? segments.join('/') : (segments.at(-1) ?? '');
    keepOffers(queryParams);
    if (!isNative || !(path || Object.keys(queryParams).length)) return;
    const query = link.split(/[?&#]/).filter((pair) => neededByPages.test(pair));
    const address = isPage && query.length ? `/${path}?${query.join('&')}` : `/${path}`;
    if (opensAccount(address)) {
      // As on the web, the app starts at this address: outside scripts then wait until it has changed, and the
      // vendors take up the answer of their sign-in pages.
      app.restartAt(address);
    } else {
      router.navigateByUrl(address, { onSameUrlNavigation: 'reload' });
    }
  });

  router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
    const { trigger, finalUrl } = router.currentNavigation() ?? {};
    // A guest who goes back to a link has already followed it.
    if (trigger === 'popstate') return;
    const link: LinkOffers = finalUrl?.queryParams ?? {};
    const { category, product } = link;
    const locationID = store.snapshot.order.order?.location.locationID;
    // The page may use them as soon as it opens.
    if (event instanceof GuardsCheckEnd) keepOffers(link);
    if (event instanceof NavigationEnd && locationID && (category || product)) {
      // The category opens here. A dish is left to the menu.
      remembered.linkedCategory.clear();
      // Back leads to the page with the link.
      const menu = [pageSlug('menu', locationID), ...(category ? [category] : [])];
      router.navigate(menu, { replaceUrl: true });
    }
  });
}
