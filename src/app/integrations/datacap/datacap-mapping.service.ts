import { Injectable } from '@angular/core';
import { PaymentResponse } from '@app/records/payment-response';
import { DatacapCreditAnswer } from './datacap-records';

@Injectable({ providedIn: 'root' })
export class DatacapMappingService {
  creditResponseToPaymentResponse(answer: DatacapCreditAnswer): PaymentResponse {
    return {
      status: answer.Status,
      message: answer.Message,
      account: answer.Account,
      expiration: answer.Expiration,
      cardBrand: answer.Brand,
      authCode: answer.AuthCode,
      authAmount: Number(answer.Authorized),
      refNo: answer.RefNo,
      token: answer.Token,
      tipAmount: Number(answer.Tip),
    };
  }
}
