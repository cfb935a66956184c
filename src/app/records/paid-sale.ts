import { PinPadSaleResult } from './pin-pad-sale-result';

/** A payment for a basket at a kiosk. */
export interface PaidSale extends PinPadSaleResult {
  basketID: string;
  totalCents: number;
  /**
   * "charging": the card reader hasn't confirmed the payment yet. "placing": the order has been sent, and the
   * restaurant may have it. "unconfirmed": the same, and its answer may still be on the way.
   */
  stage: 'charging' | 'paid' | 'placing' | 'unconfirmed';
  /** The time in milliseconds since which it has to be given back. */
  owedSince?: number;
}
