import { Injectable } from '@angular/core';
import { Operation, VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class NovadineProviderService extends VendorProvider<Exclude<Operation, 'hasOrderingAccounts'>> {
  readonly key = 'novadine';
  readonly hasOrderingAccounts = true;
}
