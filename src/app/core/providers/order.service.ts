/*
 * Hands out the provider that `ProviderSelector` chooses for `order_provider`.
 */
import { Injectable } from '@angular/core';
import { ProviderSelector } from './provider-selector';

@Injectable({ providedIn: 'root' })
export class OrderService extends ProviderSelector<'order_provider'> {
  constructor() {
    super('order_provider');
  }
}
