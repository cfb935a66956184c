/*
 * Compares the basket that the page has shown with the basket as it is now, given the guest's own
 * changes in between. Each row of the tables overrides some fields of the shown order and lists
 * those changes. In the first table agreeTo has to accept the new basket, in the second it has to
 * throw. The last test covers the part that gift cards pay.
 */
import {
  AddTip,
  RemoveFromOrder,
  RemovePromoCode,
  SetHandoffType,
  SetOrderReadyTime,
  UpdateBasketItem,
} from '@app/actions/order.actions';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { OrderItem, OrderItemOption } from '@app/records/order-item';
import { GuestChange, agreeTo } from './agreed-basket';

/**
 * The indent level alternates between 0 and 1, so Ham lies below Left and Olives below Right. The
 * sequence therefore tells which half a topping belongs to, and the row with other halves swaps
 * just that.
 */
const [left, ham, right, olives] = ['Left', 'Ham', 'Right', 'Olives'].map((name, index) => ({
  optionID: name,
  name,
  quantity: 1,
  addedCents: 100,
  indentLevel: index % 2,
}));
const line = (orderItemID: string, name: string, quantity: number, ...options: OrderItemOption[]) =>
  ({ orderItemID, productID: name, name, quantity, options }) as OrderItem;
const soup = line('1', 'soup', 1);
const pizza = line('2', 'pizza', 2, left, ham, right, olives);
/** From a menu that was published anew. */
const pizzaWith = (...options: OrderItemOption[]) => ({
  items: [soup, { ...pizza, productID: '7', options: options.map((each) => ({ ...each, optionID: '8' })) }],
});

/**
 * The basis of both tables. Its 3000 cents contain no tip or donation, so a row's rise in price
 * can be traced to the fields it overrides.
 */
const shown = {
  location: { locationID: '101' },
  handoffType: HandoffType.pickup,
  deliveryAddress: null,
  items: [soup, pizza],
  orderReadyTimestamp: new Date('2026-05-01T12:00'),
  earliestReadyTimestamp: new Date('2026-05-01T12:00'),
  totalCents: 3000,
  tipCents: 0,
  donationsTotal: 0,
  appliedCouponCode: 'TENOFF',
  appliedRewards: [],
} as unknown as Order;

const moreSoup = new UpdateBasketItem(soup, 3);
/**
 * The soup comes back with a new id and in another place, as after a vendor's update. Lines
 * therefore can't be matched by id or position.
 */
const soups = { items: [pizza, line('9', 'soup', 3)], totalCents: 5000 };
const tomorrow = new Date('2026-05-02T09:00');

// A lower or equal total passes the price check at once. A higher one needs a reason among the
// guest's changes: 4.495 is 449.5 cents, so a tip of 450 stays within the one cent allowed for
// rounding. Removing the coupon explains the rise to 3300, and the new handoff explains 3200.
it.each<[string, Partial<Order>, GuestChange[]]>([
  ['nothing new', {}, []],
  ['a lower price', { totalCents: 2500 }, []],
  ['the clock', { orderReadyTimestamp: new Date(), earliestReadyTimestamp: new Date() }, []],
  ['lines with new ids in another order', { items: [{ ...pizza, orderItemID: '8' }, soup] }, []],
  ['a line in two', { items: [soup, { ...pizza, quantity: 1 }, { ...pizza, quantity: 1 }] }, []],
  ['a menu with new ids', pizzaWith(left, ham, right, olives), []],
  ['a tip with half a cent', { tipCents: 450, totalCents: 3450 }, [new AddTip(4.495)]],
  ['a tip that the vendor refused', {}, [new AddTip(5)]],
  ['more soup', soups, [moreSoup]],
  ['more soup, and with it the usual tip', { ...soups, tipCents: 750 }, [moreSoup, new AddTip(7.5)]],
  ['no pizza', { items: [soup], totalCents: 1000 }, [new RemoveFromOrder(pizza)]],
  ['no coupon', { appliedCouponCode: null, totalCents: 3300 }, [new RemovePromoCode()]],
  [
    'another handoff with its fee and times',
    { handoffType: HandoffType.curbside, totalCents: 3200, orderReadyTimestamp: tomorrow },
    [new SetHandoffType(HandoffType.curbside)],
  ],
  ['the first time of another day', { orderReadyTimestamp: tomorrow }, [new SetOrderReadyTime(tomorrow)]],
])('takes what the guest has seen or chosen: %s', (_what, changed, own) => {
  const now = { order: { ...shown, ...changed }, coveredCents: 0 };
  // toBe checks that the very same object comes back, not a merged copy.
  expect(agreeTo({ order: shown, coveredCents: 0 }, now, own)).toBe(now);
});

// A guest's change excuses only what follows from it. With a tip of 500 and a total of 3600, the
// rest is 3100 instead of 3000, so the fee stops the order. A tip of 900 beside more soup stops it
// as well, because no AddTip goes with it. A suggested time isn't taken over from the new order,
// so the other day counts as a difference.
it.each<[string, Partial<Order>, GuestChange[]]>([
  ['a higher price', { totalCents: 3001 }, []],
  ['more soup', soups, []],
  ['more soup beside the guest’s tip', { ...soups, tipCents: 500 }, [new AddTip(5)]],
  ['more soup than the guest has chosen', soups, [new UpdateBasketItem(soup, 2)]],
  ['a dish beside another one', { ...soups, items: [...soups.items, line('4', 'pie', 1)] }, [moreSoup]],
  ['a dish at the same price', { items: [soup, line('4', 'pie', 2)] }, []],
  ['other halves', pizzaWith(left, olives, right, ham), []],
  ['a topping less', pizzaWith(left, ham), []],
  ['more of a topping', pizzaWith(left, { ...ham, quantity: 2 }, right, olives), []],
  ['a topping at another price', pizzaWith(left, { ...ham, addedCents: 50 }, right, olives), []],
  ['a topping below no half', pizzaWith(left, { ...ham, indentLevel: 0 }, right, olives), []],
  ['a higher tip than the guest’s', { tipCents: 5000, totalCents: 8000 }, [new AddTip(5)]],
  ['a tip beside more soup', { ...soups, tipCents: 900, totalCents: 5900 }, [moreSoup]],
  ['a fee beside the guest’s tip', { tipCents: 500, totalCents: 3600 }, [new AddTip(5)]],
  ['a lost coupon beside more soup', { ...soups, appliedCouponCode: null }, [moreSoup]],
  ['another handoff', { handoffType: HandoffType.delivery }, [new SetHandoffType(HandoffType.curbside)]],
  ['another day', { orderReadyTimestamp: tomorrow }, [new AddTip(5)]],
  [
    'a day that the app suggests after another handoff',
    { handoffType: HandoffType.curbside, orderReadyTimestamp: tomorrow },
    [new SetHandoffType(HandoffType.curbside), new SetOrderReadyTime(tomorrow, true)],
  ],
])('stops for what somebody else has done: %s', (_what, changed, own) => {
  // Nothing is covered on either side, so only the order and its price can make a row fail.
  const now = { order: { ...shown, ...changed }, coveredCents: 0 };
  expect(() => agreeTo({ order: shown, coveredCents: 0 }, now, own)).toThrow('Your order has changed');
});

it('stops if gift cards pay less than the page has said', () => {
  // The cover has to reach the agreed 2000 cents or the new total, whichever is less. At a total
  // of 3000, 1999 is one cent short. At a total of 1000, covering 1000 is enough.
  const agreed = { order: shown, coveredCents: 2000 };
  expect(() => agreeTo(agreed, { order: shown, coveredCents: 1999 })).toThrow('Your order has changed');
  const cheaper = { order: { ...shown, totalCents: 1000 }, coveredCents: 1000 };
  expect(agreeTo(agreed, cheaper)).toBe(cheaper);
});
