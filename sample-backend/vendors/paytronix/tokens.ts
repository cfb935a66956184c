import type { PaytronixToken } from '@app/integrations/paytronix/paytronix-records';
import type { Account } from '../../shop/account';
import type { Shop } from '../../shop/shop';

/** In seconds. */
const expires_in = 3600;

/** The access token signs the app in, and the refresh token renews both. */
export function issueToken(shop: Shop, account: Account): PaytronixToken {
  const { id, cardNumber } = shop.loyalty.of(account);
  return {
    access_token: shop.signIn(account, id),
    refresh_token: shop.signIn(account, id),
    expires_in,
    ...(account.email && { username: account.email }),
    printedCardNumber: cardNumber,
  };
}
