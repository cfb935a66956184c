import { inject, untracked } from '@angular/core';
import { NavigationEnd, NavigationError, RedirectCommand, Router } from '@angular/router';
import { isSiteThere } from '@app/core/network/is-site-there';
import { AppRestartService, wasLoadedAnew } from '@app/core/platform/app-restart.service';
import { remembered } from '@app/core/storage/remembered';
import { AppStore } from '@app/actions/app-store';
import { exhaustMap, filter, switchMap, take, takeUntil, timer } from 'rxjs';

/**
 * The code of a page can be out of reach, because the network is gone or a new release has replaced the
 * files. As soon as the site answers, this reloads the app at that page, unless the guest has moved on. Any
 * other error would only come back, so each page is reloaded at most once a minute. After that it is up to the
 * guest to try again.
 */
export function loadPageAnew({ url }: NavigationError): RedirectCommand | void {
  const router = inject(Router);
  if (wasLoadedAnew(url)) {
    return new RedirectCommand(router.parseUrl('/not-loaded'), { browserUrl: url });
  }

  const app = inject(AppRestartService);
  const { trigger, extras } = untracked(router.currentNavigation)!;
  const hasEntry = !router.navigated || trigger === 'popstate' || extras.replaceUrl;
  const movesOn$ = router.events.pipe(filter((event) => event instanceof NavigationEnd));
  inject(AppStore)
    .whenSet(({ app }) => app.vendorSetup)
    .pipe(
      switchMap(() => timer(0, 3000)),
      exhaustMap(isSiteThere),
      filter((isThere) => isThere),
      take(1),
      takeUntil(movesOn$),
    )
    .subscribe(() => {
      remembered.loadedAnew(url).set(Date.now());
      // Back has to lead to the page that the guest came from.
      if (hasEntry) history.replaceState(null, '', url);
      else history.pushState({ step: (history.state?.step ?? 0) + 1 }, '', url);
      app.restart();
    });
}
