import { Injector, Signal, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { EMPTY, Observable, of, switchMap, tap } from 'rxjs';
import { Domain, Domains, VendorFacts } from './vendor';
import { VendorTable } from './vendor-table';

/** Hands out the provider that the brand's vendor setup names for a domain, such as orders or locations. */
export abstract class ProviderSelector<D extends Domain> {
  private readonly store = inject(AppStore);
  private readonly injector = inject(Injector);
  protected readonly vendors = inject(VendorTable);
  private currentService: Domains[D] | null = null;
  private hasWarned = false;

  /** The facts about this vendor that are known before its code is there. */
  readonly facts: Signal<VendorFacts>;

  constructor(private readonly domain: D) {
    this.facts = this.store.selectSignal(({ app }) => this.vendors.factsOf(app.vendorSetup?.[domain]));
  }

  /**
   * Waits for the vendor setup. Answers null if the brand has switched the domain off. The choice holds for
   * the whole visit.
   */
  getService(): Observable<Domains[D] | null> {
    if (this.currentService) return of(this.currentService);

    return this.store
      .whenSet(({ app }) => app.vendorSetup)
      .pipe(
        switchMap((setup) => this.choose(setup[this.domain])),
        tap((service) => (this.currentService = service)),
      );
  }

  /** Asks the provider. Completes without an answer if the brand has switched the domain off. */
  ask<T>(request: (provider: Domains[D]) => Observable<T>): Observable<T> {
    return this.getService().pipe(switchMap((provider) => (provider ? request(provider) : EMPTY)));
  }

  protected choose(name: string | null): Observable<Domains[D] | null> {
    const vendor = this.vendors.find(name);
    if (vendor?.serves(this.domain)) return this.injector.get(vendor.provider);

    if (name && name !== 'none' && !this.hasWarned) {
      this.hasWarned = true;
      console.warn(`The vendor setup has "${name}" as ${this.domain}, which it can’t be.`);
    }
    return of(null);
  }
}
