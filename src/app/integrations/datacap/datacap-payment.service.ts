import { Injectable, inject } from '@angular/core';
import { Order } from '@app/integrations/records/order';
import { PaymentResponse } from '@app/integrations/records/payment-response';
import { ProviderError } from '@app/integrations/records/provider-error';
import {
  PaymentCard,
  PaymentProcessingProvider,
} from '@app/integrations/records/providers/payment-processing-provider';
import { Observable, map, of } from 'rxjs';
import { DatacapAPIService } from './datacap-api.service';
import { DatacapFormComponent } from './datacap-form.component';
import { DatacapMappingService } from './datacap-mapping.service';

/** Holds the price of an order on the card that Datacap's script has turned into a token. */
@Injectable({ providedIn: 'root' })
export class DatacapPaymentService implements PaymentProcessingProvider {
  readonly key = 'datacap';
  readonly integrationCMSName = 'datacap';
  readonly keepsCards = false;
  private readonly api = inject(DatacapAPIService);
  private readonly mapping = inject(DatacapMappingService);

  chooseCardField = () => DatacapFormComponent;
  initializePaymentInterfaces = () => of(null);

  submitPaymentNewCard(
    { subTotalCents, tipCents, taxCents }: Order,
    _count: number,
    _card: PaymentCard,
    token: string,
  ): Observable<PaymentResponse> {
    return this.api.creditCardPreAuth(token, subTotalCents, tipCents, taxCents).pipe(
      map((answer) => {
        // A declined card is no failure to Datacap.
        if (answer.Status !== 'Approved') {
          throw new ProviderError('Your card was declined. Please check it, or pay in another way.');
        }
        return this.mapping.creditResponseToPaymentResponse(answer);
      }),
    );
  }
}
