/*
 * Signs members in and up, renews their tokens, and reads and changes their records. Signing up
 * takes two calls: getToken hands out a message, and create wants it back in the access_token
 * header. Renewing, reading and updating use the same header for the member's own token, which
 * memberOf resolves. The sign-up tokens are kept in memory, so they end with the process.
 */
import type {
  PersonicaLogin,
  PersonicaMember,
  PersonicaMemberUpdate,
  PersonicaNewMember,
  PersonicaRenewedToken,
} from '@app/integrations/personica/personica-records';
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import { findByPassword } from '../../shop/demo-members';
import type { LoyaltyMember } from '../../shop/loyalty';
import { minute } from '../../shop/opening-hours';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { members as special } from '../../shop/triggers';
import { memberOf } from './member-of';

const hour = 60 * minute;

/** Signing in and up, and the members' records. */
export function members(shop: Shop): Hono {
  const app = new Hono();
  const { loyalty } = shop;
  /** With each of these, one member can be created. */
  const signUpTokens = new Set<string>();

  app.put('/mobile/getToken', (c) => {
    const message = crypto.randomUUID();
    signUpTokens.add(message);
    return c.json({ message });
  });

  app.post('/member/login', async (c) => {
    const { username, password } = await readBody<{ username: string; password: string }>(c);
    const account = findByPassword(shop, username, password);
    if (!account) {
      throw new Refusal('The e-mail address or the password is not right.', 'signed out');
    }
    const accessToken = shop.signIn(account, loyalty.of(account).id);
    // Here the lifetime is a number of seconds, while the renewal below answers with a point in
    // time.
    return c.json({ accessToken, expires: hour / 1000 } satisfies PersonicaLogin);
  });

  app.post('/oauth2/refreshToken', (c) => {
    const { account, id } = memberOf(shop, c);
    const accessToken = shop.signIn(account, id);
    shop.replaceToken(c.req.header('access_token')!, accessToken);
    // In UTC, without saying so.
    const expires = new Date(Date.now() + hour).toISOString().replace('Z', '');
    return c.json({ accessToken, expires } satisfies PersonicaRenewedToken);
  });

  app.post('/v1/fbmember/create', async (c) => {
    // delete tells whether the token was there, so one step checks it and uses it up. After a
    // later refusal, such as a taken address, the form needs a new token.
    if (!signUpTokens.delete(c.req.header('access_token') ?? '')) {
      throw new Refusal('Please open the form once more.', 'signed out');
    }
    // Whatever else the form sends is kept in the member's details, and toPersonicaMember gives it
    // back.
    const { emailAddress, firstName, lastName, phoneNumber, password, ...details } =
      await readBody<PersonicaNewMember>(c);
    if (emailAddress === special.refused) throw new Refusal('We can not open an account for you.');
    // This has to come before register, so that a taken address leaves no second account behind.
    checkEmailIsFree(emailAddress);
    const account = shop.register({
      email: emailAddress,
      firstName,
      lastName,
      phone: phoneNumber,
      password,
    });
    const member = loyalty.of(account);
    Object.assign(member.details, details);
    return c.json({ memberID: numberOf(member) });
  });

  app.get('/v1/fbmember/getMember', (c) => c.json(toPersonicaMember(memberOf(shop, c))));

  app.put('/v1/fbmember/update', async (c) => {
    const member = memberOf(shop, c);
    const { account } = member;
    const {
      emailAddress = '',
      phoneNumber,
      firstName,
      lastName,
      emailOptIn,
      sMSOptIn,
    } = await readBody<PersonicaMemberUpdate>(c);
    // An unchanged address belongs to the member's own account and would fail the check, so the
    // check is only for an address that leads elsewhere.
    if (shop.accountByEmail(emailAddress) !== account) checkEmailIsFree(emailAddress);
    shop.changeEmail(account, emailAddress);
    // Object.assign copies undefined as well, so the request has to carry both names and both
    // opt-ins, not just what has changed.
    Object.assign(account, { firstName, lastName, phone: phoneNumber ?? '' });
    Object.assign(member.details, { emailOptIn, sMSOptIn });
    return c.json({ message: 'Updated' });
  });

  function checkEmailIsFree(email: string): void {
    if (shop.accountByEmail(email)) {
      throw new Refusal('There is already an account with this e-mail address. Please sign in.');
    }
  }

  return app;
}

/**
 * The order matters: details may replace the four defaults above them, but not the fields below
 * them, which come from the account and the member's id.
 */
function toPersonicaMember(member: LoyaltyMember): PersonicaMember {
  const { email, firstName, lastName, phone } = member.account;
  return {
    emailOptIn: false,
    sMSOptIn: false,
    loyaltyOptIn: true,
    pushOptIn: false,
    ...member.details,
    memberId: numberOf(member),
    emailAddress: email,
    firstName,
    lastName,
    phoneNumber: phone,
  };
}

/**
 * Drops the first character and reads the rest as a number, so x1024 becomes 1024. Anything but
 * digits there would give NaN.
 */
function numberOf({ id }: LoyaltyMember): number {
  return Number(id.slice(1));
}
