import { Injectable } from '@angular/core';
import { ProviderSelector } from './provider-selector';

/** Who tells the restaurant that the guest is on the way. */
@Injectable({ providedIn: 'root' })
export class CustomerTrackingService extends ProviderSelector<'customer_tracking_provider'> {
  constructor() {
    super('customer_tracking_provider');
  }
}
