import { Injectable } from '@angular/core';
import { OrderProvider } from '@app/integrations/records/providers/order-provider';
import { ProviderSelector } from './provider-selector';

@Injectable({ providedIn: 'root' })
export class LocationService extends ProviderSelector<OrderProvider> {
  constructor() {
    super('location_provider', ['novadine', 'olo', 'punchh-olo', 'itwercs', 'tastyigniter']);
  }
}
