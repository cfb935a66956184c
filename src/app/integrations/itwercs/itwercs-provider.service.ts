import { Injectable } from '@angular/core';
import { VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class ItwercsProviderService extends VendorProvider {
  readonly key = 'itwercs';
}
