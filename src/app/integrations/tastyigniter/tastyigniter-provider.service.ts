import { Injectable } from '@angular/core';
import { Operation, VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class TastyIgniterProviderService extends VendorProvider<Operation> {
  readonly key = 'tastyigniter';
  override readonly chargesOptionsOnce = true;
}
