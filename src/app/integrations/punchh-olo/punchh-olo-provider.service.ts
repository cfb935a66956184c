import { Injectable } from '@angular/core';
import { Operation, VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class PunchhOloProviderService extends VendorProvider<Operation> {
  readonly key = 'punchh-olo';
}
