import { Injectable } from '@angular/core';
import { MessagingProvider } from '@app/integrations/records/providers/messaging-provider';
import { ProviderSelector } from './provider-selector';

@Injectable({ providedIn: 'root' })
export class MessagingService extends ProviderSelector<MessagingProvider> {
  constructor() {
    super('messaging_provider', ['paytronix', 'onesignal']);
  }
}
