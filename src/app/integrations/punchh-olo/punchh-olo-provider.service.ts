import { Injectable } from '@angular/core';
import { VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class PunchhOloProviderService extends VendorProvider {
  readonly key = 'punchh-olo';
}
