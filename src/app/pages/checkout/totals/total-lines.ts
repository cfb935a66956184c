import { AmountRow } from '@app/core/ui/amount-rows.component';
import { Order } from '@app/records/order';
import { CoveredPart } from '../payment/covered-parts';

/** The amounts that make up the price, and the parts that are already paid. Discounts are negative. */
export function totalLines(order: Order, parts: CoveredPart[]): AmountRow[] {
  const { deliveryFee, donationsTotal } = order;
  const couponCents = couponCentsOf(order);
  const line = (label: string, cents: number) => ({ label, cents });
  return [
    line('Subtotal', order.subTotalCents),
    ...(order.taxCents >= 0 ? [line('Estimated Tax', order.taxCents)] : []),
    ...(deliveryFee ? [line(deliveryFee.description, deliveryFee.feeCents)] : []),
    ...order.fees
      .filter(({ feeCents }) => feeCents > 0)
      .map(({ description, feeCents }) => line(description, feeCents)),
    ...(order.tipCents > 0 ? [line('Tip Amount', order.tipCents)] : []),
    ...(couponCents > 0 ? [line('Coupon', -couponCents)] : []),
    ...(donationsTotal > 0 ? [line('Donation', donationsTotal * 100)] : []),
    ...parts.map(({ giftCard, cents }) =>
      line(giftCard ? `Gift Card *${giftCard.cardNumber.slice(-4)}` : 'Loyalty Balance', -cents),
    ),
  ];
}

/** Vendors tell all discounts as one sum. The rewards are listed separately, so their part is taken out. */
function couponCentsOf({ appliedCouponCode, appliedCouponCents, appliedRewards }: Order): number {
  const rewardCents = appliedRewards.reduce((sum, { discountCents }) => sum + (discountCents ?? 0), 0);
  return appliedCouponCode ? appliedCouponCents - rewardCents : 0;
}
