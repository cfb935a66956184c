/** Baskets as Olo sends them. Amounts are in dollars, and times are "YYYYMMDD HH:mm" at the restaurant. */

export interface OloBasket extends OloSums {
  id: string;
  vendorid: number;
  /** "pickup", "curbside", "delivery", "dispatch", "drivethru" or "dinein". */
  deliverymode: string;
  /** "asap", "advance" or "manualfire". */
  timemode: string;
  timewanted?: string | null;
  earliestreadytime: string | null;
  products?: OloBasketProduct[] | null;
  coupon?: { couponcode: string } | null;
  appliedrewards?: OloAppliedReward[] | null;
  /** The discounts of coupons and rewards. */
  discounts?: OloDiscount[] | null;
  deliveryaddress?: OloDeliveryAddress | null;
  customfields?: OloCustomField[] | null;
  allowstip: boolean;
  /** Problems with some of the products that were sent. */
  errors?: { message: string }[] | null;
}

/** The fields that baskets and placed orders have in common. */
export interface OloSums {
  subtotal: number;
  taxes?: { tax: number }[] | null;
  tip: number;
  total: number;
  discount: number;
  fees?: OloFee[] | null;
  /** The price of the delivery. */
  customerhandoffcharge: number;
  donations?: OloDonation[] | null;
  totaldonations?: number | null;
  arrivalstatus?: string | null;
}

export interface OloBasketProduct {
  id: number;
  /** Some answers say `productId`. */
  productid?: number;
  productId?: number;
  name: string;
  quantity: number;
  totalcost: number;
  recipient: string | null;
  specialinstructions: string | null;
  choices?: OloBasketChoice[] | null;
}

export interface OloBasketChoice {
  optionid: number;
  name: string;
  quantity: number;
  /** The level of nesting, 0 for the product's own options. */
  indent: number;
  cost: number;
}

export interface OloFee {
  amount: number;
  description: string;
  note?: string | null;
}

interface OloDonation {
  id: number;
  amount: number;
  description: string;
  note: string;
}

export interface OloDiscount {
  amount: number;
  /** The reward's label. */
  description: string;
}

export interface OloDeliveryAddress {
  /** 0 if the address doesn't belong to a member's account. */
  id?: number;
  streetaddress?: string;
  building?: string | null;
  city: string;
  zipcode: string;
  isdefault?: boolean;
  specialinstructions?: string | null;
}

/** A question and its answer. */
export interface OloCustomField {
  id: number;
  label: string;
  isrequired: boolean;
  value?: string | null;
  /** The orders for which the question is asked, as in the restaurant's `qualificationcriteria`. */
  scope: string;
  validationregex?: string | null;
}

export interface OloAppliedReward {
  membershipid: number;
  rewardid: number | null;
  /** The reward's id at the loyalty vendor. */
  reference: string;
  label: string;
  description: string | null;
  value: number;
  applied: boolean;
  availableonline: boolean;
  availableoffline: boolean;
  quantityavailable: number;
  /** Brand-wide ids of the products that the reward is for. */
  items?: number[] | null;
}

/** A reward that a member can use at a restaurant. */
export interface OloReward extends OloAppliedReward {
  imageurl?: string | null;
  expirationdate?: string | null;
}

export interface OloRewards {
  rewards?: OloReward[] | null;
}

/** Tells where the guest came from, with a key such as "rwg_token". */
export interface OloReferral {
  source: string;
  token: string;
}

export interface OloTransfer {
  basket: OloBasket;
  /** The names of products that the other restaurant doesn't sell. */
  itemsnottransferred?: string[] | null;
}

export interface OloGroupOrder {
  id: string;
  deadline: string;
  note: string;
  ownername: string;
  isopen: boolean;
  basket: OloBasket;
}

export interface OloBillingSchemes {
  billingschemes?: OloBillingScheme[] | null;
}

/** A way to pay for a basket. */
export interface OloBillingScheme {
  id: number;
  name: string;
  /** "payinstore", "creditcard", "giftcard", "prepaid" or "external". */
  type: string;
  supportstokens?: boolean;
  supportsfulladdresscollection?: boolean;
}

export interface OloGiftCardBalance {
  balance: number;
  message?: string | null;
}

export interface OloLoyaltySchemes {
  schemes?: { multiplerewardsenabled: boolean }[] | null;
}

export interface OloUpsells {
  groups?: { items?: OloUpsellItem[] | null }[] | null;
}

export interface OloUpsellItem {
  id: number;
  name: string;
  /** A text such as "$1.50". */
  cost: string;
  shortdescription: string;
  minquantity: number;
  maxquantity: number;
}

/** New lines have a product's id; lines to change have that of the basket's line. */
export interface OloProductsBody {
  products: OloNewProduct[];
}

interface OloNewProduct {
  productid: number;
  quantity: number;
  choices: { choiceid: number; quantity: number; customfields: [] }[];
  specialinstructions: string | null;
  recipient: string | null;
  customdata: null;
}
