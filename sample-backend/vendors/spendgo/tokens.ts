/*
 * Issues, renews, checks and ends the sessions of Spendgo members. The shop knows whose token it
 * is, while this class remembers when the token expires. A request passes through `memberOf`,
 * which checks the time first and only then asks the shop for the account.
 */
import type { SpendgoToken } from '@app/integrations/spendgo/spendgo-records';
import type { Context } from 'hono';
import type { Account } from '../../shop/account';
import type { LoyaltyMember } from '../../shop/loyalty';
import { day, minute } from '../../shop/opening-hours';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { tokenOf } from './scrambling';

/** Tokens expire. Until then a refresh token can be used again, since its answer may have been lost. */
export class Tokens {
  private readonly expirations = new Map<string, number>();

  constructor(private readonly shop: Shop) {}

  issue(account: Account, refreshToken?: string): SpendgoToken {
    const { id } = this.shop.loyalty.of(account);
    const access_token = this.create(account, id, 15 * minute);
    // A renewal passes its refresh token in, which then keeps its old expiry. Someone who signs in
    // on day 0 and renews on day 20 still has to sign in again after day 30.
    const refresh_token = refreshToken ?? this.create(account, id, 30 * day);
    return {
      access_token,
      access_token_expires_on: this.expirationOf(access_token),
      refresh_token,
      refresh_token_expires_on: this.expirationOf(refresh_token),
      spendgo_id: id,
    };
  }

  renew(c: Context): SpendgoToken {
    return this.issue(this.memberOf(c).account, tokenOf(c));
  }

  /** The member who sends the request. */
  memberOf(c: Context): LoyaltyMember {
    const token = tokenOf(c);
    // An unknown token gives undefined, and no comparison with that is true. Written as `<=`
    // without the negation, the check would let it through.
    if (!(this.expirations.get(token)! > Date.now())) {
      throw new Refusal('Your session has expired. Please sign in again.', 'signed out');
    }
    return this.shop.loyalty.of(this.shop.account(token));
  }

  end(c: Context): void {
    this.shop.signOut(tokenOf(c));
  }

  private create(account: Account, memberID: string, duration: number): string {
    const token = this.shop.signIn(account, memberID);
    this.expirations.set(token, Date.now() + duration);
    return token;
  }

  /** In UTC, without saying so. */
  private expirationOf(token: string): string {
    // Gives "2026-12-24T17:30:00.000", for example.
    return new Date(this.expirations.get(token)!).toISOString().replace('Z', '');
  }
}
