/*
 * Hands out the provider that `ProviderSelector` chooses for `loyalty_provider`.
 */
import { Injectable } from '@angular/core';
import { ProviderSelector } from './provider-selector';

@Injectable({ providedIn: 'root' })
export class LoyaltyService extends ProviderSelector<'loyalty_provider'> {
  constructor() {
    super('loyalty_provider');
  }
}
