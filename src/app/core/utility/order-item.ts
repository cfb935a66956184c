import { Order } from '@app/records/order';
import { OrderItem, OrderItemOption, dishOf } from '@app/records/order-item';
import { Option, Product } from '@app/records/product';
import { defaultModifiers } from './product-options';

/**
 * A line for the basket, whose price the vendor calculates. `orderItemID` names the line that it replaces.
 */
export function toOrderItem(
  product: Product,
  options: Option[],
  quantity: number,
  orderItemID: string | null = null,
  guestName: string | null = null,
  instructions: string | null = null,
): OrderItem {
  return {
    orderItemID,
    productID: product.productID,
    menuID: product.menuID,
    categoryID: product.categoryID,
    name: product.name,
    nameSlug: product.nameSlug ?? null,
    quantity: Math.max(quantity, product.minQuantity ?? 0),
    totalCents: product.priceCents,
    guestName,
    userID: null,
    instructions,
    options: options.map(toOrderItemModifier),
    shortDesc: product.shortDesc,
    longDesc: product.longDesc,
    seoDescription: product.seoDescription ?? null,
    standardImageURL: product.standardImageURL,
    thumbnailImageURL: product.thumbnailImageURL,
    isAlcohol: product.isAlcohol,
  };
}

export function toOrderItemModifier(option: Option): OrderItemOption {
  return {
    optionID: option.optionID,
    brandOptionID: option.brandOptionID,
    optionGroupID: option.parentOptionGroupID,
    name: orderNameOf(option),
    addedCents: option.addedCents,
    quantity: option.quantity ?? 1,
    modifierCategoryID: option.modifierCategoryID,
    nutritionInfo: option.nutritionInfo,
  };
}

/** What the basket and the kitchen call the option. */
export function orderNameOf({ orderName, name }: Option): string {
  return orderName ?? name;
}

/**
 * Finds a line with the same product, options and instructions for the same named guest. Lines without a name
 * never match, since it isn't known whose they are.
 */
export function checkForDuplicateProduct(
  { items }: Order,
  item: OrderItem,
  product: Product,
): OrderItem | null {
  const options = optionsOf(
    item.options.length ? item : { options: defaultModifiers(product).map(toOrderItemModifier) },
  );
  const twin = items.find(
    (other) =>
      other.productID === item.productID &&
      isEqual(optionsOf(other), options) &&
      (other.instructions || null) === (item.instructions || null),
  );
  return twin?.guestName && twin.guestName === item.guestName ? twin : null;
}

/**
 * A line as the basket has it now. Some vendors put a changed line back as a new one, for the same guest. If several
 * lines of the dish are new, options and instructions tell them apart, and then the quantity. After a lost answer these
 * may have changed, too.
 */
export function findLineAgain(line: OrderItem, before: OrderItem[], now: OrderItem[]): OrderItem | null {
  const sameAs = (one: OrderItem) => (other: OrderItem) => one.orderItemID === other.orderItemID;
  const wishesOf = (item: OrderItem) => JSON.stringify([dishOf(item), item.instructions || null]);
  const renewed = now.filter(
    (item) => item.name === line.name && item.guestName === line.guestName && !before.some(sameAs(item)),
  );
  const alike = renewed.filter((item) => wishesOf(item) === wishesOf(line));
  return (
    now.find(sameAs(line)) ??
    alike.find(({ quantity }) => quantity === line.quantity) ??
    alike[0] ??
    renewed[0] ??
    null
  );
}

/** Each option with its count and its group, if the vendor tells it: "2 onion-rings sides". */
function optionsOf({ options }: Pick<OrderItem, 'options'>): string[] {
  return options.map(
    ({ quantity, optionID, optionGroupID }) => `${quantity} ${optionID} ${optionGroupID ?? ''}`,
  );
}

function isEqual<T>(one: T[], other: T[]): boolean {
  return one.length === other.length && one.every((value, index) => value === other[index]);
}
