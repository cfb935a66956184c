/*
 * Translates order lines between Olo's records and the app's. A basket line comes in with its ids,
 * its options merged by id, and can go back out as the body that adds or changes it. A past
 * order's line comes in without ids, because its record gives none, so its options are left
 * unmerged.
 */
import { OrderItem, OrderItemOption } from '@app/records/order-item';
import { OloBasketChoice, OloBasketProduct, OloProductsBody } from './olo-basket-records';
import { toCents } from '../to-cents';
import { OloOrderChoice, OloOrderProduct } from './olo-order-records';

export function basketProductToOrderItem(
  product: OloBasketProduct,
  menuID: string | null,
  categoryID: string | null,
): OrderItem {
  // The product's id is read under either spelling, productid first. Missing choices give an empty
  // list, so the options can be looped over without a check.
  return {
    orderItemID: String(product.id),
    productID: String(product.productid ?? product.productId),
    menuID,
    categoryID,
    name: product.name,
    quantity: product.quantity,
    totalCents: toCents(product.totalcost),
    guestName: product.recipient,
    instructions: product.specialinstructions,
    options: reduceOrderItemModifers(product.choices?.map(toOrderItemModifier) ?? []),
    isAlcohol: false,
  };
}

export function toOrderItemModifier(choice: OloBasketChoice): OrderItemOption {
  return {
    optionID: String(choice.optionid),
    brandOptionID: String(choice.optionid),
    name: choice.name,
    quantity: choice.quantity,
    indentLevel: choice.indent,
    addedCents: toCents(choice.cost),
  };
}

/** Merges equal options into one entry and adds up their quantities. */
export function reduceOrderItemModifers(options: OrderItemOption[]): OrderItemOption[] {
  // A Map keeps the order of first insertion, so a merged option stays where it first stood.
  // Options with a null id would count as equal and collapse into one entry.
  const merged = new Map<string | null, OrderItemOption>();
  for (const option of options) {
    const earlier = merged.get(option.optionID);
    // The sum goes into a copy, which leaves the caller's options unchanged. Other fields stay
    // those of the first one: 75 cents with quantities 1 and 2 becomes quantity 3, still with 75
    // cents.
    merged.set(
      option.optionID,
      earlier ? { ...earlier, quantity: earlier.quantity + option.quantity } : option,
    );
  }
  return [...merged.values()];
}

/** For past orders Olo tells only the names of the options. */
export function orderProductToOrderItem(product: OloOrderProduct): OrderItem {
  return {
    orderItemID: null,
    productID: null,
    menuID: null,
    categoryID: null,
    name: product.name,
    quantity: product.quantity,
    totalCents: toCents(product.totalcost),
    guestName: null,
    instructions: product.specialinstructions || null,
    options: product.choices?.map(pastChoiceToOrderItemModifier) ?? [],
    isAlcohol: false,
  };
}

export function pastChoiceToOrderItemModifier({ name, quantity }: OloOrderChoice): OrderItemOption {
  return {
    optionID: null,
    name,
    quantity,
    addedCents: 0,
  };
}

/**
 * A line that is already in the basket is changed by its own id. A new line is added with the product's id.
 */
export function orderItemToAddProductsBody(item: OrderItem, quantity = item.quantity): OloProductsBody {
  // At least one of the two ids must be set, since Number(null) is 0. An option's quantity of 0 or
  // none is sent as 1.
  return {
    products: [
      {
        productid: Number(item.orderItemID || item.productID),
        quantity,
        choices: item.options.map((option) => ({
          choiceid: Number(option.optionID),
          quantity: option.quantity || 1,
          customfields: [],
        })),
        specialinstructions: item.instructions,
        recipient: item.guestName,
        customdata: null,
      },
    ],
  };
}
