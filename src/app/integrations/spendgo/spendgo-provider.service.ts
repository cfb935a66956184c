import { Injectable } from '@angular/core';
import { Operation, VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class SpendgoProviderService extends VendorProvider<Operation> {
  readonly key = 'spendgo';
}
