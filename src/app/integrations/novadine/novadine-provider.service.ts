import { Injectable } from '@angular/core';
import { Operation, VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class NovadineProviderService extends VendorProvider<Operation> {
  readonly key = 'novadine';
}
