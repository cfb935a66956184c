/** A restaurant. Its times are those of the clock there. */
export interface NovadineStore {
  store_id: string;
  restaurant_id: number;
  name: string;
  phone: string;
  timezone_offset_mins: number;
  services: NovadineService[];
  allow_group_orders: boolean;
  address1: string;
  address2: string | null;
  city: string;
  state: string;
  postal_code: string;
  latitude: number;
  longitude: number;
  country: string;
  hours: NovadineHours[];
  /** The restaurant takes online orders. */
  online: boolean;
  is_open: boolean;
  /** When the app has read this record, which it keeps for some minutes. The vendor doesn't send it. */
  readAt?: Date;
}

/** A way to get the order. */
export interface NovadineService {
  service_type_id: number;
  name: string;
  /** In minutes. */
  lead_time: number;
  allow_tip: boolean;
}

/** The opening hours of one weekday, such as "17:00" to "01:00". */
export interface NovadineHours {
  /** Monday is 0. */
  day_of_week: number;
  /** "Sunday" to "Saturday" */
  display_name: string;
  start_time: string;
  end_time: string;
}

export interface NovadineDeliveryCheck {
  success: boolean;
}

export interface NovadineMenu {
  menu_id: number;
  categories?: NovadineCategory[] | null;
}

export interface NovadineCategory {
  category_id: number;
  name: string;
  short_desc: string | null;
  items?: NovadineMenuItem[] | null;
}

export interface NovadineMenuItem {
  item_id: number;
  name: string;
  long_desc?: string | null;
  short_desc?: string | null;
  /** Only the first one is sold. */
  variants: NovadineVariant[];
}

export interface NovadineVariant {
  /** In cents, like all amounts. */
  price: number;
  pick_lists?: NovadineMenuPickList[] | null;
}

export interface NovadineMenuPickList {
  pick_list_id: number;
  prompt: string;
  min_qty: number;
  max_qty: number;
  items?: NovadineMenuItem[] | null;
}

export interface NovadineItemDetails {
  item_id: number;
  category_id?: number | null;
  item_name: string;
  long_description: string | null;
  short_desc: string | null;
  nutrition_matrix?: Matrix<{ allergens?: string[] | null }>;
  pick_list_matrix?: Matrix<{ pick_lists?: NovadinePickList[] | null }>;
  price_matrix: Matrix<{ baseprice: number }>;
}

/** A table by size and style. The cell of products that have neither is `None`. */
interface Matrix<Cell> {
  None?: { None?: Cell };
}

export interface NovadinePickList {
  pick_list_id: number;
  prompt: string | null;
  mincount: number;
  maxcount: number;
  defaults_are_free: boolean;
  pick_list_items?: NovadinePickListItem[] | null;
}

export interface NovadinePickListItem {
  itemid: number;
  name: string;
  default_qty: number;
  baseprice: number;
  catid: number;
  child_pick_list_data?: { pick_lists?: NovadinePickList[] | null } | null;
}
