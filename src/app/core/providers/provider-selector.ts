import { inject } from '@angular/core';
import { VendorSetup } from '@app/integrations/records/cms/vendor-setup';
import { Provider } from '@app/integrations/records/providers/provider-keys';
import { VendorKey, VendorProviders } from '@app/integrations/records/providers/vendor-providers';
import { AppStore } from '@app/store/catalogue/app-store';
import { EMPTY, Observable, of, switchMap, tap } from 'rxjs';
import { ProviderRegistryService } from './provider-registry.service';

/** The vendors that offer a set of operations. */
type VendorsOf<P> = { [K in VendorKey]: VendorProviders[K] extends P ? K : never }[VendorKey];

/** Hands out the provider that the brand's vendor setup names for one domain. */
export abstract class ProviderSelector<P extends Provider> {
  private readonly store = inject(AppStore);
  private readonly registry = inject(ProviderRegistryService);
  private currentService: P | null = null;

  constructor(
    private readonly domain: keyof VendorSetup,
    private readonly vendors: VendorsOf<P>[],
  ) {}

  /** Waits for the vendor setup; null when the domain is switched off. A choice holds for the whole visit. */
  getService(): Observable<P | null> {
    if (this.currentService) return of(this.currentService);

    return this.store
      .whenSet(({ app }) => app.vendorSetup)
      .pipe(
        switchMap((setup) => this.choose(setup[this.domain])),
        tap((service) => (this.currentService = service)),
      );
  }

  /** What the provider answers; where the domain is switched off, it completes without an answer. */
  ask<T>(request: (provider: P) => Observable<T>): Observable<T> {
    return this.getService().pipe(switchMap((provider) => (provider ? request(provider) : EMPTY)));
  }

  private choose(name: string | null): Observable<P | null> {
    const vendor = this.vendors.find((key) => key === name);
    return vendor ? (this.registry.get(vendor) as Observable<Provider> as Observable<P>) : of(null);
  }
}
