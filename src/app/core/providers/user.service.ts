import { Injectable } from '@angular/core';
import { UserProvider } from '@app/integrations/records/providers/user-provider';
import { ProviderSelector } from './provider-selector';

@Injectable({ providedIn: 'root' })
export class UserService extends ProviderSelector<UserProvider> {
  constructor() {
    super('user_provider', [
      'novadine',
      'olo',
      'punchh-olo',
      'itwercs',
      'tastyigniter',
      'paytronix',
      'punchh',
      'personica',
      'spendgo',
    ]);
  }
}
