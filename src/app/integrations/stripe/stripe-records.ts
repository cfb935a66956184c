/** Holds the client secret of a payment intent, or a connection token. */
export interface StripeSecret {
  secret: string;
}

export interface StripePayment {
  id: string;
  description: string;
}
