import { Order } from '@app/records/order';

/** What an order has if its vendor tells nothing about it. */
export const plainOrder = {
  deliveryAddress: null,
  specialInstructions: null,
  arrivalstatus: null,
  appliedCouponCents: 0,
  appliedCouponCode: null,
  appliedRewards: [],
  fees: [],
  deliveryFee: null,
  donationType: [],
  donationsTotal: 0,
  customFields: null,
  requiresFullBillingAddress: false,
} satisfies Partial<Order>;
