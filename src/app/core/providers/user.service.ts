import { Injectable } from '@angular/core';
import { ProviderSelector } from './provider-selector';

@Injectable({ providedIn: 'root' })
export class UserService extends ProviderSelector<'user_provider'> {
  constructor() {
    super('user_provider');
  }
}
