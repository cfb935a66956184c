/*
 * Converts a group order into Olo's record, including its whole basket.
 */
import type { OloGroupOrder } from '@app/integrations/olo/olo-basket-records';
import type { GroupOrder } from '../../shop/group-order';
import { wallTimeNow } from '../../shop/opening-hours';
import { toOloBasket } from './olo-basket';
import { toOloTime } from './olo-time';

/**
 * Whether the group is open is worked out at each call: its basket must be unpaid and the
 * restaurant's time still before the deadline.
 */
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
