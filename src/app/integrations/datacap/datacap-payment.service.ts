/*
 * Sends a card's token with the order's amounts to Datacap and lets only an approved answer
 * through. New and saved cards both pass submitPaymentSavedCard, where the mapping service judges
 * the answer; a new card's answer is then also turned into a PaymentResponse. A refusal reaches
 * the subscriber as a ProviderError.
 */
import { Injectable, inject } from '@angular/core';
import { Order } from '@app/records/order';
import { PaymentResponse } from '@app/records/payment-response';
import { ProviderError } from '@app/records/provider-error';
import { PaymentCard, PaymentProcessingProvider } from '@app/records/providers/payment-processing-provider';
import { Observable, map, of, tap } from 'rxjs';
import { DatacapAPIService } from './datacap-api.service';
import { DatacapFormComponent } from './datacap-form.component';
import { DatacapMappingService } from './datacap-mapping.service';
import { DatacapCreditAnswer } from './datacap-records';

/** Reserves the price of an order on a card, which Datacap's script has turned into a token. */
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
    order: Order,
    _count: number,
    _card: PaymentCard,
    token: string,
  ): Observable<PaymentResponse> {
    // The check comes first, so a declined answer never gets to the mapping, and the caller
    // receives the error instead of a response.
    return this.submitPaymentSavedCard(order, token).pipe(
      map((answer) => this.mapping.creditResponseToPaymentResponse(answer, order)),
    );
  }

  /** A saved card also has a token. */
  submitPaymentSavedCard(order: Order, token: string): Observable<DatacapCreditAnswer> {
    const { subTotalCents, tipCents, taxCents } = order;
    // The three amounts are plain numbers in cents, so swapping two of them, say tip and tax,
    // would still compile.
    return this.api.creditCardPreAuth(token, subTotalCents, tipCents, taxCents).pipe(
      tap((answer) => {
        // Datacap answers a declined card with a status of success.
        if (this.mapping.isApproved(answer, order)) return;
        throw new ProviderError('Your card was declined. Please check it, or pay in another way.');
      }),
    );
  }
}
