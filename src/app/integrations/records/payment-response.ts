/** A card payment as the payment processor authorized or declined it. */
export interface PaymentResponse {
  status: string;
  message: string;
  /** The masked card number. */
  account: string;
  expiration: string;
  cardBrand: string;
  authCode: string;
  /** In dollars, like `tipAmount`. */
  authAmount: number;
  tipAmount: number;
  refNo: string;
  token: string;
}
