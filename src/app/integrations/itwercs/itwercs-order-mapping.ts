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

const namePrefix = 'Name: ';

/** The vendor's total is without the tip. */
export function itwercsOrderToOrder(order: ItwercsOrder, location: Location): Order {
  const [totalCents, paidCents] = [order.GrandTotal, order.PaymentTotal].map(toCents);
  const readyTime = order.PickUpOnUTC ? fromUTCText(order.PickUpOnUTC) : null;
  return {
    ...plainOrder,
    orderID: String(order.Id),
    orderReference: order.ReferenceId,
    handoffType: HandoffType.dineIn,
    location,
    items: populateOrderItemsFromItwercsOrder(order.Items ?? []),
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

export function mapOrderStatusIntToString(status: number | string): string | null {
  return isNaN(Number(status)) ? String(status) : (statusTexts[Number(status)] ?? null);
}

/** Puts the lines below a product into the product. */
export function populateOrderItemsFromItwercsOrder(lines: ItwercsOrderItem[]): OrderItem[] {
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
 * Some orders number their first product 0. Its lines then also name 0 as their parent, as all products do.
 */
function isProduct(line: ItwercsOrderItem, lines: ItwercsOrderItem[]): boolean {
  if (line.ParentNumber !== 0) return false;
  const hasProductZero = lines.some(({ ItemNumber, ParentNumber }) => !ItemNumber && !ParentNumber);
  return (
    !hasProductZero ||
    line.ItemNumber === 0 ||
    lines.some(({ ParentNumber }) => ParentNumber === line.ItemNumber)
  );
}

function withSubLine(item: OrderItem, line: ItwercsOrderItem): OrderItem {
  const { MenuItemId, MenuItemDesc, IsInstruction } = line;
  if (!MenuItemId && MenuItemDesc.includes(namePrefix.trim())) {
    return { ...item, guestName: MenuItemDesc.slice(namePrefix.length) };
  }
  if (!MenuItemId && IsInstruction) return { ...item, instructions: MenuItemDesc };
  return { ...item, options: [...item.options, itwercsOrderItemToOrderItemModifier(line)] };
}

export function itwercsOrderItemToOrderItem(line: ItwercsOrderItem): OrderItem {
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

export function itwercsOrderItemToOrderItemModifier(line: ItwercsOrderItem): OrderItemOption {
  return {
    optionID: String(line.MenuItemId),
    brandOptionID: String(line.MenuItemId),
    optionGroupID: String(line.ParentNumber),
    name: line.MenuItemDesc,
    addedCents: toCents(line.Amount),
    quantity: line.Qty,
    modifierCategoryID: line.MenuItemId,
    indentLevel: 0,
    nutritionInfo: null,
  };
}

export function itwercsOrderItemToProduct(line: ItwercsOrderItem): Product {
  return {
    productID: String(line.MenuItemId),
    menuID: String(line.MenuItemId),
    categoryID: null,
    name: line.MenuItemDesc,
    shortDesc: line.MenuItemDesc,
    priceCents: toCents(line.Amount),
    isAvailable: true,
    currentlyAvailable: true,
    isAlcohol: false,
    minQuantity: 1,
    optionGroups: null,
  };
}
