import { Injectable, inject } from '@angular/core';
import { GiftCardPurchaseProvider } from '@app/integrations/records/providers/gift-card-purchase-provider';
import { AppStore } from '@app/store/catalogue/app-store';
import { Observable, switchMap } from 'rxjs';
import { ProviderRegistryService } from './provider-registry.service';

/** Only Paytronix sells gift cards, whatever the vendor setup names. */
@Injectable({ providedIn: 'root' })
export class GiftCardPurchaseService {
  private readonly store = inject(AppStore);
  private readonly registry = inject(ProviderRegistryService);

  getService(): Observable<GiftCardPurchaseProvider> {
    return this.store
      .whenSet(({ app }) => app.vendorSetup)
      .pipe(switchMap(() => this.registry.get('paytronix')));
  }
}
