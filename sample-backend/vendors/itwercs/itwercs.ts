/*
 * Puts the API of itwercs together from the routes for restaurants and orders, and registers
 * guests itself. The order of the calls matters, because Hono runs handlers in the order in which
 * they were added: `/token` answers before the check of the header, and all routes added after
 * `app.use` go through it.
 */
import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { readBody } from '../../read-body';
import { day } from '../../shop/opening-hours';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { members } from '../../shop/triggers';
import type { ItwercsGuest, ItwercsNewGuestAnswer } from '@app/integrations/itwercs/itwercs-records';
import { orders } from './orders';
import { restaurants } from './restaurants';

/** The till of restaurants with table service. Every request but the first needs its token. */
export function itwercs(shop: Shop): Hono {
  const app = new Hono();
  // Refusals from the mounted routes end here as well, since those set no handler of their own.
  // Other errors are thrown on.
  app.onError((error, c) => {
    if (error instanceof Refusal) {
      return c.json({ Message: error.message }, error.status);
    }
    throw error;
  });

  app.get('/token', (c) =>
    c.json({
      access_token: crypto.randomUUID(),
      '.expires': new Date(Date.now() + day).toISOString().slice(0, 19),
    }),
  );
  app.use(async (c, next) => {
    if (!c.req.header('Authorization')?.startsWith('Bearer ')) {
      throw new HTTPException(401, { message: 'Authorization has been denied for this request.' });
    }
    await next();
  });

  app.route('/', restaurants(shop));
  app.route('/order', orders(shop));

  app.get('/concept', (c) => c.json({ Id: 1, Name: shop.brand.name }));

  app.post('/concept/guest/create', async (c) => {
    const { Guest } = await readBody<{ Guest: ItwercsGuest }>(c);
    const isRefused = Guest.Email === members.refused || !!shop.accountByEmail(Guest.Email);
    // A refused address is no HTTP error. The app has to look at `Status`, and the `Id` is 0.
    // `register` only runs if the address is free.
    const answer: ItwercsNewGuestAnswer = {
      Status: isRefused ? 'Email is already in use' : 'Success',
      Id: isRefused ? 0 : register(Guest),
    };
    return c.json(answer);
  });

  // Fields that the guest left out become empty strings. The number returned is a new one and
  // isn't stored here with the account.
  function register({ Email, Password, FirstName, LastName, Phone }: ItwercsGuest): number {
    shop.register({
      email: Email,
      password: Password ?? '',
      firstName: FirstName,
      lastName: LastName ?? '',
      phone: Phone ?? '',
    });
    return shop.newID();
  }

  return app;
}
