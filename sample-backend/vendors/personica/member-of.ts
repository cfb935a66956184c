import type { Context } from 'hono';
import type { LoyaltyMember } from '../../shop/loyalty';
import type { Shop } from '../../shop/shop';

/** The member whose token comes with the request. */
export function memberOf(shop: Shop, c: Context): LoyaltyMember {
  return shop.loyalty.of(shop.account(c.req.header('access_token')));
}
