/** A payment that a pin pad has taken. */
export interface PinPadSaleResult {
  /** The payment's reference. */
  id: string;
  /** A short label of the payment. */
  description: string;
}
