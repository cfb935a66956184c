/*
 * Sends card payments to Datacap. Both calls take cents, have `toBody` turn them into dollar texts
 * and post the result through `DatacapHttpService`. They differ in whether `Amount` already
 * includes the tip.
 */
import { Injectable, inject } from '@angular/core';
import { toDollars } from '@app/core/utility/to-dollars';
import { Observable } from 'rxjs';
import { DatacapHttpService } from './datacap-http.service';
import { DatacapCreditAnswer, DatacapCreditBody } from './datacap-records';

/** Datacap's endpoints for cards. */
@Injectable({ providedIn: 'root' })
export class DatacapAPIService {
  private readonly http = inject(DatacapHttpService);

  /** Reserves the amount on the card. The tip is added to it. */
  creditCardPreAuth(
    token: string,
    subTotalCents: number,
    tipCents = 0,
    taxCents = 0,
  ): Observable<DatacapCreditAnswer> {
    // For a subtotal of 1000, a tip of 200 and a tax of 80, `Amount` is "10.80" and `Tip` "2.00".
    const body = toBody(token, subTotalCents + taxCents, tipCents, taxCents);
    return this.http.post('/payapi/credit/preauth', body);
  }

  /** Charges the amount, which includes the tip. */
  creditCardSale(
    token: string,
    subTotalCents: number,
    tipCents = 0,
    taxCents = 0,
  ): Observable<DatacapCreditAnswer> {
    // The same figures give an `Amount` of "12.80" here; `Tip` and `Tax` only state parts of it.
    const body = toBody(token, subTotalCents + tipCents + taxCents, tipCents, taxCents);
    return this.http.post('/payapi/credit/sale', body);
  }
}

function toBody(token: string, amount: number, tip: number, tax: number): DatacapCreditBody {
  return { Token: token, Amount: toDollars(amount), Tip: toDollars(tip), Tax: toDollars(tax) };
}
