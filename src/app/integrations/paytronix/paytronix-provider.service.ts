import { Injectable } from '@angular/core';
import { VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class PaytronixProviderService extends VendorProvider {
  readonly key = 'paytronix';
}
