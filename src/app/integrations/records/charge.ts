import { BasketPayment } from './basket-payment';
import { PaymentMethodType } from './payment-method-type';
import { PinPadSaleResult } from './pin-pad-sale-result';

/** A way to pay that is ready to be charged. */
export interface Charge {
  paymentType: PaymentMethodType;
  /** A card or wallet that the ordering vendor charges by its token. */
  paymentMethod?: BasketPayment;
  /** Stands for a card that the payment processor charges itself. */
  token?: string;
  /** Paid at a kiosk. */
  sale?: PinPadSaleResult;
}

export function toCharge(paymentMethod: BasketPayment): Charge {
  return { paymentType: PaymentMethodType.creditCardToken, paymentMethod };
}
