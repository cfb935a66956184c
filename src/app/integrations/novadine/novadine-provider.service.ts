import { Injectable } from '@angular/core';
import { VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class NovadineProviderService extends VendorProvider {
  readonly key = 'novadine';
}
