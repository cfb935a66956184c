/*
 * Turns an order into labelled rows in cents, in the order in which they are displayed.
 */
import { AmountRow } from '@app/core/ui/amount-rows.component';
import { Order } from '@app/records/order';

/** The amounts that make up the total. */
export function amountsOf(order: Order | null): AmountRow[] {
  // Without an order, these defaults leave two rows, the subtotal and the tax, both 0.
  const { subTotalCents = 0, taxCents = 0, tipCents = 0, fees = [], appliedCouponCents = 0 } = order ?? {};
  const deliveryCents = order?.deliveryFee?.feeCents ?? 0;
  const donationsTotal = order?.donationsTotal ?? 0;
  // Optional rows are spread from an empty array when they don't apply. Donations come in whole
  // units, so 1 becomes 100 cents, and a coupon of 250 becomes -250.
  return [
    { label: 'Subtotal', cents: subTotalCents },
    { label: 'Estimated Tax', cents: taxCents },
    ...(tipCents ? [{ label: 'Tip', cents: tipCents }] : []),
    ...fees.map(({ description, feeCents }) => ({ label: description, cents: feeCents })),
    ...(deliveryCents > 0 ? [{ label: 'Delivery Fee', cents: deliveryCents }] : []),
    ...(donationsTotal > 0 ? [{ label: 'Donation', cents: donationsTotal * 100 }] : []),
    ...(appliedCouponCents ? [{ label: 'Discount', cents: -appliedCouponCents }] : []),
  ];
}
