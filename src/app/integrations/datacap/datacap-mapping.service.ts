import { Injectable } from '@angular/core';
import { Order } from '@app/records/order';
import { PaymentResponse } from '@app/records/payment-response';
import { DatacapCreditAnswer } from './datacap-records';

@Injectable({ providedIn: 'root' })
export class DatacapMappingService {
  /** Amounts that the answer leaves out are those of the order. */
  creditResponseToPaymentResponse(
    answer: DatacapCreditAnswer,
    { subTotalCents, taxCents, tipCents }: Order,
  ): PaymentResponse {
    return {
      status: answer.Status,
      message: answer.Message,
      account: answer.Account ?? '',
      expiration: answer.Expiration ?? '',
      cardBrand: answer.Brand ?? '',
      authCode: answer.AuthCode,
      authAmount: Number(answer.Authorized ?? (subTotalCents + taxCents + tipCents) / 100),
      refNo: answer.RefNo,
      token: answer.Token,
      tipAmount: Number(answer.Tip ?? tipCents / 100),
    };
  }
}
