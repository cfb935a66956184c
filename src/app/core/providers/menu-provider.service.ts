/*
 * Lets `ProviderSelector` choose the provider for `menu_provider`; adds nothing else.
 */
import { Injectable } from '@angular/core';
import { ProviderSelector } from './provider-selector';

@Injectable({ providedIn: 'root' })
export class MenuProviderService extends ProviderSelector<'menu_provider'> {
  constructor() {
    super('menu_provider');
  }
}
