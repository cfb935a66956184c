import { Injectable } from '@angular/core';
import { VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class PunchhProviderService extends VendorProvider {
  readonly key = 'punchh';
}
