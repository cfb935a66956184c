import { Injectable } from '@angular/core';
import { ProviderSelector } from './provider-selector';

/** Hands out the processor that authorizes card payments if the ordering vendor doesn't do so itself. */
@Injectable({ providedIn: 'root' })
export class PaymentService extends ProviderSelector<'payment_processing_provider'> {
  constructor() {
    super('payment_processing_provider');
  }
}
