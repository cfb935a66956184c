/*
 * Turns an order as itwercs keeps it into the app's order, and tells from its status what became
 * of it. itwercs has one flat list of lines, in which products, options, names and notes differ
 * only by their numbers and texts. The lines are first sorted into products and what lies below
 * them, then each product takes in its lines one by one, and finally the prices are matched
 * against the subtotal. The status functions stand apart from this and are also used to judge an
 * answer or an order that was looked up.
 */
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';
import { OrderItem, OrderItemOption } from '@app/records/order-item';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { Product } from '@app/records/product';
import { plainOrder } from '../plain-order';
import { toCents } from '../to-cents';
import { ItwercsOrder, ItwercsOrderItem } from './itwercs-records';
import { fromUTCText } from './itwercs-time';

/**
 * `withSubLine` looks for it without the blank, but cuts off its whole length of 6: "Name: Ann"
 * gives "Ann".
 */
const namePrefix = 'Name: ';

/** The vendor's total is without the tip. */
export function itwercsOrderToOrder(order: ItwercsOrder, location: Location): Order {
  // Whatever was paid beyond the total counts as the tip, and whatever is missing as the balance,
  // so at most one of them is above 0. A total of 465 with 695 paid gives a tip of 230, with 400
  // paid a balance of 65.
  const [totalCents, paidCents] = [order.GrandTotal, order.PaymentTotal].map(toCents);
  const readyTime = order.PickUpOnUTC ? fromUTCText(order.PickUpOnUTC) : null;
  return {
    ...plainOrder,
    orderID: String(order.Id),
    orderReference: order.ReferenceId,
    handoffType: HandoffType.dineIn,
    location,
    items: withLinePrices(populateOrderItemsFromItwercsOrder(order.Items ?? []), toCents(order.SubTotal)),
    tableNumber: null,

    orderReadyTimestamp: readyTime,
    earliestReadyTimestamp: readyTime,
    isASAP: order.IsASAP,
    orderStatus: mapOrderStatusIntToString(order.Status),
    isEditable: false,

    subTotalCents: toCents(order.SubTotal),
    taxCents: toCents(order.TaxTotal),
    tipCents: Math.max(paidCents - totalCents, 0),
    totalCents,
    balanceCents: Math.max(totalCents - paidCents, 0),
    paidCents,
    appliedCouponCents: toCents(order.DiscountTotal),

    canTip: true,
    supportedPaymentTypes: [PaymentMethodType.creditCard],
  };
}

/**
 * A number that isn't listed, such as 7, has no text and ends up as null.
 */
const statusTexts: Record<number, string> = {
  0: 'Unknown',
  1: 'Pending',
  2: 'Sent',
  3: 'Fired',
  4: 'Completed',
  5: 'Closed',
  10: 'Invalid Order',
  11: 'Invalid Site',
  12: 'Site Closed',
};

export function mapOrderStatusIntToString(status?: number | string | null): string | null {
  // The status may be a number, a number as text or a text. "2" is looked up and gives "Sent",
  // while "Ready" is returned as it is. A missing status becomes NaN, because `Number(null)` would
  // be 0 and read as "Unknown".
  const isText = typeof status === 'string' && isNaN(Number(status));
  return isText ? status : (statusTexts[Number(status ?? NaN)] ?? null);
}

/** itwercs also keeps orders that it has refused. Null if the status doesn't tell what became of the order. */
export function outcomeOf(status?: number | string | null): 'taken' | 'refused' | null {
  const text = mapOrderStatusIntToString(status) ?? '';
  // Has to come before the next check, which takes every other known text as success. "Order
  // Incomplete" is a refusal, but a plain "Closed" is not, as only "Site Closed" is matched.
  if (/Incomplete|Invalid|Site Closed/i.test(text)) return 'refused';
  return /^(Unknown)?$/i.test(text) ? null : 'taken';
}

/** Puts the lines below a product into the product. */
export function populateOrderItemsFromItwercsOrder(lines: ItwercsOrderItem[]): OrderItem[] {
  // `filter` makes a new list, so the sorting below doesn't reorder the caller's lines. Lines
  // whose parent isn't among the products are dropped. The products themselves have to be excluded
  // from the sub-lines, as a product numbered 0 would otherwise be its own parent.
  const products = lines.filter((line) => isProduct(line, lines));
  return products
    .sort((one, other) => one.ItemNumber - other.ItemNumber)
    .map((product) =>
      lines
        .filter((line) => line.ParentNumber === product.ItemNumber && !products.includes(line))
        .reduce(withSubLine, itwercsOrderItemToOrderItem(product)),
    );
}

/**
 * The lines of some receipts name the price of one unit without its options, as the app has sent it. Those add up to the
 * subtotal only if both are counted in.
 */
function withLinePrices(items: OrderItem[], subTotalCents: number): OrderItem[] {
  // An item of 500 with an option of 200 and a quantity of 2 becomes 1400. Together with another
  // item of 100 that makes 1500, and only if this is the subtotal to the cent are the new prices
  // used.
  const priced = items.map((item) => {
    const unitCents = item.options.reduce((cents, { addedCents }) => cents + addedCents, item.totalCents);
    return { ...item, totalCents: unitCents * item.quantity };
  });
  const sum = priced.reduce((cents, { totalCents }) => cents + totalCents, 0);
  return sum === subTotalCents ? priced : items;
}

/**
 * Some orders number their first product 0. Its lines then also name 0 as their parent, as all products do.
 */
function isProduct(line: ItwercsOrderItem, lines: ItwercsOrderItem[]): boolean {
  // With a product 0 in the order, a parent of 0 proves nothing. A line then counts as a product
  // if it is number 0 itself or if another line names it as its parent.
  if (line.ParentNumber !== 0) return false;
  const hasProductZero = lines.some(({ ItemNumber, ParentNumber }) => !ItemNumber && !ParentNumber);
  return (
    !hasProductZero ||
    line.ItemNumber === 0 ||
    lines.some(({ ParentNumber }) => ParentNumber === line.ItemNumber)
  );
}

/**
 * The order of the checks matters: a name is looked for before the instruction mark, and whatever
 * is left becomes an option. If there are several notes, the last one wins.
 */
function withSubLine(item: OrderItem, line: ItwercsOrderItem): OrderItem {
  const { MenuItemId, IsInstruction } = line;
  const text = line.MenuItemDesc ?? '';
  if (!MenuItemId && !text) return item;
  if (!MenuItemId && text.includes(namePrefix.trim())) {
    return { ...item, guestName: text.slice(namePrefix.length) };
  }
  if (!MenuItemId && IsInstruction) return { ...item, instructions: text };
  return { ...item, options: [...item.options, itwercsOrderItemToOrderItemModifier(line)] };
}

export function itwercsOrderItemToOrderItem(line: ItwercsOrderItem): OrderItem {
  // A line without a menu item has no name, and its text is taken as the instructions instead. The
  // item's id is random, so reading the same line twice gives two different ids.
  const name = line.MenuItemId ? line.MenuItemDesc : null;
  return {
    orderItemID: crypto.randomUUID(),
    productID: String(line.MenuItemId),
    menuID: String(line.MenuItemId),
    categoryID: String(line.ParentNumber),
    name: name as string,
    shortDesc: name,
    instructions: line.MenuItemId ? null : line.MenuItemDesc,
    quantity: line.Qty,
    totalCents: toCents(line.Amount),
    options: [],
    isAlcohol: false,
    guestName: null,
    userID: null,
    nameSlug: null,
    longDesc: null,
    seoDescription: null,
    standardImageURL: null,
    thumbnailImageURL: null,
    showAsModal: null,
  };
}

/**
 * `optionGroupID` holds the number of the line above, not the id of an option group, since the
 * lines don't name one.
 */
export function itwercsOrderItemToOrderItemModifier(line: ItwercsOrderItem): OrderItemOption {
  return {
    optionID: String(line.MenuItemId),
    brandOptionID: String(line.MenuItemId),
    optionGroupID: String(line.ParentNumber),
    name: line.MenuItemDesc ?? '',
    addedCents: toCents(line.Amount),
    quantity: line.Qty,
    modifierCategoryID: line.MenuItemId,
    indentLevel: 0,
    nutritionInfo: null,
  };
}

/**
 * The price is the line's amount as it stands, whatever its quantity.
 */
export function itwercsOrderItemToProduct(line: ItwercsOrderItem): Product {
  return {
    productID: String(line.MenuItemId),
    menuID: String(line.MenuItemId),
    categoryID: null,
    name: line.MenuItemDesc ?? '',
    shortDesc: line.MenuItemDesc,
    priceCents: toCents(line.Amount),
    isAvailable: true,
    currentlyAvailable: true,
    isAlcohol: false,
    minQuantity: 1,
    optionGroups: null,
  };
}
