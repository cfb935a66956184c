/*
 * Maps each vendor's key to a download of its code and hands out the provider made from it. `get`
 * keeps one shared stream per key, which imports the class, lets the injector create it and
 * replays the instance to later callers. When an import fails, `prepareAttempt` decides when to
 * try again and whether the app must restart first. A flag in the session storage links the two
 * across a restart.
 */
import { Injectable, Injector, Type, inject } from '@angular/core';
import { isSiteThere } from '@app/core/network/is-site-there';
import { NetworkService } from '@app/core/network/network.service';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { Provider } from '@app/integrations/records/providers/provider-keys';
import { VendorKey, VendorProviders } from '@app/integrations/records/providers/vendor-providers';
import { Observable, defer, delay, filter, map, retry, shareReplay, switchMap, take, tap } from 'rxjs';

/**
 * The values are functions, so an import runs only when its vendor is asked for.
 */
export const vendors: Record<VendorKey, () => Promise<Type<Provider>>> = {
  olo: () => import('@app/integrations/olo/olo-provider.service').then((m) => m.OloProviderService),
  'punchh-olo': () =>
    import('@app/integrations/punchh-olo/punchh-olo-provider.service').then(
      (m) => m.PunchhOloProviderService,
    ),
  novadine: () =>
    import('@app/integrations/novadine/novadine-provider.service').then((m) => m.NovadineProviderService),
  itwercs: () =>
    import('@app/integrations/itwercs/itwercs-provider.service').then((m) => m.ItwercsProviderService),
  tastyigniter: () =>
    import('@app/integrations/tastyigniter/tastyigniter-provider.service').then(
      (m) => m.TastyIgniterProviderService,
    ),
  paytronix: () =>
    import('@app/integrations/paytronix/paytronix-provider.service').then((m) => m.PaytronixProviderService),
  punchh: () =>
    import('@app/integrations/punchh/punchh-provider.service').then((m) => m.PunchhProviderService),
  personica: () =>
    import('@app/integrations/personica/personica-provider.service').then((m) => m.PersonicaProviderService),
  spendgo: () =>
    import('@app/integrations/spendgo/spendgo-provider.service').then((m) => m.SpendgoProviderService),
  onesignal: () =>
    import('@app/integrations/onesignal/onesignal-messaging.service').then(
      (m) => m.OneSignalMessagingService,
    ),
  flybuy: () => import('@app/integrations/flybuy/flybuy.service').then((m) => m.FlybuyService),
  radar: () => import('@app/integrations/radar/radar.service').then((m) => m.RadarService),
};

/** Downloads a vendor's provider when it is first asked for. */
@Injectable({ providedIn: 'root' })
export class ProviderRegistryService {
  private readonly injector = inject(Injector);
  private readonly network = inject(NetworkService);
  private readonly app = inject(AppRestartService);
  private readonly providers: Partial<Record<VendorKey, Observable<Provider>>> = {};

  /**
   * There is one instance of each provider. Once it is there, it is answered at once. A lost download is no failure
   * of the vendor, so whoever asks waits until it has arrived.
   */
  get<K extends VendorKey>(key: K): Observable<VendorProviders[K]> {
    // For "olo" this is "restartedFor-olo", so each vendor has its own flag.
    const restarted = `restartedFor-${key}`;
    // `defer` calls the import anew on every retry. `retry` stands before `shareReplay`, so
    // callers see no failed import, and before `map`, so an error while the provider is created is
    // passed on instead of retried. The flag is removed after a success, which allows another
    // restart later in the same session.
    const provider = (this.providers[key] ??= defer(vendors[key]).pipe(
      retry({ delay: (_error, attempt) => this.prepareAttempt(attempt, restarted) }),
      tap(() => sessionStorage.removeItem(restarted)),
      map((type) => this.injector.get(type)),
      shareReplay(1),
    ));
    return provider as Observable<VendorProviders[K]>;
  }

  /**
   * `retry` tries again as soon as this emits. It waits until the device is online, then 1 second
   * after the first failure, 5 after the fifth and at most 30.
   */
  private prepareAttempt(attempt: number, restarted: string): Observable<unknown> {
    return this.network.networkStatus$.pipe(
      filter((isOnline) => isOnline),
      take(1),
      delay(1000 * Math.min(attempt, 30)),
      switchMap(async () => {
        // The first failure is just retried. From the second on, the app restarts if the site
        // answers, but only once: the flag survives the reload and prevents an endless loop of
        // restarts. Returning early still emits, so the next attempt follows.
        if (attempt === 1 || sessionStorage.getItem(restarted) || !(await isSiteThere())) return;
        // A new release has taken the place of the files that this one is made of.
        sessionStorage.setItem(restarted, 'true');
        this.app.restart();
      }),
    );
  }
}
