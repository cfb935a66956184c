import type { PunchhMember } from '@app/integrations/punchh/punchh-records';
import type { Context } from 'hono';
import type { Account } from '../../shop/account';
import type { LoyaltyMember } from '../../shop/loyalty';
import type { Shop } from '../../shop/shop';

/**
 * Finds the member of the request. The mobile API takes only a bearer token, the online API a value in the
 * query or the body.
 */
export function memberOf(
  shop: Shop,
  c: Context,
  body: { authentication_token?: string } = {},
): LoyaltyMember {
  const bearer = c.req.header('Authorization')?.replace('Bearer ', '');
  const { authentication_token, access_token } = c.req.query();
  const token =
    c.req.header('X-Punchh-API') === 'mobile'
      ? bearer
      : (authentication_token ?? access_token ?? body.authentication_token);
  return shop.loyalty.of(shop.account(token));
}

/** Olo finds the member by the part before the first dot. */
export function newToken(shop: Shop, account: Account): string {
  return shop.signIn(account, shop.loyalty.of(account).id);
}

/** With a new token of the online API, but none of the other kind. */
export function toPunchhMember(shop: Shop, account: Account): PunchhMember {
  const { id, details, cardNumber } = shop.loyalty.of(account);
  return {
    birthday: null,
    favourite_locations: null,
    ...details,
    id: Number(id.slice(1)),
    first_name: account.firstName,
    last_name: account.lastName,
    phone: account.phone,
    email: account.email,
    authentication_token: newToken(shop, account),
    user_as_barcode: cardNumber,
    user_as_qrcode: cardNumber,
  };
}
