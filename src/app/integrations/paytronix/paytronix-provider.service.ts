import { Injectable } from '@angular/core';
import { of } from 'rxjs';
import { VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class PaytronixProviderService extends VendorProvider {
  readonly key = 'paytronix';

  readonly registerApp = () => of(false);
}
