import { Injectable } from '@angular/core';
import { OrderProvider } from '@app/integrations/records/providers/order-provider';
import { ProviderSelector } from './provider-selector';

@Injectable({ providedIn: 'root' })
export class OrderHistoryService extends ProviderSelector<OrderProvider> {
  constructor() {
    super('order_history_provider', ['novadine', 'olo', 'punchh-olo', 'itwercs']);
  }
}
