import { Injectable } from '@angular/core';
import { CustomerTrackingProvider } from '@app/integrations/records/providers/customer-tracking-provider';
import { ProviderSelector } from './provider-selector';

/** Who tells the restaurant that the guest is on the way. */
@Injectable({ providedIn: 'root' })
export class CustomerTrackingService extends ProviderSelector<CustomerTrackingProvider> {
  constructor() {
    super('customer_tracking_provider', ['flybuy', 'radar']);
  }
}
