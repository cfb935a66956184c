import { Injectable } from '@angular/core';
import { PaymentProcessingProvider } from '@app/integrations/records/providers/payment-processing-provider';
import { of } from 'rxjs';

/** Olo Pay's tokens go to the ordering vendor with the order, so there is nothing to authorize before. */
@Injectable({ providedIn: 'root' })
export class OloPayPaymentService implements PaymentProcessingProvider {
  readonly key = 'olo-pay';
  readonly integrationCMSName = 'olo-pay';

  initializePaymentInterfaces = () => of(null);
  submitPaymentNewCard = () => of(null);
}
