import { inject } from '@angular/core';
import { NavigationError } from '@angular/router';
import { NetworkService } from '@app/core/network/network.service';
import { AppStore } from '@app/store/catalogue/app-store';
import { filter, switchMap, take } from 'rxjs';

/**
 * The code of a page can be out of reach: the network is gone, or a new release has taken its place.
 * As soon as the platform answers, the whole app is loaded again at that page. Once: other errors would come back.
 */
export function loadPageAnew({ url }: NavigationError): void {
  const key = 'loadedAnew';
  if (sessionStorage.getItem(key) === url) return;

  const network = inject(NetworkService);
  inject(AppStore)
    .whenSet(({ app }) => app.vendorSetup)
    .pipe(
      switchMap(() => network.networkStatus$),
      filter((isOnline) => isOnline),
      take(1),
    )
    .subscribe(() => {
      sessionStorage.setItem(key, url);
      history.replaceState(null, '', url);
      location.reload();
    });
}
