/*
 * Sets up a group order around an existing basket and lets its deadline and note change later.
 * Creation and change share one deadline check, made on the restaurant's clock.
 */
import type { Account } from './account';
import type { Basket } from './basket';
import { wallTimeNow, type WallTime } from './opening-hours';
import { Refusal } from './refusal';

/** Several guests fill one basket until the deadline, and the owner pays. */
export interface GroupOrder {
  id: string;
  owner: Account;
  basket: Basket;
  deadline: WallTime;
  note: string;
}

export function newGroupOrder(owner: Account, basket: Basket, deadline: WallTime, note: string): GroupOrder {
  const { name, lacks } = basket.restaurant;
  if (lacks?.includes('group orders')) {
    throw new Refusal(`${name} doesn't take group orders.`);
  }
  if (basket.orderID) {
    throw new Refusal('This order has already been placed.');
  }
  // The deadline of 0 never gets out: the next call replaces it, or throws before the group is
  // returned.
  const group = { id: crypto.randomUUID(), owner, basket, deadline: 0, note: '' };
  changeGroupOrder(group, deadline, note);
  return group;
}

export function changeGroupOrder(group: GroupOrder, deadline: WallTime, note: string): void {
  // Negated so that NaN, which fails any comparison, is refused too. Nothing is assigned before
  // this check, so a refused change leaves the group as it was.
  if (!(deadline > wallTimeNow(group.basket.restaurant))) {
    throw new Refusal('Please choose a deadline that is still ahead.');
  }
  Object.assign(group, { deadline, note });
}
