import { Injectable } from '@angular/core';
import { Operation, VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class ItwercsProviderService extends VendorProvider<Operation> {
  readonly key = 'itwercs';
  override readonly chargesOptionsOnce = true;
}
