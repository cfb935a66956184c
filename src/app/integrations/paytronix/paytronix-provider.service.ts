import { Injectable } from '@angular/core';
import { of, throwError } from 'rxjs';
import { Operation, VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class PaytronixProviderService extends VendorProvider<
  Exclude<Operation, 'registerApp' | 'getOloSSOToken' | 'usesLinkedAccount'>
> {
  readonly key = 'paytronix';
  readonly usesLinkedAccount = true;

  readonly registerApp = () => of(false);
  readonly getOloSSOToken = () => throwError(() => new Error('Method not implemented.'));
}
