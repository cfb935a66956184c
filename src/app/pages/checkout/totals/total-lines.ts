import { Order } from '@app/integrations/records/order';
import { AmountRow } from '@app/pages/cart/totals/amount-rows.component';
import { CoveredPart } from '../payment/covered-parts';

/** What the order is made of, and what is paid of it already. What takes something off is negative. */
export function totalLines(order: Order, parts: CoveredPart[]): AmountRow[] {
  const { deliveryFee, appliedCouponCode, appliedCouponCents, donationsTotal } = order;
  const line = (label: string, cents: number) => ({ label, cents });
  return [
    line('Subtotal', order.subTotalCents),
    ...(order.taxCents >= 0 ? [line('Estimated Tax', order.taxCents)] : []),
    ...(deliveryFee ? [line(deliveryFee.description, deliveryFee.feeCents)] : []),
    ...order.fees
      .filter(({ feeCents }) => feeCents > 0)
      .map(({ description, feeCents }) => line(description, feeCents)),
    ...(order.tipCents > 0 ? [line('Tip Amount', order.tipCents)] : []),
    ...(appliedCouponCode && appliedCouponCents ? [line('Coupon', -appliedCouponCents)] : []),
    ...(donationsTotal > 0 ? [line('Donation', donationsTotal * 100)] : []),
    ...parts.map(({ giftCard, cents }) =>
      line(giftCard ? `Gift Card *${giftCard.cardNumber.slice(-4)}` : 'Loyalty Balance', -cents),
    ),
  ];
}
