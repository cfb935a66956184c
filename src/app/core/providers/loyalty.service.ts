import { Injectable } from '@angular/core';
import { LoyaltyProvider } from '@app/integrations/records/providers/loyalty-provider';
import { ProviderSelector } from './provider-selector';

@Injectable({ providedIn: 'root' })
export class LoyaltyService extends ProviderSelector<LoyaltyProvider> {
  constructor() {
    super('loyalty_provider', ['punchh-olo', 'paytronix', 'personica', 'spendgo', 'novadine']);
  }
}
