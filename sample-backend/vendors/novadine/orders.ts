/*
 * Serves orders from the open basket to the placed order. A basket is begun, moved or rearranged
 * through '/new', which checks handoff, address and time before keeping it. The other routes look
 * it up by its id, and those that change it reply with the whole order through `answer`. The time
 * asked for and the owner are kept outside the basket, written by '/new' and read for these
 * replies.
 */
import type {
  NovadineItemsRequest,
  NovadineOrderRequest,
} from '@app/integrations/novadine/novadine-order-records';
import { type Context, Hono } from 'hono';
import type { Brand } from '../../brand';
import { readBody } from '../../read-body';
import { type Address, type Basket, isDelivered, newBasket } from '../../shop/basket';
import { toLine } from '../../shop/basket-lines';
import { itemOf } from '../../shop/choices';
import { checkHandoff } from '../../shop/check-basket';
import { deliveryProblem } from '../../shop/delivery';
import { type WallTime, isOpen, minute, wallTimeNow } from '../../shop/opening-hours';
import { checkTimeWanted } from '../../shop/ready-time';
import { Refusal } from '../../shop/refusal';
import { reorder } from '../../shop/reorder';
import type { Shop } from '../../shop/shop';
import { transfer } from '../../shop/transfer';
import { members } from '../../shop/triggers';
import { nullIfEmpty } from '../unless-empty';
import { applyCode, availableDiscounts, couponsOf, removeCoupon } from './coupons';
import type { Customers } from './customers';
import { toOrderReply } from './novadine-order';
import { toHandoff } from './novadine-store';
import { fromNovadineTime } from './novadine-time';

type ChildItem = NovadineItemsRequest['items'][number]['child_items'][number];

/** An item can be in several groups. */
function toOptionID({ optionGroups }: Brand, { itemId, pickListId }: ChildItem): number {
  const group = Object.values(optionGroups).find(({ id }) => id === pickListId);
  // An unknown pick list or item gives 0 instead of throwing, and toLine gets to judge it.
  return group?.options.find((option) => itemOf(option) === itemId)?.id ?? 0;
}

/** Orders, open and placed ones. */
export function orders(shop: Shop, customers: Customers, addresses: Map<string, Address>): Hono {
  const app = new Hono();
  // The time as it was asked for, by basket. It is kept apart because the basket may hold only
  // 'asap'.
  const wantedTimes = new Map<string, WallTime>();

  const answer = (c: Context, basket: Basket, errors?: string[]) => {
    const customer = customers.ownerOf(basket);
    const placed = shop.findOrder(basket.id);
    const wanted = wantedTimes.get(basket.id)!;
    // Coupons are those of whoever is signed in, or of the basket's owner if the session isn't
    // recognized.
    const coupons = couponsOf(shop, basket, customers.current(c) ?? customer);
    return c.json({ ...toOrderReply(basket, wanted, placed, customer, coupons), errors });
  };
  const openBasket = (c: Context) => shop.openBasket(c.req.param('id')!);
  // Looks among placed orders first, so reading works before and after payment.
  const find = (c: Context) => shop.findOrder(c.req.param('id')!)?.basket ?? shop.basket(c.req.param('id')!);

  app.post('/new', async (c) => {
    const body = await readBody<NovadineOrderRequest>(c);
    const customer = customers.find(body.customer_id);
    // Plays a session that has run out: for this member it is deleted and the request refused
    // before any basket is made.
    if (customer.account?.email === members.expired) {
      customers.signOut(c);
      throw new Refusal('Invalid authentication token.', 'signed out');
    }
    // `open` hands over a copy and `arrange` returns another, so a refusal in either leaves the
    // kept basket as it was.
    const basket = shop.keep(arrange(open(body), body));
    customers.give(basket, customer);
    wantedTimes.set(basket.id, fromNovadineTime(body.ready_ts));
    return answer(c, basket);
  });

  /** The new basket, the old one at its restaurant, or a copy of a past one. */
  function open({ order_id, base_order_id, store_id }: NovadineOrderRequest): Basket {
    const restaurant = shop.restaurant(store_id);
    if (order_id) {
      const basket = shop.openBasket(String(order_id));
      const isMoved = basket.restaurant !== restaurant;
      // A basket moved to another restaurant keeps its id, under which its owner and time are
      // stored. The copies are shallow, so `lines` is shared with the old basket and must be
      // replaced, not changed in place.
      return isMoved ? { ...transfer(basket, restaurant).basket, id: basket.id } : { ...basket };
    }
    const past = base_order_id && shop.order(base_order_id).basket;
    // A past order serves only as a pattern: the copy gets a new id and the order stays untouched.
    return { ...(past ? reorder(past, true) : newBasket(shop.brand, restaurant)), id: String(shop.newID()) };
  }

  /** Checks everything before anything is changed. */
  function arrange(
    basket: Basket,
    { address_id, ready_ts, service_type_id, is_time_bump }: NovadineOrderRequest,
  ) {
    const { restaurant } = basket;
    const handoff = toHandoff(service_type_id, restaurant);
    checkHandoff(basket, handoff);
    // An address that isn't known by its id leaves the basket's present one in place. The check
    // below runs only if the request names an address.
    const address = addresses.get(String(address_id)) ?? basket.address;
    const problem = address_id && address && deliveryProblem(restaurant, handoff, address);
    if (problem) throw new Refusal(problem);

    const wanted = fromNovadineTime(ready_ts);
    if (isNaN(wanted)) throw new Refusal('Please choose a time.');
    // Times up to 15 minutes past the lead time count as 'asap' while the restaurant is open. At
    // 12:00 with a lead of 20 minutes, 12:30 becomes 'asap' and 12:40 stays a time. When it is
    // closed, the time stays as it is.
    const soon = wallTimeNow(restaurant) + (restaurant.leadMinutes + 15) * minute;
    const timeWanted = isOpen(restaurant) && wanted <= soon ? ('asap' as const) : wanted;
    // Changing to a handoff without delivery drops the address.
    const arranged = { ...basket, handoff, timeWanted, address: isDelivered({ handoff }) ? address : null };
    if (is_time_bump && typeof timeWanted === 'number') checkTimeWanted(arranged);
    return arranged;
  }

  app.get('/:id', (c) => answer(c, find(c)));

  app.put('/:id', async (c) => {
    const { order } = await readBody<{
      order: { comments_to_restaurant: string; charges: { tip_cents: number } };
    }>(c);
    const basket = openBasket(c);
    const { tip_cents } = order.charges;
    // Checked before either field is set, so a refused tip leaves the comment unchanged too.
    if (!Number.isInteger(tip_cents) || tip_cents < 0) throw new Refusal('Please check your tip.');
    basket.tipCents = tip_cents;
    basket.comment = order.comments_to_restaurant;
    return answer(c, basket);
  });

  app.post('/:id/items', async (c) => {
    const { items } = await readBody<NovadineItemsRequest>(c);
    const basket = openBasket(c);
    const categories = shop.brand.menu.map(({ id }) => id);
    // One unknown category refuses the whole request.
    if (!items.every(({ category_id }) => categories.includes(category_id))) {
      throw new Refusal('There is no such category.');
    }
    // The app counts a child's quantity over all pieces of the item, while a choice counts per
    // piece: 4 extras on 2 burgers become 2 each.
    const added = items.map(({ item_id, quantity, child_items, comment }) =>
      toLine(basket, shop.newID(), {
        productID: item_id,
        quantity,
        choices: child_items.map((child) => ({
          optionID: toOptionID(shop.brand, child),
          quantity: child.quantity / quantity,
        })),
        instructions: comment,
      }),
    );
    const problems = added.flatMap((each) => each.problems);
    // All or nothing: a problem with one item keeps the others out as well, and the problems are
    // reported together.
    if (problems.length) throw new Refusal(problems.join(' '));
    basket.lines = [...basket.lines, ...added.flatMap(({ line }) => line ?? [])];
    return answer(c, basket);
  });

  app.delete('/:id/items/:item', (c) => {
    const basket = openBasket(c);
    const lines = basket.lines.filter(({ id }) => String(id) !== c.req.param('item'));
    // An equal length means that no line had this id, for instance because it was removed already.
    if (lines.length === basket.lines.length) throw new Refusal('This is not in your basket any more.');
    basket.lines = lines;
    return answer(c, basket);
  });

  // A refused code is reported in an answer with a status of success.
  app.post('/:id/coupon', async (c) => {
    const { coupon_code } = await readBody<{ coupon_code: string }>(c);
    const basket = openBasket(c);
    try {
      applyCode(shop, basket, coupon_code);
    } catch (error) {
      // A refusal still returns the whole order, with the reason beside it. Other errors go on to
      // the app's handler.
      if (error instanceof Refusal) return answer(c, basket, [error.message]);
      throw error;
    }
    return answer(c, basket);
  });

  app.delete('/:id/coupon', (c) => {
    const basket = openBasket(c);
    removeCoupon(basket, c.req.query('discount_id') ?? '');
    return answer(c, basket);
  });

  app.get('/:id/available_discounts', (c) => {
    // Works for placed orders as well as open baskets.
    const basket = find(c);
    return c.json({
      discounts: nullIfEmpty(
        availableDiscounts(shop, basket, customers.current(c) ?? customers.ownerOf(basket)),
      ),
    });
  });

  return app;
}
