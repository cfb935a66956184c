/*
 * Translates orders between the records of itwercs and the shop's baskets, in both directions. On
 * the way in, `fromItwercsOrder` prepares the basket first, because `toLine` needs it to turn an
 * item into a line. On the way out, `toItwercsOrder` prices the basket again and flattens its
 * lines into numbered entries. In both directions the recipient's name travels as an entry without
 * a product, marked by `namePrefix`.
 */
import type {
  ItwercsOrder,
  ItwercsOrderItem,
  ItwercsSubmitItem,
  ItwercsSubmitOrder,
} from '@app/integrations/itwercs/itwercs-records';
import { type Basket, type BasketLine, newBasket } from '../../shop/basket';
import { toLine } from '../../shop/basket-lines';
import { type AskedChoice, itemOf } from '../../shop/choices';
import { findProduct } from '../../shop/menu';
import { toDollars } from '../../shop/money';
import { minute, utcOffsetOf } from '../../shop/opening-hours';
import { type Order, statusOf } from '../../shop/order';
import { priceBasket } from '../../shop/pricing';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';

/** The numbers with which the brand's settings name the handoffs. */
export const destinations = { pickup: 21, dinein: 14 };

const namePrefix = 'Name: ';
/**
 * Looked up with the result of `statusOf`, so another state of the shop's orders needs a number
 * here.
 */
const statuses = { canceled: 5, held: 1, waiting: 2, cooking: 3, done: 4 };

export function fromItwercsOrder(shop: Shop, order: ItwercsSubmitOrder): Basket {
  const restaurant = shop.restaurant(order.SiteId);
  const basket: Basket = {
    // itwercs knows no fees.
    ...newBasket(shop.brand, { ...restaurant, bagFeeCents: 0 }),
    id: String(shop.newID()),
    handoff: order.DestinationId === destinations.pickup ? 'pickup' : 'dinein',
    timeWanted: order.IsASAP ? 'asap' : Date.parse(order.PickUpOnUTC) + utcOffsetOf(restaurant) * 60 * minute,
  };
  // Each item is checked against the basket as it was before these lines, so the items don't see
  // each other.
  return { ...basket, lines: order.Items.map((item) => fromItem(shop, basket, item)) };
}

function fromItem(shop: Shop, basket: Basket, { MenuItemId, Qty, SubItems = [] }: ItwercsSubmitItem) {
  // `SubItems` mixes the recipient, the instructions and the choices. Entries with a `MenuItemId`
  // of 0 are text and are filtered out of the choices below. "Name: Ana" gives the recipient
  // "Ana".
  const name = SubItems.find((item) => !item.MenuItemId && item.MenuItemDesc.startsWith(namePrefix));
  const { line, problems } = toLine(basket, shop.newID(), {
    productID: MenuItemId,
    quantity: Qty,
    choices: toChoices(basket, MenuItemId, SubItems.map((item) => item.MenuItemId).filter(Boolean)),
    recipient: name?.MenuItemDesc.slice(namePrefix.length),
    instructions: SubItems.find(({ IsInstruction }) => IsInstruction)?.MenuItemDesc,
  });
  // All problems of an item go into one message. The first item with a problem refuses the whole
  // order.
  if (!line || problems.length) {
    throw new Refusal(problems.join(' '));
  }
  return line;
}

/** The app doesn't say from which group an item is, so it comes from the first one that still takes it. */
function toChoices({ brand, restaurant }: Basket, productID: number, items: number[]): AskedChoice[] {
  const choices: AskedChoice[] = [];
  // Holds the items that no group has taken yet, duplicates included. Each group is offered an
  // item once, so if two groups both offer item 7 and the app sends 7 twice, each group gets one
  // of them.
  const left = [...items];
  const walk = (groups: string[] = []) => {
    for (const { isRequired, max, options } of groups.map((key) => brand.optionGroups[key])) {
      const chosen = [...new Set(left)]
        .flatMap((item) => options.find((option) => itemOf(option) === item) ?? [])
        .slice(0, isRequired ? 1 : max || undefined);
      for (const option of chosen) {
        left.splice(left.indexOf(itemOf(option)), 1);
        choices.push({ optionID: option.id });
        // The groups below an option take their items before the next group on this level has its
        // turn.
        walk(option.optionGroups);
      }
    }
  };
  walk(findProduct(brand, restaurant, productID)?.optionGroups);
  // Items that fit no group are passed on with their own number as `optionID`, so they still reach
  // `toLine` instead of vanishing from the order.
  return [...choices, ...left.map((optionID) => ({ optionID }))];
}

export function toItwercsOrder(order: Order, reference: string | null): ItwercsOrder {
  const { basket, startsAt, readyAt } = order;
  // `total` includes the tip. With a total of 2300 cents and a tip of 300, `GrandTotal` is 20 and
  // `PaymentTotal` is 23.
  const { subtotal, tax, total } = priceBasket(basket);
  // The shop's times follow the restaurant's clock, so the offset in hours is taken off. With an
  // offset of -5, noon becomes 17:00. `slice` cuts off the milliseconds and the "Z".
  const toUTC = (time: number) =>
    new Date(time - utcOffsetOf(basket.restaurant) * 60 * minute).toISOString().slice(0, 19);
  return {
    Id: Number(order.id),
    ReferenceId: reference,
    SiteId: basket.restaurant.id,
    Status: statuses[statusOf(order)],
    SubTotal: toDollars(subtotal),
    TaxTotal: toDollars(tax),
    DiscountTotal: 0,
    GrandTotal: toDollars(total - basket.tipCents),
    PaymentTotal: toDollars(total),
    SubmittedOnUTC: toUTC(startsAt - minute),
    PickUpOnUTC: toUTC(readyAt),
    IsASAP: basket.timeWanted === 'asap',
    Items: basket.lines.flatMap(toItems),
  };
}

/**
 * The vendor lists a product and all that belongs to it one after another, each with the price of one unit, as the app
 * has sent it.
 */
function toItems(line: BasketLine, index: number): ItwercsOrderItem[] {
  const { product, quantity, recipient, instructions, choices } = line;
  // Each line has a hundred numbers of its own. The third starts at 201, and its entries follow as
  // 202, 203 and so on, with 201 as their `ParentNumber`. The numbers stay unique up to 99 entries
  // below a product.
  const ItemNumber = index * 100 + 1;
  const below = (MenuItemId: number, MenuItemDesc: string | null, cents = 0, IsInstruction = false) => ({
    MenuItemId,
    MenuItemDesc,
    Amount: toDollars(cents),
    Qty: 1,
    IsInstruction,
  });
  const subItems = [
    ...(recipient ? [below(0, namePrefix + recipient)] : []),
    below(0, instructions || null, 0, true),
    ...choices.map(({ option }) => below(itemOf(option), option.name, option.priceCents)),
  ];
  return [
    { ...below(product.id, product.name, product.priceCents), Qty: quantity, ItemNumber, ParentNumber: 0 },
    ...subItems.map((item, position) => ({
      ...item,
      ItemNumber: ItemNumber + position + 1,
      ParentNumber: ItemNumber,
    })),
  ];
}
