import { Injectable } from '@angular/core';
import { OrderProvider } from '@app/integrations/records/providers/order-provider';
import { ProviderSelector } from './provider-selector';

@Injectable({ providedIn: 'root' })
export class MenuProviderService extends ProviderSelector<OrderProvider> {
  constructor() {
    super('menu_provider', ['novadine', 'olo', 'punchh-olo', 'itwercs', 'tastyigniter']);
  }
}
