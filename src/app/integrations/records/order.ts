import { CustomField } from './custom-field';
import { DeliveryAddress } from './delivery-address';
import { DonationOffer } from './donation-offer';
import { HandoffType } from './handoff-type';
import { Location } from './location';
import { OrderItem } from './order-item';
import { PaymentMethodType } from './payment-method-type';
import { Reward } from './reward';

/** A basket being filled, or a placed order. */
export interface Order {
  /** The basket's id until the order is placed, then the order's. */
  orderID: string;
  orderReference?: string | null;
  /** The number that guest and restaurant see. */
  customerFacingID?: string | null;
  handoffType: HandoffType;
  location: Location;
  items: OrderItem[];
  deliveryAddress: DeliveryAddress | null;
  tableNumber?: string | null;
  specialInstructions: string | null;

  /** The wanted time, else the earliest; for a placed order the vendor's ready time. */
  orderReadyTimestamp: Date | null;
  earliestReadyTimestamp: Date | null;
  isASAP: boolean | null;

  /** The vendor's words for the state of a placed order; null for baskets. */
  orderStatus: string | null;
  isEditable?: boolean | null;
  /** Waits for the guest to release it to the kitchen. */
  isManualFire?: boolean;
  /** The vendor's word for the guest's arrival. */
  arrivalstatus: string | null;

  subTotalCents: number;
  taxCents: number;
  tipCents: number;
  totalCents: number;
  balanceCents: number | null;
  paidCents: number | null;
  appliedCouponCents: number;
  appliedCouponCode: string | null;
  appliedRewards: Reward[];
  /** All fees but the delivery charge. */
  fees: OrderFee[];
  /** Null for every handoff but delivery and dispatch. */
  deliveryFee: OrderFee | null;
  donationType: DonationOffer[];
  /** In dollars. */
  donationsTotal: number;

  /** Null when the vendor reports none. */
  customFields: CustomField[] | null;
  canTip: boolean;
  /** Card payments need the whole billing address, not only the ZIP code. */
  requiresFullBillingAddress: boolean;
  supportedPaymentTypes?: PaymentMethodType[];
  /** Card tokens are accepted. */
  supportsOloPay?: boolean;
}

export interface OrderFee {
  feeCents: number;
  description: string;
  /** An explanation, "" when there is none. */
  note: string;
}
