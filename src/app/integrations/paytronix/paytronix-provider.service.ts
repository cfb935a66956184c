import { Injectable } from '@angular/core';
import { of, throwError } from 'rxjs';
import { Operation, VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class PaytronixProviderService extends VendorProvider<Exclude<Operation, 'registerApp'>> {
  readonly key = 'paytronix';

  readonly registerApp = () => of(false);
  readonly getAuthToken = () => of(null);
  readonly getOloSSOToken = () => throwError(() => new Error('Method not implemented.'));
}
