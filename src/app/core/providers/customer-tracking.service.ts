import { Injectable } from '@angular/core';
import { ProviderSelector } from './provider-selector';

/** Hands out the provider that tells the restaurant when the guest is on the way. */
@Injectable({ providedIn: 'root' })
export class CustomerTrackingService extends ProviderSelector<'customer_tracking_provider'> {
  constructor() {
    super('customer_tracking_provider');
  }
}
