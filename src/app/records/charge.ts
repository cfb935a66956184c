import { BasketPayment } from './basket-payment';
import { PaymentMethodType } from './payment-method-type';
import { PinPadSaleResult } from './pin-pad-sale-result';

/** A way to pay that is ready to be charged. */
export interface Charge {
  paymentType: PaymentMethodType;
  /** A card or wallet that the ordering vendor charges. */
  paymentMethod?: BasketPayment;
  /** The token of a card that the payment processor itself charges. */
  token?: string;
  /** The digits by which that card is told from another one, since each attempt makes a new token. */
  cardLastFour?: string;
  /** A payment that a kiosk's card reader has taken. */
  sale?: PinPadSaleResult;
}

export function toCharge(paymentMethod: BasketPayment): Charge {
  return { paymentType: PaymentMethodType.creditCardToken, paymentMethod };
}
