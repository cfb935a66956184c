import { VendorID } from '@app/records/vendor-id';

/** The answer to every request that reads or changes an order. Orders are the same before and after payment. */
export interface NovadineOrderReply {
  order: NovadineOrder;
  coupons?: NovadineCoupon[] | null;
  restaurant: { store_id: string };
  customer: { customer_id: VendorID };
  customer_location?: NovadineCustomerLocation | null;
  /** The reasons why a coupon was refused. */
  errors?: string[];
}

export interface NovadineOrder {
  order_id: VendorID;
  customer_id: VendorID;
  service_type_id: number;
  /** The name of the restaurant's service. */
  service_type: string;
  /** "2026-12-24 18:45:00" on the restaurant's clock, like all times that name no other. */
  ready_time: string;
  dp_stamp: string;
  suggested_ready_time?: string | null;
  created: string;
  order_status?: { is_completed: boolean };
  items?: NovadineOrderItem[] | null;
  charges: NovadineCharges;
  comments_to_restaurant: string | null;
  table_number?: string | null;
}

export interface NovadineCharges {
  subtotal_cents: number;
  tax_cents: number;
  tip_cents: number;
  total_cents: number;
  paid_cents: number;
  balance_cents: number;
  delivery_cents: number;
}

export interface NovadineOrderItem {
  menu_id: number;
  category_id: number;
  item_id: number;
  order_item_id: VendorID;
  item_name: string;
  description: string | null;
  /** The category's name. */
  category: string | null;
  comment: string | null;
  child_items?: NovadineChildItem[] | null;
  quantity: number;
  unit_price: number;
}

/** A chosen option. Quantity and price are those for one unit of the item. */
export interface NovadineChildItem {
  item_id: number;
  item_name: string;
  pick_list_id: number;
  category_id: number;
  base_price: number;
  extended_price: number;
  quantity: number;
}

export interface NovadineCoupon {
  coupon_id: VendorID;
  /** The code. */
  clu: string;
  is_loyalty: boolean;
  value: number;
  name: string;
  description: string | null;
  order_item_coupon_id: VendorID;
}

export interface NovadineCustomerLocation {
  address1: string;
  address2: string | null;
  city: string;
  state: string;
  zip_code: string;
  latitude: number | null;
  longitude: number | null;
}

export interface NovadinePaymentMethod {
  name?: string | null;
  schema?: string | null;
  is_credit_card: boolean;
  pay_proc_id: VendorID;
  /** Set for a saved card. */
  cc_account_id?: VendorID | null;
  /** A regular expression for the card numbers that this method accepts. */
  match_re?: string | null;
}

/** The body that starts an order, or changes its restaurant, handoff, address or time. */
export interface NovadineOrderRequest {
  customer_id: VendorID | null;
  ready_ts: string;
  store_id: string;
  service_type_id: number;
  /** Set if an existing order is changed. */
  order_id?: VendorID;
  /** The past order that is ordered again. */
  base_order_id?: string;
  address_id?: VendorID;
  is_time_bump?: true;
}

export interface NovadineItemsRequest {
  customer_id: VendorID | null;
  items: {
    comment: string | null;
    menu_id: number;
    item_id: number;
    category_id: number;
    quantity: number;
    /** These quantities are those for all units together. */
    child_items: {
      categoryId: number;
      itemId: number;
      menu_id: number;
      pickListId: number;
      quantity: number;
    }[];
  }[];
}

export interface NovadinePaymentReply {
  error?: string;
  pending_payment?: { token: string; pay_proc_id: VendorID };
}

export interface NovadinePaymentStatus {
  pendingPayment?: { percentComplete?: number | null } | null;
  errors?: unknown[] | null;
}

export interface NovadineDiscount {
  discount_code?: string | null;
  name: string;
  description: string | null;
}

export interface NovadinePastOrder {
  orderid: VendorID;
  /** The `restaurant_id` of the store. */
  restid: number;
  service_type_id: number;
  dpstamp?: string | null;
  created: string;
  status: string;
  items?: NovadinePastItem[] | null;
  subtotal_cents: number;
  tax_cents: number;
  tip_cents: number;
  total_cents: number;
  paid_cents: number;
  balance_cents: number;
  /** In cents. */
  deliverycharge: number;
}

export interface NovadinePastItem {
  order_item_id?: VendorID | null;
  item_name?: string | null;
  quantity: number;
  image_urls?: { standard: string | null; thumbnail: string | null } | null;
  items?: { item_name: string; quantity: number }[] | null;
}
