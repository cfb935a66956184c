/** itwercs's own records. Amounts are in dollars. */

/** The name of a day in the fields that hold its opening hours. */
export type ItwercsDay = 'Sun' | 'Mon' | 'Tue' | 'Wed' | 'Thu' | 'Fri' | 'Sat';

/** Only the time of day counts, on the restaurant's clock. */
type ItwercsHours = Partial<Record<`OO${ItwercsDay}${'Start' | 'End'}`, string | null>>;

export interface ItwercsSite extends ItwercsHours {
  Id: number;
  Name: string;
  Address1: string;
  Address2: string | null;
  City: string | null;
  State: string | null;
  Zip: string | null;
  Latitude: number | string;
  Longitude: number | string;
  Phone: string;
  Email: string | null;
  /** The minutes from the order to the food. */
  LeadTime: number;
  /** The restaurant takes orders online. */
  IsIWOO: boolean;
  IsTestSite?: boolean | null;
  ExternalURL: string | null;
}

export interface ItwercsTable {
  ID: number | string;
  Name: string | null;
}

export interface ItwercsScreenPage {
  Id: number;
  Name: string;
  Buttons: ItwercsScreenButton[] | null;
}

export interface ItwercsScreenButton {
  PageId: number;
  MenuItemId: number;
  /** Buttons for other things than products have none. */
  MenuItem: { Name: string; Description: string | null } | null;
  Price: number;
  Availability: boolean;
}

export interface ItwercsMenuItem {
  Id: number;
  Name: string;
  Description: string | null;
  /** 0 or less if the item has no price of its own. */
  Price: number;
  Available: boolean;
  LeadThroughs: ItwercsLeadThrough[] | null;
}

/** A group of options. */
export interface ItwercsLeadThrough {
  Id: number;
  Name: string | null;
  Min: number;
  Max: number;
  Items?: ItwercsLeadThroughItem[] | null;
}

export interface ItwercsLeadThroughItem {
  MenuItemID: number;
  Text: string;
  Price: number;
  AutoSelectQty: number;
  QTY: number;
  LTGroupID: number;
  LeadThroughs?: ItwercsLeadThrough[] | null;
}

/** A placed order. */
export interface ItwercsOrder {
  Id: number;
  ReferenceId: string | null;
  SiteId: number;
  Status: number | string;
  SubTotal: number;
  TaxTotal: number;
  DiscountTotal: number;
  /** Without the tip. */
  GrandTotal: number;
  /** With the tip. */
  PaymentTotal?: number;
  SubmittedOnUTC: string;
  PickUpOnUTC: string | null;
  IsASAP: boolean;
  Items: ItwercsOrderItem[] | null;
}

/** A product, or a line below it: an option, the guest's name or instructions. */
export interface ItwercsOrderItem {
  ItemNumber: number;
  /** The `ItemNumber` of the product; 0 for the product itself. */
  ParentNumber: number;
  /** 0 for a line of text. */
  MenuItemId: number;
  /** Some lines of text have none. */
  MenuItemDesc: string | null;
  Amount: number;
  Qty: number;
  IsInstruction: boolean;
}

/** The order as the app sends it. */
export interface ItwercsSubmitOrder {
  SiteId: number;
  Guest: ItwercsGuest;
  PickUpOnUTC: string;
  IsASAP: boolean | null;
  DestinationId: number;
  TableId: number | null;
  ReferenceId: string | null;
  Items: ItwercsSubmitItem[];
  Payments: ItwercsOrderPayment[];
  InterfaceItems: ItwercsInterfaceItem[];
  CampGuid: '';
}

/** The order with the amounts that itwercs has calculated. It is submitted as it is. */
export interface ItwercsCalculatedOrder extends ItwercsSubmitOrder {
  SubTotal: number;
  TaxTotal: number;
  DiscountTotal: number;
  GrandTotal: number;
  PaymentTotal: number;
}

export interface ItwercsSubmitItem {
  /** Only on the first product. */
  ItemNumber?: 0;
  MenuItemId: number;
  MenuItemDesc: string;
  Amount: number;
  OrderTimeUTC: string;
  DestinationID: number | null;
  IsInstruction?: true;
  SubItems?: ItwercsSubmitItem[];
  Qty: number;
}

/** A note for the whole order. */
export interface ItwercsInterfaceItem {
  ItemNo: number;
  RecordType: 'SI';
  InterfaceType: 7;
  Description: string;
  Seat: 1;
  ParentItemNo: 0;
  SubItems: [];
  RingTime: string;
}

export interface ItwercsOrderPayment {
  RecType: 'MP';
  TenderId: number;
  TenderName: string;
  MaskedCC: string;
  ExpDate: string;
  TipAmount: number;
  /** Without the tip. */
  Amount: number;
  AuthCode: string;
  PnRef: string;
  Token: string;
}

/** Without an `OrderStatus` the order is placed, too. */
export interface ItwercsSubmitAnswer {
  OrderStatus?: number | string | null;
  OrderId?: number | null;
}

export interface ItwercsGuest {
  Id?: string | null;
  FirstName: string;
  LastName?: string;
  Address1?: string | null;
  Address2?: string | null;
  City?: string | null;
  State?: string | null;
  Zip?: string | null;
  Phone: string | null;
  Email: string;
  /** Only sent to create an account. */
  Password?: string;
  Dtl: ItwercsGuestDetail;
}

export interface ItwercsGuestDetail {
  ID: 0;
  GuestID: string | null;
  EntID: 0;
  OrgID: 0;
  Loyalty: boolean;
  AllowText: boolean;
  AllowEmail: boolean;
  /** The vendor's own spelling. */
  PerferredComm: 0;
  FavoriteSiteID: 0;
  FavoriteSite: string | null;
  CreatedOn: string;
}

export interface ItwercsNewGuestAnswer {
  Status: string;
  Id: number | string;
}
