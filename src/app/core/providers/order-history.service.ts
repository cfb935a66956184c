/*
 * Hands out the provider for `order_history_provider`, a choice separate from that for
 * `order_provider`.
 */
import { Injectable } from '@angular/core';
import { ProviderSelector } from './provider-selector';

@Injectable({ providedIn: 'root' })
export class OrderHistoryService extends ProviderSelector<'order_history_provider'> {
  constructor() {
    super('order_history_provider');
  }
}
