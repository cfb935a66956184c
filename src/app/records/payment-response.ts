/** The payment processor's answer to a card payment, which is authorized or declined. */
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
