import { Injectable } from '@angular/core';
import { VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class TastyIgniterProviderService extends VendorProvider {
  readonly key = 'tastyigniter';
}
