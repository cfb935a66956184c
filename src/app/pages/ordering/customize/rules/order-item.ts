/*
 * Turns a product and its chosen options into a line of an order. `toOrderItem` copies the
 * product's fields and has `toOrderItemModifier` convert each option; both build new objects and
 * leave their input as it is.
 */
import { OrderItem, OrderItemOption } from '@app/integrations/records/order-item';
import { Option, Product } from '@app/integrations/records/product';

/** The line of a product as it was composed; `orderItemID` names the line that it takes the place of. */
export function toOrderItem(
  product: Product,
  options: Option[],
  quantity: number,
  orderItemID: string | null = null,
  guestName: string | null = null,
  instructions: string | null = null,
): OrderItem {
  const { categoryID, menuID, productID, name, shortDesc, longDesc, isAlcohol } = product;
  // The price of one unit without its options: neither `quantity` nor `addedCents` goes into it.
  const { standardImageURL, thumbnailImageURL, priceCents: totalCents } = product;
  return {
    ...{ orderItemID, productID, menuID, categoryID, name, shortDesc, longDesc },
    ...{ standardImageURL, thumbnailImageURL, isAlcohol },
    ...{ quantity, totalCents, guestName, instructions, userID: null },
    options: options.map(toOrderItemModifier),
  };
}

/**
 * `optionGroupID` ties the option to its group. A quantity of 0 is kept; only a missing one
 * becomes 1.
 */
export function toOrderItemModifier(option: Option): OrderItemOption {
  const { optionID, brandOptionID, name, addedCents, modifierCategoryID, nutritionInfo } = option;
  return {
    ...{ optionID, brandOptionID, name, addedCents, modifierCategoryID, nutritionInfo },
    quantity: option.quantity ?? 1,
    optionGroupID: option.parentOptionGroupID,
  };
}
