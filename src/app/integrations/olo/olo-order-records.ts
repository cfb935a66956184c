import { OloBasketProduct, OloCustomField, OloDeliveryAddress, OloSums } from './olo-basket-records';

/** A placed order. Amounts are in dollars, and times are "YYYYMMDD HH:mm" at the restaurant. */
export interface OloOrder extends OloSums {
  id: string;
  orderref: string;
  /** The number that the guest and the restaurant see. */
  oloid?: string | null;
  vendorid: number;
  deliverymode: string;
  /** "asap", "advance" or "manualfire". */
  timemode: string;
  /** Null until the order is released to the kitchen. */
  readytime: string | null;
  /** "Scheduled", "In Progress", "Pending Manual Fire" ... */
  status: string;
  iseditable: boolean;
  products?: OloOrderProduct[] | null;
  /** Products of a past order that the restaurant no longer sells. */
  unavailableproducts?: OloOrderProduct[] | null;
  deliveryaddress?: OloDeliveryAddress | null;
  customfields?: OloCustomField[] | null;
}

export interface OloOrders {
  orders?: OloOrder[] | null;
}

export interface OloOrderProduct extends Pick<OloBasketProduct, 'name' | 'quantity' | 'totalcost'> {
  specialinstructions?: string | null;
  choices?: OloOrderChoice[] | null;
}

export interface OloOrderChoice {
  name: string;
  quantity: number;
}
