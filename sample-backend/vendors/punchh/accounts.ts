/*
 * Creates, shows, changes and removes members, handles their passwords, and lists the restaurants.
 * Signing up splits the form: name, address, phone and password go to the shop's account, the rest
 * to the loyalty member's details, and toPunchhMember joins both for the answer. The two PUT and
 * PATCH routes also give memberOf the parsed body, because the token may be in there.
 */
import type { PunchhLocation } from '@app/integrations/punchh/punchh-records';
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { members } from '../../shop/triggers';
import { memberOf, toPunchhMember } from './punchh-member';

/** Signing up, the member's record, and the restaurants to choose a favorite from. */
export function accounts(shop: Shop): Hono {
  const app = new Hono();

  app.post('/customers.json', async (c) => {
    const { user } = await readBody<{ user: Record<string, string> }>(c);
    const { email, first_name, last_name, phone = '', password, fav_location_id, ...details } = user;
    if (email === members.refused) throw new Refusal('We can not open an account for you.');
    // Answered here and not with a Refusal, because the error handler would put the message under
    // base instead of email.
    if (shop.accountByEmail(email)) {
      return c.json({ errors: { email: ['has already been taken'] } }, 422);
    }
    const account = shop.register({ email, firstName: first_name, lastName: last_name, phone, password });
    // The form and the record have different names for the favorite. It is assigned last, so it
    // wins over a detail of the same name, and no choice is stored as null.
    Object.assign(shop.loyalty.of(account).details, details, {
      favourite_locations: fav_location_id || null,
    });
    return c.json(toPunchhMember(shop, account));
  });

  app.get('/users', (c) => c.json(toPunchhMember(shop, memberOf(shop, c).account)));

  app.put('/users', async (c) => {
    const body = await readBody<{ authentication_token: string; user: Record<string, string> }>(c);
    const { favourite_location_ids, ...details } = body.user;
    // Without favourite_location_ids the last argument is undefined, which Object.assign skips, so
    // the stored favorite stays as it is.
    Object.assign(
      memberOf(shop, c, body).details,
      details,
      favourite_location_ids && { favourite_locations: favourite_location_ids },
    );
    return c.json({});
  });

  app.delete('/users', (c) => {
    const member = memberOf(shop, c);
    // Membership and account are separate records, so both have to go.
    shop.loyalty.leave(member);
    shop.removeAccount(member.account);
    return c.json({});
  });

  app.patch('/users/change_password', async (c) => {
    const body = await readBody<{ authentication_token: string; user: { password: string } }>(c);
    memberOf(shop, c, body).account.password = body.user.password;
    return c.json({});
  });

  // The link leads to Punchh's own page for a new password.
  app.post('/users/forgot_password', async (c) => {
    const { email } = (await readBody<{ user: { email: string } }>(c)).user;
    if (!shop.accountByEmail(email)) throw new Refusal('Nobody has joined with this e-mail address.');
    // Nothing is sent from here: the mail goes to the front of shop.mails, the newest first.
    shop.mails.unshift({ to: email, subject: 'Choose a new password', link: 'https://punchh.com' });
    return c.json({});
  });

  app.get('/meta.json', (c) =>
    c.json({
      locations: shop.brand.restaurants.map(
        ({ id, name, street, city, state, zip, country, latitude, longitude }): PunchhLocation => ({
          location_id: id,
          name,
          address: street,
          city,
          state,
          post_code: zip,
          country,
          latitude: String(latitude),
          longitude: String(longitude),
        }),
      ),
    }),
  );

  return app;
}
