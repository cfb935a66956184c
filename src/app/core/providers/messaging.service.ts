/*
 * Binds `ProviderSelector` to `messaging_provider`, which decides whose provider is handed out.
 */
import { Injectable } from '@angular/core';
import { ProviderSelector } from './provider-selector';

@Injectable({ providedIn: 'root' })
export class MessagingService extends ProviderSelector<'messaging_provider'> {
  constructor() {
    super('messaging_provider');
  }
}
