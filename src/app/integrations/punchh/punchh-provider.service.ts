import { Injectable } from '@angular/core';
import { Operation, VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class PunchhProviderService extends VendorProvider<Operation> {
  readonly key = 'punchh';
}
