import { Injectable } from '@angular/core';
import { Operation, VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class PunchhOloProviderService extends VendorProvider<
  Exclude<Operation, 'hasOrderingAccounts' | 'hasRedemptionCodes'>
> {
  readonly key = 'punchh-olo';
  readonly hasOrderingAccounts = true;
  readonly hasRedemptionCodes = true;
}
