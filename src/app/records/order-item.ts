import { NutritionInfo } from './nutrition-info';
import { VendorID } from './vendor-id';

/** One line of an order, or one about to be added. */
export interface OrderItem {
  /** The id of the basket's line; null for a new line, and for placed orders whose vendor doesn't tell it. */
  orderItemID: string | null;
  productID: string | null;
  menuID: string | null;
  categoryID: string | null;
  name: string;
  nameSlug?: string | null;
  quantity: number;
  /** The line's total as the vendor calculates it; for a new line the product's price. */
  totalCents: number;
  /** The line's price when it was added, for vendors that leave the totals to the app. */
  baseCents?: number;
  /** The name of the guest who gets the line, in group orders and at brands that ask for names. */
  guestName: string | null;
  userID?: string | null;
  instructions: string | null;
  /** The chosen options of all levels. */
  options: OrderItemOption[];
  shortDesc?: string | null;
  longDesc?: string | null;
  seoDescription?: string | null;
  standardImageURL?: string | null;
  thumbnailImageURL?: string | null;
  /** Opens the product in a dialog instead of on its own page. */
  showAsModal?: boolean | null;
  isAlcohol: boolean;
}

export interface OrderItemOption {
  optionID: string | null;
  brandOptionID?: string | null;
  optionGroupID?: string | null;
  name: string;
  /** The price that the option adds to one unit. */
  addedCents: number;
  quantity: number;
  /** The level of nesting, 0 for the product's own options. */
  indentLevel?: number;
  modifierCategoryID?: VendorID | null;
  nutritionInfo?: NutritionInfo | null;
}

/**
 * Tells two dishes apart. A menu that is published anew has other ids, so names and prices count. Options keep their
 * order, since it tells on which half a topping is.
 */
export function dishOf({ name, options }: OrderItem): unknown[] {
  return [
    name,
    ...options.map((option) => [option.name, option.quantity, option.addedCents, option.indentLevel]),
  ];
}
