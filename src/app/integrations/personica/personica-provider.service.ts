import { Injectable } from '@angular/core';
import { Operation, VendorProvider } from '../vendor-provider';

@Injectable({ providedIn: 'root' })
export class PersonicaProviderService extends VendorProvider<Exclude<Operation, 'redeemsWithCoupons'>> {
  readonly key = 'personica';
  readonly redeemsWithCoupons = true;
}
