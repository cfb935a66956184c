import { Type } from '@angular/core';
import { Observable } from 'rxjs';
import { Charge } from '../charge';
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

/** Takes new cards in fields of its own, so that their numbers never reach the app. */
export interface CardField {
  /** Makes a token of what is typed; each attempt to pay takes a new one. Fails with what the guest has to mend. */
  prepare(): Promise<Charge>;
}

/**
 * Reads new cards, and authorizes their payments for ordering vendors that don't do so themselves. Null: nothing to do.
 */
export interface PaymentProcessingProvider extends Provider {
  /** The processor's name in the content management system. */
  readonly integrationCMSName: string;
  /** Members can have a new card saved with the order. */
  readonly keepsCards: boolean;
  /** Draws itself where `CardPage` is provided. Null: the app's own form takes the card. */
  chooseCardField(order: Order): Type<CardField> | null;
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
