/*
 * Judges Datacap's answer to a card reservation and turns it into the app's own payment record.
 * Both tasks get the amount from authorizedDollars, so the sum that decides on approval is also
 * the one that is reported. Amounts that the answer lacks come from the order.
 */
import { Injectable } from '@angular/core';
import { Order } from '@app/records/order';
import { PaymentResponse } from '@app/records/payment-response';
import { DatacapCreditAnswer } from './datacap-records';

@Injectable({ providedIn: 'root' })
export class DatacapMappingService {
  /** Datacap has several words for an approved card, so the amount and the bank's code decide. */
  isApproved(answer: DatacapCreditAnswer, order: Order): boolean {
    const isRefused = /^(declined|error)$/i.test(answer.Status);
    // With an AuthCode, '0.00' becomes 0 and is refused, while a missing amount for an order of
    // 2465 cents counts as 24.65.
    return !isRefused && !!answer.AuthCode && authorizedDollars(answer, order) !== 0;
  }

  creditResponseToPaymentResponse(answer: DatacapCreditAnswer, order: Order): PaymentResponse {
    return {
      status: answer.Status,
      message: answer.Message,
      account: answer.Account ?? '',
      expiration: answer.Expiration ?? '',
      cardBrand: answer.Brand ?? '',
      authCode: answer.AuthCode,
      authAmount: authorizedDollars(answer, order),
      refNo: answer.RefNo,
      token: answer.Token,
      tipAmount: dollarsOr(answer.Tip, order.tipCents),
    };
  }
}

function authorizedDollars(
  { Authorized }: DatacapCreditAnswer,
  { subTotalCents, taxCents, tipCents }: Order,
): number {
  return dollarsOr(Authorized, subTotalCents + taxCents + tipCents);
}

/** Amounts that the answer leaves out are those of the order. */
function dollarsOr(text: string | null | undefined, cents: number): number {
  // Number('') is 0, so an empty text has to be caught first, or isApproved would refuse a card
  // whose answer leaves the amount empty.
  return text == null || text === '' ? cents / 100 : Number(text);
}
