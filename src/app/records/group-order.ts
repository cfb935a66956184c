import { Order } from './order';

/** A basket that several guests fill together. */
export interface GroupOrder {
  groupOrderID: string;
  /** The time at which members can no longer add items. */
  groupOrderDeadline: Date;
  groupOrderNote: string;
  /** The organiser's name. */
  groupOrderOwner: string;
  /** Members can still add items. */
  groupOrderIsOpen: boolean;
  role: 'owner' | 'member';
  order: Order;
}

/** The guest has joined another guest's group order, and so can't choose the restaurant or pay. */
export function isFriend(group: GroupOrder | null): boolean {
  return group?.role === 'member';
}

/** The guest has started the group order, and pays for it. */
export function isHost(group: GroupOrder | null): boolean {
  return group?.role === 'owner';
}
