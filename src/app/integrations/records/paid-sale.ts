import { PinPadSaleResult } from './pin-pad-sale-result';

/** What a kiosk's guest has paid for a basket. */
export interface PaidSale extends PinPadSaleResult {
  basketID: string;
  totalCents: number;
  /** "charging": the card reader has not confirmed it yet. "placing": the restaurant may have the order. */
  stage: 'charging' | 'paid' | 'placing';
}
