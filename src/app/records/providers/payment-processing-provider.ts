import { Type } from '@angular/core';
import { Observable } from 'rxjs';
import { Charge } from '../charge';
import { Order } from '../order';
import { PaymentResponse } from '../payment-response';
import { Provider } from './provider-keys';

/** A typed card in the form that payment processors need. */
export interface PaymentCard {
  ccNumber: string | null;
  cardExp: string | null;
  cardholderName: string;
  ccv: string | null;
  zipCode: string;
}

/** Fields for a new card that belong to the processor, so that the card's number never reaches the app. */
export interface CardField {
  /**
   * Turns the typed card into a token. Each attempt to pay needs a new one. If the card isn't valid, it fails
   * with a message for the guest.
   */
  prepare(): Promise<Charge>;
}

/**
 * Reads new cards, and authorizes payments if the ordering vendor doesn't do so itself. Null means that there
 * is nothing to do.
 */
export interface PaymentProcessingProvider extends Provider {
  /** The processor's name in the CMS. */
  readonly integrationCMSName: string;
  /** Members can save a new card together with the order. */
  readonly keepsCards: boolean;
  /** The field needs a page that provides `CardPage`. If null, the app's own form is shown. */
  chooseCardField(order: Order): Type<CardField> | null;
  /** Gets a wallet or another way to pay ready. Only the processor knows what the arguments mean. */
  initializePaymentInterfaces(type: unknown, walletConfig: unknown, callback: unknown): Observable<unknown>;
  /** Fails if the card is declined. `token` stands for the card. */
  submitPaymentNewCard(
    order: Order,
    count: number,
    card: PaymentCard,
    token: string,
  ): Observable<PaymentResponse | null>;
}
