import { GiftCardOrder } from '@app/integrations/records/gift-card-order';

/** What the guest pays. The order's own total is only the value of its cards. */
export function cartTotal(order: GiftCardOrder | null | undefined, surcharge = 0): number {
  return (order?.total ?? 0) + surcharge + (order?.shippingInfo?.shippingPrice || 0);
}
