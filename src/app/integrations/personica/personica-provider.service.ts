import { Injectable } from '@angular/core';
import { VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class PersonicaProviderService extends VendorProvider {
  readonly key = 'personica';
}
