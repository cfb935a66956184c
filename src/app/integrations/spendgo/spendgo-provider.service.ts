import { Injectable } from '@angular/core';
import { VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class SpendgoProviderService extends VendorProvider {
  readonly key = 'spendgo';
}
