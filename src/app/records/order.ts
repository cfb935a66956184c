import { CustomField } from './custom-field';
import { DeliveryAddress } from './delivery-address';
import { DonationOffer } from './donation-offer';
import { HandoffType } from './handoff-type';
import { Location } from './location';
import { OrderItem } from './order-item';
import { PaymentMethodType } from './payment-method-type';
import { Reward } from './reward';

/** A basket that is being filled, or a placed order. */
export interface Order {
  /** The id of the basket. Once it is placed, that of the order. */
  orderID: string;
  orderReference?: string | null;
  /** Names a basket that has no id, since the browser keeps it. A duplicated tab has the same one. */
  basketKey?: string;
  /** The number that the guest and the restaurant see. */
  customerFacingID?: string | null;
  handoffType: HandoffType;
  location: Location;
  items: OrderItem[];
  deliveryAddress: DeliveryAddress | null;
  tableNumber?: string | null;
  specialInstructions: string | null;

  /** The time that the guest wants, else the earliest possible one. For a placed order, the vendor's time. */
  orderReadyTimestamp: Date | null;
  earliestReadyTimestamp: Date | null;
  isASAP: boolean | null;

  /** The vendor's words for the state of a placed order; null for a basket. */
  orderStatus: string | null;
  isEditable?: boolean | null;
  /** The kitchen waits until the guest releases the order. */
  isManualFire?: boolean;
  /** The vendor's word for whether the guest has arrived. */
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
  /** All fees except the one for the delivery. */
  fees: OrderFee[];
  /** Null unless the order is delivered. */
  deliveryFee: OrderFee | null;
  donationType: DonationOffer[];
  /** In dollars. */
  donationsTotal: number;

  /** Null if the vendor sends none. */
  customFields: CustomField[] | null;
  canTip: boolean;
  /** Card payments need the whole billing address, not only the ZIP code. */
  requiresFullBillingAddress: boolean;
  supportedPaymentTypes?: PaymentMethodType[];
  /** The vendor accepts card tokens. */
  supportsOloPay?: boolean;
}

export interface OrderFee {
  feeCents: number;
  description: string;
  /** An explanation; "" if there is none. */
  note: string;
}
