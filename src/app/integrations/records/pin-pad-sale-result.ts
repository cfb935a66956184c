/** A payment taken on a pin pad. */
export interface PinPadSaleResult {
  /** The payment's reference. */
  id: string;
  /** A short label of the payment. */
  description: string;
}
