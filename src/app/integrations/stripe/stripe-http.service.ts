/*
 * Gives the requests of `VendorHttpService` the vendor name `stripe`.
 */
import { Injectable } from '@angular/core';
import { VendorHttpService } from '../vendor-http.service';

@Injectable({ providedIn: 'root' })
export class StripeHttpService extends VendorHttpService {
  protected readonly vendorName = 'stripe';
}
