import { Observable } from 'rxjs';
import { KioskConfig } from '../cms/kiosk-config';
import { PinPadSaleResult } from '../pin-pad-sale-result';
import { Provider } from './provider-keys';

/** A kiosk's card reader. Nothing is sent to it until the caller subscribes. */
export interface PinPadProvider extends Provider {
  /** Payments go back without the reader, which may serve another guest meanwhile. */
  readonly refundsWithoutReader?: boolean;

  connectToReader(): Observable<unknown>;
  /** `beforeCharge` hears the payment's number once a card was read, where it is known by then. */
  processSale(totalCents: number, beforeCharge?: (paymentID: string) => void): Observable<PinPadSaleResult>;
  cancelTransaction(): Observable<unknown>;
  /** Returns the pad to idle. */
  resetPinPad(): Observable<unknown>;
  /** Binds the integration to the configured device. */
  setupKioskConfig(config: KioskConfig, notify?: boolean): Observable<unknown>;
  /** Shows the basket on the pad's screen. */
  displayCart(cart: PinPadCart): Observable<unknown>;
  /** Answers nothing where the reader can't do it. */
  refundTransaction(paymentID: string, cents: number): Observable<unknown>;
}

/** Amounts are cents. */
export interface PinPadCart {
  items: { description: string; quantity: number; amount: number }[];
  tax: number;
  total: number;
}
