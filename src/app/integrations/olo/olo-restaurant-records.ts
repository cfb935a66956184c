/** Restaurants as Olo sends them. Times are "YYYYMMDD HH:mm" at the restaurant. */

export interface OloRestaurants {
  restaurants?: OloRestaurant[] | null;
}

export interface OloRestaurant {
  id: number;
  name: string;
  /** The restaurant's id in the brand's other systems. */
  extref?: string | null;
  telephone: string;
  streetaddress: string;
  crossstreet: string;
  city: string;
  state: string;
  zip: string;
  country: string;
  latitude: number;
  longitude: number;
  /** The difference from UTC in hours. */
  utcoffset: number;

  /** The restaurant takes online orders. */
  isavailable: boolean;
  iscurrentlyopen: boolean;
  canpickup: boolean;
  supportscurbside: boolean;
  supportsdrivethru: boolean;
  /** The restaurant delivers with its own drivers. `supportsdispatch` stands for courier services. */
  candeliver: boolean;
  supportsdispatch: boolean;
  supportsdinein: boolean;
  supportsgrouporders: boolean;
  supportsspecialinstructions: boolean;
  supportsproductrecipientnames: boolean;
  supportssplitpayments: boolean;
  /** "asap", "advance", "manualfire". */
  supportedtimemodes?: string[] | null;
  advanceorderdays: number;
  specialinstructionsmaxlength: number;

  customfields?: OloRestaurantCustomField[] | null;
  /** The restaurant's texts by key, such as "thanks_pickupinstructions". */
  labels?: OloLabel[] | null;
  /** Only there if the request asks for certain days. */
  calendars?: OloCalendar[] | null;
}

export interface OloRestaurantCustomField {
  id: number;
  label: string;
  required: boolean;
  /**
   * The orders for which the question is asked: "AllOrders", "DeliveryOrdersOnly", "CurbsidePickupOrdersOnly"
   * ...
   */
  qualificationcriteria: string;
  validationregex?: string | null;
}

export interface OloLabel {
  key: string;
  value: string;
}

export interface OloCalendars {
  calendar: OloCalendar[];
}

export interface OloCalendar {
  /** "business", "curbsidepickup", "delivery", "dispatch" or "drivethru". */
  type: string;
  ranges: OloTimeRange[];
}

export interface OloTimeRange {
  start: string;
  end: string;
}

export interface OloDeliveryCheckBody {
  handoffmode: 'delivery' | 'dispatch';
  timewantedmode: 'asap' | 'advance';
  timewantedutc?: string;
  street: string;
  city: string;
  zipcode: string;
}

export interface OloDeliveryCheck {
  candeliver: boolean;
  /** The reason if it can't deliver. */
  message?: string | null;
}
