import { Observable } from 'rxjs';
import { KioskConfig } from '../cms/kiosk-config';
import { PinPadSaleResult } from '../pin-pad-sale-result';
import { Provider } from './provider-keys';

/** A kiosk's card reader. An operation starts only when somebody subscribes. */
export interface PinPadProvider extends Provider {
  /** Refunds don't need the reader, which may be serving another guest. */
  readonly refundsWithoutReader?: boolean;

  connectToReader(): Observable<unknown>;
  /** `beforeCharge` gets the payment's id when the card has been read, if the id is known by then. */
  processSale(totalCents: number, beforeCharge?: (paymentID: string) => void): Observable<PinPadSaleResult>;
  cancelTransaction(): Observable<unknown>;
  /** Returns the pad to idle. */
  resetPinPad(): Observable<unknown>;
  /** Connects the integration with the configured reader. */
  setupKioskConfig(config: KioskConfig, notify?: boolean): Observable<unknown>;
  /** Shows the basket on the pad's screen. */
  displayCart(cart: PinPadCart): Observable<unknown>;
  /** Completes without an answer if the reader can't give money back. */
  refundTransaction(paymentID: string, cents: number): Observable<unknown>;
}

/** Amounts are in cents. */
export interface PinPadCart {
  items: { description: string; quantity: number; amount: number }[];
  tax: number;
  total: number;
}
