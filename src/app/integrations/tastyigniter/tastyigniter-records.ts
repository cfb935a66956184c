import { VendorID } from '@app/records/vendor-id';

/** TastyIgniter's answers. What belongs to a record is in `included`, and the record names it. */
export interface TastyIgniterReply<Data> {
  data: Data;
  included?: TastyIgniterResource[] | null;
  /** Only lists have pages. */
  meta?: { pagination?: { total_pages: number } };
}

export interface TastyIgniterResource<Attributes = unknown> {
  id: string;
  type?: string;
  attributes: Attributes;
  relationships?: Record<string, { data?: { id: VendorID }[] } | undefined>;
}

export type TastyIgniterLocation = TastyIgniterResource<{
  location_name: string;
  location_address_1: string;
  location_address_2?: string | null;
  location_city?: string | null;
  location_state?: string | null;
  location_postcode?: string | null;
  location_lat: number | string;
  location_lng: number | string;
  location_email?: string | null;
  location_telephone: string;
  location_status: boolean;
  description?: string | null;
  permalink_slug: string;
  options?: {
    /** The codes of the payments; "0" if there are none. */
    payments?: string[] | '0';
    /** The minutes that the kitchen needs. */
    collection_lead_time?: number;
  } | null;
  media?: TastyIgniterMedia[] | null;
}>;

export interface TastyIgniterMedia {
  tag?: string;
  file_name?: string;
}

/** The times of one day, such as "2026-12-24 11:00:00 -0500". */
export interface TastyIgniterHours {
  open: string;
  close: string;
}

export type TastyIgniterCategory = TastyIgniterResource<{
  name: string;
  permalink_slug: string;
  description?: string | null;
  status: boolean;
  priority?: number | null;
  media?: TastyIgniterMedia[] | null;
}>;

/** What TastyIgniter calls a menu is a product. Prices are in dollars. */
export type TastyIgniterMenu = TastyIgniterResource<{
  menu_name: string;
  menu_description?: string | null;
  menu_price: number;
  menu_status: boolean;
  media?: TastyIgniterMedia[] | null;
}>;

export interface TastyIgniterMenuOption {
  /** The product's id. */
  menu_id: number;
  option_id: VendorID;
  option_name?: string | null;
  min_selected?: number | null;
  max_selected: number;
  required: boolean;
  menu_option_values?: TastyIgniterOptionValue[] | null;
}

export interface TastyIgniterOptionValue {
  option_value_id: VendorID;
  name: string;
  price: number;
  is_default: boolean;
}

/** Amounts are in dollars, times are those of the restaurant's clock. */
export interface TastyIgniterOrderSubmission {
  location_id: number;
  first_name: string;
  last_name: string;
  email: string;
  telephone: string;
  comment: string | null;
  order_type: 'delivery' | 'collection';
  order_date: string;
  order_time: string;
  payment: 'cod';
  processed: true;
  status_id: 1;
  /** The number of lines, not of units. */
  total_items: number;
  order_total: number;
  order_menus: TastyIgniterOrderMenu[];
  order_totals: { code: 'total'; title: 'Total'; value: number; priority: 1 }[];
}

export interface TastyIgniterOrderMenu {
  rowId: number;
  id: string | null;
  name: string;
  qty: number;
  /** The price of one unit with its options. */
  price: number;
  subtotal: number;
  comment: string | null;
  options?: { id: string | null; name: string; price: number }[] | null;
}

export type TastyIgniterOrder = TastyIgniterResource<{
  hash: string;
  order_totals?: { value: number }[] | null;
  status_updated_at: string;
  order_type: string;
  order_date_time?: string | null;
  status_name: string;
  order_menus?: TastyIgniterOrderMenu[] | null;
  location_id: VendorID;
  comment?: string | null;
}>;
