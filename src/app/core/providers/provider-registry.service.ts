import { Injectable, Injector, Type, inject } from '@angular/core';
import { Provider } from '@app/integrations/records/providers/provider-keys';
import { VendorKey, VendorProviders } from '@app/integrations/records/providers/vendor-providers';
import { Observable, defer, map, shareReplay } from 'rxjs';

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
};

/** Downloads a vendor's provider when it is first asked for, and again when that failed. */
@Injectable({ providedIn: 'root' })
export class ProviderRegistryService {
  private readonly injector = inject(Injector);
  private readonly providers: Partial<Record<VendorKey, Observable<Provider>>> = {};

  /** There is one instance of each provider. Once it is there, it is answered at once. */
  get<K extends VendorKey>(key: K): Observable<VendorProviders[K]> {
    const provider = (this.providers[key] ??= defer(vendors[key]).pipe(
      map((type) => this.injector.get(type)),
      shareReplay(1),
    ));
    return provider as Observable<VendorProviders[K]>;
  }
}
