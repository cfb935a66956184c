/*
 * Makes, changes and converts group orders, in which a basket is tied to an owner and a deadline.
 * A new group gets its deadline through the same function as a later change, so one check covers
 * both.
 */
import type { OloGroupOrder } from '@app/integrations/olo/olo-basket-records';
import { wallTimeNow, type WallTime } from '../../opening-hours';
import type { Account } from './account';
import type { Basket } from './basket';
import { toOloBasket } from './olo-basket';
import { OloError } from './olo-error';
import { fromOloTime, toOloTime } from './olo-time';

/** Several guests fill one basket until the deadline; the owner pays. */
export interface GroupOrder {
  id: string;
  owner: Account;
  basket: Basket;
  deadline: WallTime;
  note: string;
}

export function newGroupOrder(owner: Account, basket: Basket, deadline: string, note: string): GroupOrder {
  if (basket.orderID) {
    throw new OloError('This order has already been placed.');
  }
  // The deadline and note are only placeholders until the next call. If that call throws, the
  // half-made group is never returned.
  const group = { id: crypto.randomUUID(), owner, basket, deadline: 0, note: '' };
  changeGroupOrder(group, deadline, note);
  return group;
}

export function changeGroupOrder(group: GroupOrder, deadline: string, note: string): void {
  const time = fromOloTime(deadline);
  // Now is taken at the restaurant, not at the server. A deadline equal to now is refused, and so
  // is NaN, since every comparison with it is false.
  if (!(time > wallTimeNow(group.basket.restaurant))) {
    throw new OloError('Please choose a deadline that is still ahead.');
  }
  Object.assign(group, { deadline: time, note });
}

export function toOloGroupOrder({ id, owner, basket, deadline, note }: GroupOrder): OloGroupOrder {
  return {
    id,
    deadline: toOloTime(deadline),
    note,
    ownername: `${owner.firstName} ${owner.lastName}`,
    isopen: !basket.orderID && wallTimeNow(basket.restaurant) < deadline,
    basket: toOloBasket(basket),
  };
}
