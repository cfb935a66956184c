import { Observable } from 'rxjs';
import { Order } from '../order';
import { PaymentResponse } from '../payment-response';
import { Provider } from './provider-keys';

/** A typed card as payment processors take it. */
export interface PaymentCard {
  ccNumber: string | null;
  cardExp: string | null;
  cardholderName: string;
  ccv: string | null;
  zipCode: string;
}

/** Authorizes card payments for ordering vendors that don't do so themselves. Null: nothing to do. */
export interface PaymentProcessingProvider extends Provider {
  /** The processor's name in the content management system. */
  readonly integrationCMSName: string;
  /** Gets a wallet or another way to pay ready; the processor knows what the arguments mean. */
  initializePaymentInterfaces(type: unknown, walletConfig: unknown, callback: unknown): Observable<unknown>;
  /** Fails when the card is declined. `token` stands for the card. */
  submitPaymentNewCard(
    order: Order,
    count: number,
    card: PaymentCard,
    token: string,
  ): Observable<PaymentResponse | null>;
}
