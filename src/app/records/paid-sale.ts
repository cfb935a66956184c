import { PinPadSaleResult } from './pin-pad-sale-result';

/** A payment for a basket at a kiosk. */
export interface PaidSale extends PinPadSaleResult {
  basketID: string;
  totalCents: number;
  /**
   * "charging": the card reader hasn't confirmed the payment yet. "placing": the order has been sent, and the
   * restaurant may have it.
   */
  stage: 'charging' | 'paid' | 'placing';
}
