import { NutritionInfo } from './nutrition-info';
import { VendorID } from './vendor-id';

/** One line of an order, or one about to be added. */
export interface OrderItem {
  /** The basket line; null on a new line and on placed orders that don't name it. */
  orderItemID: string | null;
  productID: string | null;
  menuID: string | null;
  categoryID: string | null;
  name: string;
  nameSlug?: string | null;
  quantity: number;
  /** The line's total as the vendor computes it; on a new line the product's price. */
  totalCents: number;
  /** The line's price when it was added, for vendors whose totals the client computes. */
  baseCents?: number;
  /** For whom the line is, in group orders and where guests are named. */
  guestName: string | null;
  userID?: string | null;
  instructions: string | null;
  /** The chosen options of every level. */
  options: OrderItemOption[];
  shortDesc?: string | null;
  longDesc?: string | null;
  seoDescription?: string | null;
  standardImageURL?: string | null;
  thumbnailImageURL?: string | null;
  /** The product opens in a dialog instead of on its own page. */
  showAsModal?: boolean | null;
  isAlcohol: boolean;
}

export interface OrderItemOption {
  optionID: string | null;
  brandOptionID?: string | null;
  optionGroupID?: string | null;
  name: string;
  /** What the option adds to one unit. */
  addedCents: number;
  quantity: number;
  /** Depth under the product, 0 for its own options. */
  indentLevel?: number;
  modifierCategoryID?: VendorID | null;
  nutritionInfo?: NutritionInfo | null;
}
